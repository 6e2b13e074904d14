import { expect, it } from 'vitest'
import { blankCircle, fillIn, gapIn } from '@/packageA/circle/circle-form'

it('names one gap at a time, and takes a circle without name, rules and pictures', () => {
  const draft = blankCircle()
  const gap = () => gapIn(draft, '圈子', '《协议》')
  expect(gap()).toBe('请输入圈子标语')
  draft.title = '夯土墙'
  expect(gap()).toBe('请选择圈子分区')
  draft.pid = 32
  draft.summary = '  '
  expect(gap()).toBe('请输入圈子简介')
  draft.summary = '说说土墙'
  expect(gap()).toBe('请先阅读并同意《协议》')
  draft.agrees = true
  expect(gap()).toBeUndefined()
})

it('keeps what was changed of a circle until somebody else has changed it', () => {
  const circle = { id: 24, name: '瓦工茶馆', title: '坐一会儿', property: 1 as const }
  const draft = blankCircle()
  fillIn(draft, circle)
  expect(draft).toMatchObject({ name: '瓦工茶馆', property: '1', agrees: true })
  draft.title = '喝口茶'
  fillIn(draft, circle)
  expect(draft.title).toBe('喝口茶')
  fillIn(draft, { ...circle, name: '老周的茶馆' })
  expect(draft).toMatchObject({ name: '老周的茶馆', title: '坐一会儿' })
})
