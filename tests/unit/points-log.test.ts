import { describe, expect, it } from 'vitest'
import { detailTitle, rowTitle } from '@/packageC/points/changes'

describe('a change of points is told by what was done', () => {
  it.each([
    ['关注', 1, '关注', '关注'],
    ['关注', 0, '取消关注', '取消关注'],
    ['评论', 0, '评论', '取消评论'],
    ['报名活动', 0, '报名活动', '报名活动'],
  ])('%s, type %i', (explain, type, row, detail) => {
    const change = { model: '', explain, type }
    expect([rowTitle(change), detailTitle(change)]).toEqual([row, detail])
    expect(rowTitle({ ...change, model: '签到' })).toBe('签到')
  })
})
