/*
 * Supplies what forum administrators deal with: requests to join, awards, bans, and the lists of
 * forums that members are already in. The `requests` table feeds both `applications` and `joined`,
 * so that the forum somebody asks for there is left out of that member's joined list. Ages are
 * subtracted from the current time on each call, so entries stay equally old however late they are
 * asked for.
 */
import type { StoredAward } from '../community/awards'
import type { StoredBan } from '../community/bans'
import type { Application } from '../community/forums'
import { neighbours } from './neighbours'

/** Who wants to come in, where, and why. */
const requests: [uid: number, fid: number, reason: string][] = [
  [1003, 4, '想种一排竹子'],
  [1004, 5, '老屋的西墙要重砌，想先学会看，再请师傅。'],
  [1005, 24, '画了十一年图，想听听砌墙的人怎么说。'],
  [1006, 4, '暖棚'],
  [
    1007,
    5,
    '花池漏水漏了两年，防水到底做几遍？我在别的地方问了一圈，十个人有十一种说法，想来这里看看真正做过的人是怎么做的。',
  ],
  [1008, 24, '老周喊我来喝茶'],
  [1009, 4, '给菜地接一路滴灌。'],
  [1010, 5, '我们的图纸常被工地改，想知道为什么。'],
  [1011, 24, '爷爷想找同龄的瓦工说说话'],
  [1012, 4, ''],
  [1013, 24, '挖机师傅也喝茶。'],
  [1014, 5, '记账'],
  [1015, 24, '民宿后院要搭一个柴火灶，听说茶馆里有三位会盘灶的老师傅。'],
  [1016, 4, '院墙放线，顺便学种菜。'],
  [1017, 5, '想看看墙面找平之后，窗帘盒怎么留。'],
  [1018, 24, '夯土和砖墙怎么接，想当面请教'],
  [1020, 4, '做阳光房的，保证不发广告。'],
  [1021, 5, '看看。'],
  [1022, 24, '会计，会算砖。'],
  [
    1023,
    4,
    '东北的院子一年只有五个月能种东西，想学学南方的邻居怎么安排茬口，也可以教大家挖菜窖、存白菜、腌酸菜，我们小分队里有三位阿姨是这方面的好手。',
  ],
  [1024, 5, '钢筋'],
  [1025, 4, '花椒树生虫了，急。'],
  [1026, 5, '石匠，来交朋友'],
]

const hour = 3600000

/**
 * The first request is 0.3 hours old and each further one 1.7 hours older, so the third is 3.7
 * hours old. The two rows with `toRun` come last whatever their age, which leaves the whole list
 * unsorted by time. Members 1018 and 1025 appear twice, 1025 even with the same forum, so uid and
 * fid don't identify a row.
 */
export const applications = (): Application[] => [
  ...requests.map(([uid, fid, reason], place) => ({
    uid,
    fid,
    reason,
    time: Date.now() - (place * 1.7 + 0.3) * hour,
  })),
  {
    uid: 1018,
    fid: 5,
    reason: '做了九年生土建筑，每天都在线，愿意帮着回答砌筑和防水的问题，也愿意得罪发广告的人。',
    time: Date.now() - 5 * hour,
    toRun: true,
  },
  { uid: 1025, fid: 4, reason: '闲', time: Date.now() - 50 * hour, toRun: true },
]

/** Ids of the forums that members have joined: whoever still asks to come in stands outside. */
export const joined = () => ({
  1001: [1, 4, 5],
  ...Object.fromEntries(neighbours.map(({ uid }) => [uid, [4, 5]])),
  ...Object.fromEntries(requests.map(([uid, asked]) => [uid, [4, 5, 24].filter((fid) => fid !== asked)])),
})

/** Why authors got points. */
const praise = [
  '步骤写得清楚，新手照着做就行',
  '图拍得好',
  '敢说实话。返工的钱、吵架的话、后悔的地方都写出来了，后来的人至少能少走一半弯路',
  '谢谢',
  '数据详实',
  '回复了每一个提问的人',
  '让大家笑了一整天',
]

/**
 * Position matters: `awards` derives age, points, kind and praise from it, so a row put in the
 * middle changes these for the rows after it.
 */
const rewarded: [tid: number, to: number, fid: 4 | 5][] = [
  [15, 1018, 5],
  [50, 1007, 4],
  [19, 1026, 5],
  [53, 1025, 4],
  [11, 1001, 5],
  [54, 1021, 4],
  [20, 1010, 5],
  [55, 1007, 4],
  [78, 1001, 5],
  [57, 1012, 4],
  [60, 1001, 4],
  [65, 1023, 4],
  [74, 1021, 4],
  [77, 1007, 4],
]

/**
 * The row at place 2, for example, becomes a '加精' of 10 points, 40 hours old, given by 1008
 * because its forum is 5.
 */
export const awards = (): StoredAward[] =>
  rewarded.map(([tid, to, fid], place) => ({
    tid,
    to,
    fid,
    by: { 4: 1022, 5: 1008 }[fid],
    from: place % 4 === 2 ? '加精' : '奖励',
    points: [{ flag: 'integral', num: [20, 50, 10, 100, 30][place % 5] }],
    explain: praise[place % praise.length],
    time: Date.now() - (place * 19 + 2) * hour,
  }))

/**
 * `left` is in hours and becomes the end time `until`; `num` is passed on unchanged. Ids count
 * down from 3, so a fourth row would get 0 unless that number grows too.
 */
export const bans = (): StoredBan[] =>
  [
    { uid: 1020, fid: 4, num: 7, reason: '发布广告', left: 5 * 24 + 3 },
    { uid: 1013, fid: 5, num: 1, reason: '人身攻击', left: 9 },
    { uid: 1117, fid: 4, num: 30, reason: '恶意灌水', left: 26 * 24 },
  ].map(({ num, left, ...ban }, place) => ({
    ...ban,
    id: 3 - place,
    time: { id: 0, num, time_type: 2 },
    until: Date.now() + left * hour,
  }))
