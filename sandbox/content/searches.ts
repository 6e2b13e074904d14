import { hotSearches } from './home'

const others = [
  '回迁房和自建房',
  '化粪池多深',
  '老房子加固',
  '三十万能盖几层',
  '木头防白蚁',
  '厨房朝北好不好',
  '断桥铝还是塑钢',
  '青砖地面返潮',
  '民宿要办哪些证',
  '楼梯踏步多高',
  '葡萄架',
  '土灶台图纸',
  '地基要不要打圈梁',
  '阳光房夏天怎么办',
  '鱼池漏水',
  '猫洞',
]

/** How often members have searched for a word. */
export const searches = () =>
  new Map(
    [...hotSearches().map(({ title }) => title), ...others].map((word, place): [string, number] => [
      word,
      Math.round(9600 / (place + 1)),
    ]),
  )
