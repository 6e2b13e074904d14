import { expect, test } from 'vitest'
import { formFault, formRules, hintOf, keep, tick } from '@/components/common/field-form/fields'
import type { FieldKind, FormField } from '@/types/form'

const field = (form_type: FieldKind, more: Partial<FormField> = {}): FormField => ({
  field: 'key',
  name: '名称',
  form_type,
  ...more,
})
const { certification, activity } = formRules

test.each<[FieldKind, string, string]>([
  ['number', '12x3', '123'],
  ['floatnumber', '12.345', '12.34'],
  ['floatnumber', '.5', '5'],
  ['floatnumber', '1..2', '1.2'],
  ['floatnumber', '1.2.3', '1.23'],
  ['floatnumber', '0..125x', '0.12'],
  ['floatnumber', '7.', '7.'],
  ['mobile', '138', '138'],
])('of a %s field, "%s" leaves "%s"', (kind, typed, left) => {
  expect(keep(field(kind), typed, '', certification).text).toBe(left)
})

const letters = '请输入中文或者英文！'
test.each([
  ['certification', '老瓦匠', '老瓦匠', ''],
  ['certification', '老瓦匠1', '老瓦匠', letters],
  ['certification', '', '', letters],
  ['activity', '八个汉字刚好可以', '八个汉字刚好可以', ''],
  ['activity', '八个汉字刚好可以a', '老瓦匠', '请输入16位以内的中英文！'],
] as const)('%s: a title "%s" becomes "%s"', (kind, typed, text, fault) => {
  const title = field('text', { field: 'rztx' })
  expect(keep(title, typed, '老瓦匠', formRules[kind])).toEqual({ text, fault })
})

test('ticked options stand in the order of the form', () => {
  const jobs = field('checkbox', { setting: '新建\n翻修\n庭院' })
  const both = tick(jobs, tick(jobs, '', '庭院'), '新建')
  expect(both).toBe('新建|庭院')
  expect(tick(jobs, tick(jobs, both, '新建'), '庭院')).toBe('')
})

test('forms differ in what must be filled in', () => {
  const fields = [
    field('text', { field: 'a', name: '姓名', is_need: '1' }),
    field('mobile', { field: 'b', name: '电话' }),
    field('text', { field: 'c', name: '备注' }),
  ]
  const phone = '手机号码输入不正确'
  expect(formFault(fields, { a: '', b: '', c: '' }, certification)).toBe(phone)
  expect(formFault(fields, { a: '周', b: '13800000001', c: '' }, certification)).toBe('请完善信息后提交')
  expect(formFault(fields, { a: '周', b: '13800000001', c: '无' }, certification)).toBeUndefined()

  expect(formFault(fields, { a: '', b: '', c: '' }, activity)).toBe('姓名为必填项')
  expect(formFault(fields, { a: '周', b: '12800000001', c: '' }, activity)).toBe(phone)
  expect(formFault(fields, { a: '周', b: '', c: '' }, activity)).toBeUndefined()
  expect(fields.map((one) => hintOf(one, activity))).toEqual(['未填写（必填）', '未填写', '未填写'])
})
