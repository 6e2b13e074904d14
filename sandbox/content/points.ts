/** The kinds of points that members gather here. */
export const pointKinds = [
  { id: 1, name: '积分', flag: 'integral' },
  { id: 2, name: '工分', flag: 'work' },
]

/** What the log says of an exchange, whatever was had. */
export const exchanged = '积分商城购买物品'

type Line = [info: string, points: number, work?: number]
const deeds: Line[] = [
  ['签到', 10, 1],
  ['点赞', 1],
  ['评论', 2],
  ['发布帖子', 20, 2],
  ['关注', 1],
  ['关注', -1],
  ['报名活动', -100],
  ['回答问题', 5, 3],
  ['加入版块', 5],
  [exchanged, -200],
  ['收藏帖子', 2],
]

/** What a busy member got and gave lately: 33 changes in four weeks. */
export const busyWeeks = () =>
  [...deeds, ...deeds, ...deeds].reverse().flatMap(([info, points, work = 0], place, { length }) => {
    // The latest was yesterday: today is still to come.
    const time = Date.now() - ((length - place) * 20 + 4) * 3_600_000
    return [
      { info, time, amount: points, purse: 'points' as const },
      { info, time, amount: work, purse: 'work' as const },
    ].filter(({ amount }) => amount)
  })
