import type { WebhookDraft } from '../../src/types/message'

/** Pushes to group robots as the back-end keeps them. */
export interface StoredPush extends WebhookDraft {
  id: number
  by: number
}

const names = [
  '老周家施工群',
  '村委建房通知',
  '泥瓦匠接活群',
  '图纸更新提醒',
  '采暖讨论群',
  '木工师傅群',
  '庭院花友会',
  '民宿老板群',
  '东头邻居群',
  '材料拼单群',
  '周家亲友群',
  '质检小组',
]

export const pushes = (): StoredPush[] =>
  names.map((name, place) => ({
    id: place + 1,
    by: 1001,
    name,
    fid: '1,4',
    channel: '11,13',
    wechat: 'https://robots.example.com/wechat/send?key=8c1f',
    wechat_sign: '',
    ding: place % 2 ? 'https://robots.example.com/ding/send?key=27ab' : '',
    ding_sign: place % 2 ? 'SEC27ab' : '',
    fly_book: '',
    fly_book_sign: '',
  }))
