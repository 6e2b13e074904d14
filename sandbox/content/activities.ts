import type { Activity } from '../../src/types/activity'
import { moment, planned } from './time'

/** An activity with the times that its state follows from. */
export interface StoredActivity extends Activity {
  id: number
  uid: number
  view: number
  support: number
  collect: number
  reply: number
  enroll_start_time: string
  enroll_end_time: string
}

/** Hours from now: signing up begins and ends, the activity begins and ends. */
type Times = [number, number, number, number]

const activity = (
  id: number,
  uid: number,
  title: string,
  [opens, closes, begins, ends]: Times,
  more: Partial<StoredActivity>,
): StoredActivity => ({
  id,
  uid,
  title,
  cover: `/api/pictures/village-${id}-1200x900.svg`,
  type: 1,
  price_type: 0,
  enroll_start_time: planned(opens),
  enroll_end_time: planned(closes),
  enroll_start_time_show: planned(opens),
  enroll_end_time_show: planned(closes),
  start_time: planned(begins),
  end_time: planned(ends),
  is_start_enroll: opens < 0 ? 1 : 0,
  is_end_enroll: closes < 0 ? 1 : 0,
  create_time: moment(opens - 24).slice(0, 10),
  enroll_condition: ['30人', '所有会员'],
  enroll_count: 30,
  enroll_power: 1,
  is_power: 1,
  view: 1200,
  support: 0,
  collect: 0,
  reply: 0,
  ...more,
})

export const activities = (): StoredActivity[] => [
  activity(701, 1001, '跟老周砌一堵墙：一日泥瓦工', [-100, 90, 140, 148], {
    address: '浙江丽水 · 松阳',
    detailed_address: '浙江省丽水市松阳县四都乡 老周家晒谷场',
    content:
      '<p>上午学和灰、拉线、砌砖，下午合力完成一堵两米长的矮墙，用作村口的花坛。</p><p>中午吃老周媳妇做的柴火饭。请穿旧衣服，带一双手套。</p><p><img src="/api/pictures/construction-151-1200x800.svg"></p>',
    view: 5210,
    support: 312,
    collect: 186,
    reply: 8,
  }),
  activity(702, 1005, '线上改图之夜', [-50, 20, 22, 25], {
    type: 0,
    price_type: 1,
    price_project: {
      item: [{ amount: 19.9, jifen_num: 0, jifen_name: '积分', is_cash: 1, cash_type: 1 }],
    },
    content: '<p>沈砚现场改五张网友的平面图。报名后把图发到评论里。</p>',
    enroll_condition: ['所有会员'],
    enroll_count: 0,
    view: 2380,
    support: 95,
    collect: 40,
  }),
  activity(703, 1007, '院子开放日', [-400, -200, -190, -186], {
    address: '江苏苏州 · 东山',
    detailed_address: '江苏省苏州市吴中区东山镇',
    content: '<p>一人带一株苗来，带一株苗走。</p>',
    view: 8830,
    support: 640,
    collect: 77,
    reply: 3,
  }),
]
