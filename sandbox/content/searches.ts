import { hotSearches } from './home'

const others = [
  '化粪池',
  '断桥铝',
  '青砖',
  '预算清单',
  '防潮',
  '老屋改造',
  '平面图',
  '楼梯',
  '卫生间防水',
  '烟囱',
  '圈梁',
  '阳光房',
  '堂屋',
  '菜地',
  '民宿',
  '一平米菜园',
]

/** How often members have searched for a word. */
export const searches = () =>
  new Map(
    [...hotSearches().map(({ title }) => title), ...others].map((word, place): [string, number] => [
      word,
      Math.round(9600 / (place + 1)),
    ]),
  )
