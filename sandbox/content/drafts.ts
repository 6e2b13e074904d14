/*
 * Lists the unfinished posts of member 1001: a few longer ones of different kinds, then short
 * notes. `drafts` runs them through `write` on each call and supplies the author there, which is
 * why the table leaves out `by`.
 */
import { PostKind } from '../../src/types/post'
import { write, type StoredPost, type Written } from './posts/write'

/**
 * These become untitled entries with ids from 5006 and `ago` from 100 in steps of 9, so the
 * twelfth has 5017 and 199.
 */
const notes = [
  '砖要泡透，灰才咬得住。',
  '今天收了三十年前砌的那堵墙的照片，一条缝都没有。',
  '徒弟问我什么时候算出师，我说等你不看线坠也心虚的时候。',
  '雨停了，先去看看新抹的墙。',
  '沙子含泥多了，抓一把攥紧松开，手上留印的就别要。',
  '村口老李家的灶台，图省事没打通风口，冒了一屋子烟。',
  '三十八年，手套换了几百双。',
  '灰缝一厘米，人心也差不多。',
  '量三遍，切一刀。',
  '早上六点的工地最好看。',
  '老砖别扔，铺院子正好。',
  '等一个不下雨的礼拜。',
]

/**
 * Nothing sorts these later, so `ago` has to grow from entry to entry.
 */
const written: Omit<Written, 'by'>[] = [
  {
    id: 5001,
    ago: 2,
    fid: 5,
    title: '地基挖好了，先别急着浇',
    text: '槽挖到老土了吗？拿钎子往下扎，扎不动才算。\n槽底要平，有水先抽干，软的地方换成三七灰土夯实。\n浇之前叫设计的人来看一眼，拍照留底。',
    pictures: ['construction-51-1080x720'],
  },
  {
    id: 5002,
    ago: 30,
    fid: 5,
    from: 'pc',
    title: '清水墙勾缝的五种做法对照表',
    text: '平缝、凹缝、斜缝、圆缝、凸缝，各用在哪里，费多少工。',
  },
  {
    id: 5003,
    ago: 52,
    type: PostKind.video,
    title: '三分钟看懂勾缝',
    text: '从调灰到收光，一镜到底。',
    video_url: '/api/media/house.mp4',
    video_cover: '/api/pictures/construction-53-1280x720.svg',
    video_time: 8,
  },
  {
    id: 5004,
    ago: 75,
    type: PostKind.question,
    title: '老墙返碱，刷什么能压住？',
    text: '铲了三次，每年开春又冒出来。',
  },
  ...notes.map((text, index) => ({ id: 5006 + index, ago: 100 + 9 * index, is_weibo: 1 as const, text })),
]

/** What the first member has begun to write, the latest first. */
export const drafts = (): StoredPost[] => written.map((draft) => write({ by: 1001, ...draft }))
