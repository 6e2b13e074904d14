import type { Activity, ActivityCategory } from '../../src/types/activity'
import type { PricePlan } from '../../src/types/mall'
import type { FieldKind, FormField } from '../../src/types/form'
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
  start_time: string
  end_time: string
  /** the category, or the class below it */
  class: number
  /** the forum that it belongs to; 0 for none */
  fid: number
  /** what one is asked when signing up */
  fields: FormField[]
  /** uids of those who let people in */
  verifiers: number[]
  cancelled?: boolean
  /** how many have signed up, and been let in, before the sandbox started */
  past: [people: number, checked: number]
}

export const activityCategories = (): ActivityCategory[] =>
  Object.entries({
    动手: ['泥瓦', '木工', '种菜'],
    看房: ['老屋', '新房'],
    听课: ['图纸', '采暖'],
  }).map(([name, classes], place) => ({
    id: place + 1,
    name,
    child: classes.map((name, index) => ({ id: (place + 1) * 10 + index + 1, name })),
  }))

const field = (
  key: string,
  name: string,
  form_type: FieldKind,
  more: Partial<FormField> = {},
): FormField => ({ field: key, name, form_type, is_need: '', ...more })

const contact = [
  field('name', '姓名', 'text', { is_need: '1' }),
  field('phone', '手机号码', 'mobile', { is_need: '1' }),
]

/** One of each kind: there is much to know of people who will stand on a scaffold. */
const everything = [
  field('name', '姓名', 'text', { is_need: '1', input_tips: '与身份证一致，买保险用' }),
  field('phone', '手机号码', 'mobile', { is_need: '1' }),
  field('mail', '电子邮箱', 'email'),
  field('age', '年龄', 'number'),
  field('height', '身高（米）', 'floatnumber', { input_tips: '如 1.72，准备工作服用' }),
  field('skill', '砌过墙吗', 'select', { is_need: '1', setting: '没碰过砖\n帮过忙\n自己砌过' }),
  field('bring', '自带工具', 'checkbox', { setting: '手套\n瓦刀\n水平尺\n卷尺' }),
  field('home', '从哪里来', 'address'),
  field('birth', '出生日期', 'date'),
  field('arrive', '预计到达', 'datetime'),
  field('photo', '想砌的墙（照片）', 'file'),
  field('note', '想对老周说的话', 'textarea', { input_tips: '忌口、想学什么，都可以写' }),
]

/** Hours from now: signing up begins and ends, the activity begins and ends. */
type Times = [number, number, number, number]
const open: Times = [-100, 90, 140, 148]
const soon: Times = [30, 300, 340, 346]
const closed: Times = [-300, -10, 30, 36]
const over: Times = [-400, -200, -190, -186]

const activity = (
  id: number,
  uid: number,
  title: string,
  [opens, closes, begins, ends]: Times,
  { enroll_count = 30, ...more }: Partial<StoredActivity> & Pick<StoredActivity, 'class'>,
): StoredActivity => ({
  id,
  uid,
  title,
  cover: `/api/pictures/village-${id}-1200x900.svg`,
  type: 1,
  price_type: 0,
  fid: 0,
  fields: contact,
  verifiers: [uid],
  enroll_start_time: planned(opens),
  enroll_end_time: planned(closes),
  start_time: planned(begins),
  end_time: planned(ends),
  create_time: moment(opens - 24).slice(0, 10),
  enroll_condition: enroll_count ? [`${enroll_count}人`, '所有会员'] : ['所有会员'],
  enroll_count,
  enroll_power: 1,
  is_power: 1,
  view: 300 + ((id * 137) % 900),
  support: (id * 31) % 90,
  collect: (id * 17) % 40,
  reply: 0,
  past: [opens < 0 ? (id * 7) % 24 : 0, 0],
  ...more,
})

const costs = (plan: PricePlan): Pick<Activity, 'price_type' | 'price_project'> => ({
  price_type: 1,
  price_project: { item: [{ amount: 0, jifen_num: 0, jifen_name: '积分', is_cash: 0, ...plan }] },
})
const money = (amount: number) => costs({ amount, is_cash: 1, cash_type: 1 })
const at = (address: string, detailed_address: string) => ({ address, detailed_address })
const picture = (scene: string) => ({ cover: `/api/pictures/${scene}-1200x900.svg` })
const online = { type: 0 as const }

/** Those with the widest choice first: one needs all kinds of fields, and has many people. */
const told = (): StoredActivity[] => [
  activity(701, 1001, '跟老周砌一堵墙：一日泥瓦工', open, {
    ...{ class: 11, fid: 4, is_recommend: 1, fields: everything, past: [23, 11] },
    ...at('浙江丽水 · 松阳', '浙江省丽水市松阳县四都乡 老周家晒谷场'),
    content:
      '<p>上午学和灰、拉线、砌砖，下午合力完成一堵两米长的矮墙，用作村口的花坛。</p><p>中午吃老周媳妇做的柴火饭。请穿旧衣服，带一双手套。</p><p><img src="/api/pictures/construction-151-1200x800.svg"></p>',
    ...{ view: 5210, support: 312, collect: 186, reply: 8 },
  }),
  activity(702, 1005, '线上改图之夜', [-50, 20, 22, 25], {
    ...{ class: 31, ...online, ...money(19.9), enroll_count: 0, past: [9, 0] },
    content: '<p>沈砚现场改五张网友的平面图。报名后把图发到评论里。</p>',
    ...{ view: 2380, support: 95, collect: 40 },
  }),
  activity(703, 1007, '院子开放日', over, {
    ...{ class: 13, fid: 4, past: [28, 22] },
    ...at('江苏苏州 · 东山', '江苏省苏州市吴中区东山镇'),
    content: '<p>一人带一株苗来，带一株苗走。</p>',
    ...{ view: 8830, support: 640, collect: 77, reply: 3 },
  }),
]

