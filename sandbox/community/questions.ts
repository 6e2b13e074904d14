import { refuse } from '../answer'
import { bountyKind, purseOf } from './bounties'
import { change } from './ledger'
import { placeOrder } from './orders'
import { findPost } from './posts'
import { objectionTo, takePost, type Written } from './writing'

const type = 26

/**
 * Publishes a question, changes one or keeps one for later. Points are taken at once, tokens once their order is paid;
 * what a question has offered so far counts.
 */
export function takeQuestion(ask: Written) {
  const { world, viewer, text, number } = ask
  if (number('draft') === 1) return takePost(ask)
  const objection = objectionTo(ask)
  if (objection) return objection

  const before = findPost(world, text('id'))
  const held = before?.bounty?.amount ?? 0
  const old = before?.bounty && purseOf(bountyKind(world, before.bounty.unit))
  const purse = purseOf(number('award_score_type'))
  const offered = number('award_score')
  const title = text('title') || '悬赏问题'
  const info = '悬赏问题'
  const giveBack = () => {
    if (old && old !== purse && held) change(viewer, old, held, { info: '悬赏退回', type: 23 })
  }
  const due = offered - (old === purse ? held : 0)
  if (purse === 'tokens' && due > 0) {
    const settle = () => {
      giveBack()
      takePost(ask)
    }
    const order = { uid: viewer.user.uid, title: info, amount: due, currency: purse, type, settle }
    const orderId = placeOrder(world, order)
    return { needPay: 1, orderId, title, money: due, successTip: '发布成功，等高手来答', threadId: 0 }
  }
  if (purse && due && !change(viewer, purse, -due, { info, type })) return refuse('积分不足！')
  giveBack()
  return takePost(ask)
}
