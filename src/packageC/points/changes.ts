import type { PointChange } from '@/types/task'

type Told = Pick<PointChange, 'model' | 'explain' | 'type'>

/** Deeds that can be undone, as the list tells them; a change read by itself knows only what can't be. */
const undone = ['关注', '点赞', '收藏帖子', '加入版块']
const spent = ['报名活动', '积分商城购买物品']

const title = ({ model, explain }: Told, isUndone: boolean) =>
  model === '签到' ? model : isUndone ? `取消${explain}` : explain

const isTaken = ({ type }: Told) => Number(type) === 0
export const rowTitle = (change: Told) => title(change, isTaken(change) && undone.includes(change.explain))
export const detailTitle = (change: Told) => title(change, isTaken(change) && !spent.includes(change.explain))

/** Every kind of points that a change has moved. */
export const moved = (score: PointChange['score'] = []) => score.filter(({ value }) => Number(value) !== 0)
