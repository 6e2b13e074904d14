import { randomUUID } from 'node:crypto'
import type { PublishingRights } from '../../src/types/composer'
import type { Membership } from '../../src/types/member'
import type { School, UserCard, WorkUnit } from '../../src/types/profile'
import type { PromoterState } from '../../src/types/promotion'
import type { User, UserPower } from '../../src/types/user'
import { openWallet, type Wallet } from '../community/ledger'
import { gradeAt, startOf } from '../community/levels'
import { busyMonths } from './bills'
import { drafts } from './drafts'
import { neighbours } from './neighbours'
import { photos } from './photos'
import { busyWeeks } from './points'
import { broughtIn } from './promotion'

/** An account and what only the back-end knows of it. */
export interface Member {
  user: User
  phone: string
  email: string
  password: string
  /** accounts at other services that sign the member in */
  weixin: string
  apple?: string
  dingtalk?: string
  enterprise?: string
  inviteCode: string
  invitedBy?: User['uid']
  /** milliseconds since the epoch */
  invitedAt?: number
  power: UserPower
  wallet: Wallet
  /** the photo wall */
  pictures: NonNullable<UserCard['my_picture']>
  company?: WorkUnit
  school?: School
  membership?: Membership
  promotion: PromoterState
  /** on the chat server: who knows it can read the member's letters */
  open_id: string
  /** by this others find the member there */
  chat_id: string
  /** how far applications are, by the certification's id; rejected ones are -1 */
  certified?: Record<number, -1 | 0 | 1>
  /** wants no messages to slide in */
  isQuiet?: boolean
}

/** What is told of a member here; the rest follows from it. */
export interface Person {
  uid: number
  /** the picture of the avatar */
  face?: string
  nickname: string
  /** the real name; the others show theirs to nobody */
  name?: string
  woman?: boolean
  region: string
  level: number
  /** certification: its text, and "gold" for people, "blue" for firms */
  certified?: string
  badge?: 'gold' | 'blue'
  fans: number
  signature: string
  more?: Partial<User>
  /** what the account has bound; a member has a phone unless told otherwise */
  phone?: string
  email?: string
  weixin?: string
  /** in the purses, and what opens the wallet */
  holds?: Parameters<typeof openWallet>[0]
  payPassword?: string
  /** what has moved in the wallet */
  past?: Parameters<typeof openWallet>[2]
  photos?: number
  company?: string
  school?: string
}

