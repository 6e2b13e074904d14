import { useStore } from '@/store'
import { askTogether } from '@/store/run'
import type { AppleReceipt } from '@/types/payment'
import api from '@/util/api'
import { answerText, isLost, isRefused } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { sendReceipt } from '@/util/http/payments'
import { readStored, writeStored } from '@/util/storage'

// Apple takes the money before the back-end hears of it: its receipts wait here until the back-end has taken them.

const waiting = () => readStored('appleReceipts') ?? []

const buyer = () => {
  const { hasLogin, userInfo } = useStore()
  return hasLogin ? userInfo.uid : undefined
}

export function keepReceipt(purchase: Omit<AppleReceipt, 'buyer'>): AppleReceipt {
  const receipt = { ...purchase, buyer: buyer() }
  writeStored('appleReceipts', [...waiting(), receipt])
  return receipt
}

/** A receipt that is refused the second time may have been taken the first time, when the answer got lost. */
async function isPaid(order_id: AppleReceipt['order']) {
  const { data } = await api.get<{ trade_state: string }>(
    'payapi/index/queryOrder',
    { order_id },
    { msg: false },
  )
  return data?.trade_state === 'SUCCESS'
}

/** Hands a receipt over, and tells what the back-end says; nothing when no answer comes. */
export const handOverReceipt = (receipt: AppleReceipt) =>
  askTogether(`receipt ${receipt.order}`, async () => {
    const answer = await sendReceipt(receipt)
    if (isLost(answer)) return undefined
    const isTaken = !isRefused(answer) && isOn(answer.data?.status ?? 1)
    if (isTaken || (await isPaid(receipt.order))) {
      writeStored(
        'appleReceipts',
        waiting().filter(({ order }) => order !== receipt.order),
      )
      emitEvent('orderChanged', receipt.order)
    }
    return answerText(answer)
  })

/** Receipts that wait go out again: those of members only while they are signed in. Resolves with those that were taken. */
export async function sendReceipts() {
  const before = waiting()
  await Promise.all(
    waiting()
      .filter((one) => one.buyer === undefined || String(one.buyer) === String(buyer()))
      .map(handOverReceipt),
  )
  const left = waiting().map(({ order }) => order)
  return before.filter(({ order }) => !left.includes(order))
}