const more = (): StoredActivity[] => [
  activity(704, 1008, '榫卯入门：做一张自己的小板凳', open, {
    ...{ class: 12, fid: 4, is_recommend: 1, ...money(168), enroll_count: 12, ...picture('study-704') },
    ...at('浙江金华 · 东阳', '浙江省金华市东阳市横店镇 陈师傅木作坊'),
    content: '<p>一天时间，从锯第一块料到坐上去。木料、工具和午饭都包在里面。</p>',
  }),
  activity(705, 1022, '春播第一课：两分地种出全家的菜', soon, {
    ...{ class: 13, fid: 4, ...picture('garden-705') },
    ...at('江苏无锡 · 宜兴', '江苏省无锡市宜兴市张渚镇 养鸡会计的菜地'),
    content: '<p>翻地、起垄、排种植表。每人带走一份四季菜单。</p>',
  }),
  activity(706, 1004, '老屋探访：一百二十岁的徽州老宅怎么住', open, {
    ...{
      class: 21,
      ...costs({ is_jifen: 1, jifen_num: 50 }),
      enroll_count: 20,
      past: [12, 0],
      ...picture('courtyard-706'),
    },
    ...at('安徽黄山 · 黟县', '安徽省黄山市黟县碧阳镇 阿禾家'),
    content: '<p>看天井怎么排水，木柱怎么换脚，厨房怎么藏进老墙。</p>',
  }),
  activity(707, 1006, '地暖还是暖气片？老秦连讲三晚', open, {
    ...{ class: 32, ...online, ...costs({ amount: 30, is_cash: 1, cash_type: 2 }), enroll_count: 0 },
    content: '<p>三个晚上，每晚一小时：热负荷、管路、运行费用。可以回看。</p>',
  }),
  activity(708, 1018, '夯土墙工作坊：打一段会呼吸的墙', open, {
    ...{ class: 11, enroll_count: 8, past: [8, 0], ...picture('construction-708') },
    ...at('甘肃兰州 · 榆中', '甘肃省兰州市榆中县青城镇'),
    content: '<p>筛土、配比、支模、夯打。名额很少，因为夯锤只有八把。</p>',
  }),
  activity(709, 1015, '莫干山民宿主人带你看三栋新房', open, {
    ...{ class: 22, cancelled: true, ...picture('facade-709') },
    ...at('浙江湖州 · 莫干山', '浙江省湖州市德清县莫干山镇'),
    content: '<p>三栋房子，三种预算。</p>',
  }),
  activity(710, 1019, '不带相机的散步', open, {
    ...{ class: 21, cover: '', content: '', enroll_count: 0 },
    ...at('北京 · 门头沟', ''),
  }),
  activity(
    711,
    1010,
    '从宅基地红线到施工图：一张图纸的一百二十天，设计师把每一次修改都摊开来讲给第一次盖房的你听',
    closed,
    { class: 31, ...online, enroll_count: 0, ...picture('plan-711') },
  ),
  activity(712, 1023, '零下二十度的工地：东北小分队冬季开放日', over, {
    ...{ class: 22, past: [17, 15], ...picture('facade-712') },
    ...at('吉林延边 · 敦化', '吉林省延边州敦化市雁鸣湖镇'),
  }),
]

const rest: [title: string, uid: number, kind: number, scene: string, times: Times, place: string][] = [
  ['夜谈：第一次盖房最后悔的十件事', 1014, 31, 'living', open, ''],
  ['屋顶翻瓦一日：学会再也不怕漏雨', 1008, 11, 'roof', open, '江西上饶 · 婺源'],
  ['给老窗换新：木窗修复小课', 1008, 12, 'bedroom', soon, '安徽宣城 · 泾县'],
  ['堆肥不臭的秘密', 1022, 13, 'garden', open, '江苏无锡 · 宜兴'],
  ['石头房子里的新厨房', 1026, 21, 'kitchen', open, '山东青岛 · 崂山'],
  ['秦岭脚下看一家人慢慢盖房', 1011, 22, 'construction', open, '陕西西安 · 鄠邑'],
  ['空气源热泵装机现场', 1006, 32, 'stove', closed, '山东济南 · 长清'],
  ['水电点位图一小时速成', 1009, 31, 'plan', open, ''],
  ['庭院夜灯怎么布', 1007, 13, 'courtyard', open, '江苏苏州 · 东山'],
  ['砖缝里的讲究：勾缝练习', 1001, 11, 'materials', over, '浙江杭州 · 余杭'],
  ['壁炉点火日', 1020, 32, 'living', soon, '北京 · 怀柔'],
  ['阳光房会不会热？进去坐一下午', 1020, 22, 'facade', open, '北京 · 怀柔'],
]

export const activities = (): StoredActivity[] => [
  ...told(),
  ...more(),
  ...rest.map(([title, uid, kind, scene, times, place], index) =>
    activity(713 + index, uid, title, times, {
      ...{ class: kind, type: place ? 1 : 0, ...picture(`${scene}-${713 + index}`), address: place },
      ...{ detailed_address: place && `${place.replace(' · ', '')} 报名后短信告知门牌` },
      content: `<p>${title}。人不多，慢慢聊。</p>`,
    }),
  ),
]

/** What 1001 has signed up for, the latest first; one of them is over, and let in. */
export const joinedActivities = [704, 706, 716, 717, 718, 720, 721, 724, 711, 719, 712, 703]
