import { describe, expect, it } from 'vitest'
import {
  formOf,
  held,
  paymentsFor,
  paySetOf,
  priceFault,
  sell,
  settingsOf,
} from '@/components/writing/composer/paid'

const units = { points: '积分', tokens: '乡币' }

describe('selling a post', () => {
  it.each([
    ['ios', 'rmb,token,score', ['乡币', '积分']],
    ['android', 'score,free,rmb', ['积分', '人民币']],
    ['android', undefined, []],
  ])('offers on %s what the site allows there: %s', (system, offered, names) => {
    const config = { com_thread_pay_type_ios: offered, com_thread_pay_type_other: offered }
    expect(paymentsFor(config, units, system === 'ios').map(({ name }) => name)).toEqual(names)
  })

  it('keeps the terms of a stored post', () => {
    const stored = {
      content_pay: 1,
      content_rate: 0,
      file_pay: 1,
      picture_pay: 0,
      pay_type: 1,
      pay_amount: 12.5,
    }
    const form = formOf(stored as Parameters<typeof formOf>[0])
    expect(form).toMatchObject({ contentProgress: 0, payment: 'score', amount: 12.5 })
    expect(paySetOf(settingsOf(form, true, '积分'))).toEqual(stored)
  })

  it('sells attachments with the text, and nothing once it is switched off', () => {
    const form = formOf({})
    sell(form, 'content', true)
    expect(form.isPayFor).toEqual({ content: true, image: false, attachment: true })
    expect(settingsOf(form, false, '元')).toMatchObject({ contentPay: 0, filePay: 0, payType: '' })
  })

  it.each([
    ['10000', '9999'],
    ['', '1'],
    ['2.555', '2.55'],
    ['7.5x', '7.5'],
  ])('holds a typed price of "%s" at %s', (typed, kept) => expect(held(typed, 9999, 2)).toBe(kept))

  it('asks for a price', () => {
    expect(priceFault('')).toBeTruthy()
    expect(priceFault(100000)).toBeTruthy()
    expect(priceFault('99999')).toBe('')
  })
})