const people: Person[] = [
  {
    uid: 1001,
    face: 'avatar-4',
    nickname: '稻田边的老周',
    name: '周建国',
    region: '浙江',
    level: 12,
    certified: '三十八年泥瓦匠',
    badge: 'gold',
    fans: 3268,
    signature: '砌了三十八年墙，退休了闲不住。\n问砖、问灰、问墙，知道的都告诉你。',
    more: { is_member: 1, is_seller: 1, draft_count: drafts().length + 1 },
    phone: '13800000001',
    email: 'zhou@example.com',
    weixin: '老周',
    holds: { money: 268.5, tokens: 1200, iphoneTokens: 300, points: 3460, work: 86 },
    payPassword: '123456',
    past: [...busyMonths(), ...busyWeeks()],
    photos: 9,
    company: '余杭建国砌筑工程队',
    school: '杭州市建筑职工学校',
  },
  {
    uid: 1002,
    face: 'avatar-9',
    nickname: '小满',
    woman: true,
    region: '江西',
    level: 1,
    fans: 0,
    signature: '',
    phone: '13800000002',
    holds: {},
    photos: 0,
  },
  {
    uid: 1003,
    face: 'avatar-26',
    nickname: '林间听雨',
    woman: true,
    region: '贵州',
    level: 4,
    fans: 86,
    signature: '喜欢下雨天、木头味道和没有网的周末。',
    phone: '',
    email: 'lin@example.com',
  },
  {
    uid: 1004,
    face: 'avatar-10',
    nickname: '阿禾和阿木的老屋',
    woman: true,
    region: '安徽',
    level: 9,
    certified: '老屋改造达人',
    badge: 'gold',
    fans: 18420,
    signature: '两个人、一只狗，把外婆一百二十岁的老屋住活。周日更新。',
    more: { is_member: 1 },
  },
  {
    uid: 1005,
    face: 'avatar-32',
    nickname: '沈砚',
    name: '沈砚',
    region: '上海',
    level: 14,
    certified: '一级注册建筑师',
    badge: 'gold',
    fans: 42600,
    signature: '十一年只画乡下的房子。先谈日子，再谈样子。',
    more: { is_member: 1, real_name: '沈砚', is_show_dep: 1, user_position: '乡建研究室' },
  },
  {
    uid: 1006,
    face: 'avatar-13',
    nickname: '暖通老秦',
    name: '秦卫东',
    region: '河北',
    level: 11,
    certified: '暖通工程师',
    badge: 'gold',
    fans: 9730,
    signature: '煤改电、空气源、地暖。先把窗户缝堵上，再来问我装多大的机器。',
  },
  {
    uid: 1007,
    face: 'avatar-12',
    nickname: '一院子的四季',
    woman: true,
    region: '江苏',
    level: 10,
    badge: 'gold',
    certified: '庭院博主',
    fans: 27310,
    signature: '记录六十平院子的第五年。花会死，人会学会。',
  },
  {
    uid: 1008,
    face: 'avatar-36',
    nickname: '木匠陈师傅',
    name: '陈阿土',
    region: '福建',
    level: 8,
    certified: '大木作传承人',
    badge: 'gold',
    fans: 6120,
    signature: '不用一颗钉，也不怕一百年的雨。',
  },
  {
    uid: 1009,
    face: 'avatar-11',
    nickname: '水电小赵',
    region: '河南',
    level: 6,
    certified: '持证电工',
    fans: 1240,
    signature: '横平竖直是给人看的，回路分清是给命留的。',
  },
  {
    uid: 1010,
    face: 'avatar-39',
    nickname: '青瓦白墙设计工作室',
    region: '浙江',
    level: 13,
    certified: '认证设计机构',
    badge: 'blue',
    fans: 15800,
    signature: '全套图纸、结构计算、施工交底。看图请进商城。',
    more: { is_seller: 1 },
  },
  {
    uid: 1011,
    face: 'avatar-6',
    nickname: '在秦岭脚下慢慢盖房子的一家人',
    region: '陕西',
    level: 7,
    fans: 4980,
    signature: '爷爷管地基，爸爸管预算，妈妈管厨房，我管拍照。',
  },
  {
    uid: 1012,
    face: 'avatar-20',
    nickname: '灶台边的外婆',
    woman: true,
    region: '四川',
    level: 5,
    fans: 8850,
    signature: '孙女帮我打字。柴火饭比什么都香。',
  },
  {
    uid: 1013,
    face: 'avatar-15',
    nickname: '挖机大刘',
    region: '山东',
    level: 6,
    fans: 930,
    signature: '基槽、化粪池、鱼塘、回填。方圆五十公里。',
  },
  {
    uid: 1014,
    face: 'avatar-3',
    nickname: '预算控阿珍',
    woman: true,
    region: '湖南',
    level: 8,
    certified: '造价员',
    badge: 'gold',
    fans: 12050,
    signature: '一颗螺丝也要记账。表格随便拿，别说我抠。',
  },
  {
    uid: 1015,
    face: 'avatar-49',
    nickname: 'Leo在莫干山',
    region: '浙江',
    level: 9,
    certified: '民宿主理人',
    badge: 'gold',
    fans: 5460,
    signature: '七间房，一个院子，三百六十五天营业。',
  },
  {
    uid: 1016,
    face: 'avatar-0',
    nickname: '测绘员小宋',
    region: '陕西',
    level: 4,
    fans: 312,
    signature: '宅基地的四个角，差一厘米都要吵架。',
  },
  {
    uid: 1017,
    face: 'avatar-41',
    nickname: '窗边的木子李',
    woman: true,
    region: '江西',
    level: 7,
    fans: 7420,
    signature: '软装、窗帘、灯。穷有穷的好看。',
  },
  {
    uid: 1018,
    face: 'avatar-27',
    nickname: '夯土的人',
    region: '甘肃',
    level: 6,
    certified: '生土建筑研究者',
    badge: 'gold',
    fans: 2890,
    signature: '土是最老的材料，也是最新的。',
  },
  {
    uid: 1019,
    face: 'logo-1',
    nickname: '乡居营造',
    region: '浙江',
    level: 15,
    certified: '官方账号',
    badge: 'blue',
    fans: 128000,
    signature: '社区公告、活动和精选。',
    more: { is_red: 1 },
  },
  {
    uid: 1020,
    face: 'avatar-53',
    nickname: '阳光房阿杰',
    region: '广东',
    level: 5,
    certified: '门窗厂家',
    badge: 'blue',
    fans: 640,
    signature: '断桥铝、阳光房、纱窗。只做不漏雨的。',
    more: { is_seller: 1 },
  },
  { uid: 1021, face: 'avatar-21', nickname: '老庄', region: '云南', level: 3, fans: 45, signature: '养蜂。' },
  {
    uid: 1022,
    face: 'avatar-48',
    nickname: '养鸡的会计',
    woman: true,
    region: '湖北',
    level: 5,
    fans: 2210,
    signature: '白天做账，傍晚捡蛋。',
  },
  {
    uid: 1023,
    face: 'avatar-28',
    nickname: '东北盖房小分队',
    region: '黑龙江',
    level: 8,
    fans: 3340,
    signature: '零下三十度也住得暖和的房子，我们盖了四十一栋。',
  },
  {
    uid: 1024,
    face: 'avatar-58',
    nickname: '钢筋不弯腰',
    name: '罗一鸣',
    region: '重庆',
    level: 11,
    certified: '注册结构工程师',
    badge: 'gold',
    fans: 8960,
    signature: '构造柱不能省，圈梁不能省，其他的可以商量。',
  },
  {
    uid: 1025,
    face: 'avatar-1',
    nickname: '花椒树下',
    woman: true,
    region: '甘肃',
    level: 4,
    fans: 178,
    signature: '两个娃，一棵花椒树，三间平房。',
  },
  {
    uid: 1026,
    face: 'avatar-2',
    nickname: '石头记',
    region: '贵州',
    level: 6,
    fans: 1560,
    signature: '屯堡石匠的孙子。墙要干垒，话要少说。',
  },
]

