import { expect, it } from 'vitest'
import { blankCircle, gapIn } from '@/packageA/circle/circle-form'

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