const power: UserPower = {
  edit_my_thread: 1,
  send_video: 1,
  send_weibo: 1,
  send_thread: 1,
  questionnaire_power: { send: 1 },
  sendQuestion: 1,
  sendAnswer: 1,
  create_circle: 1,
  upload_file: 1,
}

/** What members may do, too, once they look after a forum. */
export const moderation: UserPower = {
  questionnaire_power: { send: 1, audit: 1, result_see: 1, result_edit: 1, anonymous: 1, submit_remind: 1 },
  height_line: 1,
  add_digest: 1,
  recommend: 1,
  edit_thread: 1,
  delete_thread: 1,
  set_top: 1,
  group_manage: 1,
  audit_visit: 1,
  audit_content: 1,
  forum_prohibit: 1,
}

export const member = (person: Person): Member => {
  const {
    uid,
    face = `avatar-${uid - 1000}`,
    nickname,
    name = '',
    woman,
    region,
    level,
    certified,
    badge,
    fans,
    signature,
    photos: photoCount = 3,
    company,
    school,
  } = person
  const avatar = (size: number) => `/api/pictures/${face}-${size}x${size}.svg`
  return {
    user: {
      uid,
      nickname,
      avatar: avatar(256),
      avatar_64: avatar(64),
      avatar_128: avatar(128),
      avatar_256: avatar(256),
      icon: badge && `/api/badges/${badge}.svg`,
      real_name: name,
      sex: woman ? 2 : 1,
      ip_home: { region },
      grade: gradeAt(level),
      exp: startOf(level) + 30 * (level - 1),
      add_time: Math.floor(Date.now() / 1000) - (level - 1) * 40 * 86400,
      rztx: certified,
      all_certification_entity_pc: certified ? [{ rztx: certified, name: '专业认证' }] : [],
      fans,
      signature,
      draft_count: 0,
      ...person.more,
    },
    phone: person.phone ?? `1390000${uid}`,
    email: person.email ?? '',
    password: 'velmora123',
    weixin: person.weixin ?? '',
    inviteCode: `XJY${uid}`,
    power,
    wallet: openWallet(
      person.holds ?? { points: 120 + (level - 1) * (90 + (uid % 40)) },
      person.payPassword,
      person.past,
    ),
    pictures: photos(uid, photoCount),
    company: company ? { name: company, credit_no: '' } : undefined,
    school: school ? { name: school, schoolUser: false } : undefined,
    // A year, of which some is over.
    membership: person.more?.is_member
      ? { id: uid, finite: 1, expire_time: Math.floor(Date.now() / 1000) + 214 * 86400 }
      : undefined,
    promotion: {
      is_seller: person.more?.is_seller ?? 0,
      is_disable: 0,
      on_apply: 0,
      agent_way: 2,
      arrive_condition: level >= 5 ? 1 : 0,
      need_condition: ['社区等级达到 5 级', '发布过 10 篇以上的帖子'],
    },
    open_id: randomUUID(),
    chat_id: `im${uid}`,
  }
}

/** The members. All of them can sign in; the password is "velmora123". */
export function members(): Member[] {
  const all = [...people, ...neighbours].map(member)
  for (const [uid, invitedBy, hours] of broughtIn()) {
    const friend = all.find(({ user }) => user.uid === uid)
    if (friend) Object.assign(friend, { invitedBy, invitedAt: Date.now() - hours * 3600000 })
  }
  return all
}

/** All that the site can grant to who writes. */
export const rights = (): PublishingRights => ({
  set_pay_thread: 1,
  visit_jurisdiction: 1,
  nameless_send: 1,
  nameless_comment: 1,
  nameless_comment_dominate: 0,
  message_push: 1,
  close_comment: 1,
  upload_file: 1,
  set_send_voice: 1,
  at_friend: 1,
  at_friend_all: 1,
})
