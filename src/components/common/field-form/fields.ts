import type { FieldKind, FormField, FormValues } from '@/types/form'

/** What differs between forms of this kind. */
interface FormRules {
  needs: (field: FormField) => boolean
  /** says that a field is still empty */
  missing: (field: FormField) => string
  /** stands behind the hints of what must be filled in */
  mark: string
  hints: Partial<Record<FieldKind, string>>
  /** how long the text of a certification may be, and how much of it a Chinese character takes */
  title: { longest: number; chinese: number }
}

export const formRules = {
  certification: {
    needs: () => true,
    missing: () => '请完善信息后提交',
    mark: '',
    hints: { date: '----/--/--', file: '' },
    title: { longest: 8, chinese: 1 },
  },
  activity: {
    needs: ({ is_need }) => is_need === '1',
    missing: ({ name }) => `${name}为必填项`,
    mark: '（必填）',
    hints: {},
    title: { longest: 16, chinese: 2 },
  },
} satisfies Record<string, FormRules>
export type FormKind = keyof typeof formRules

const typed: FieldKind[] = ['text', 'email', 'mobile', 'number', 'floatnumber', 'textarea']

export function hintOf(field: FormField, rules: FormRules) {
  const own = field.input_tips || rules.hints[field.form_type]
  const hint = own ?? (typed.includes(field.form_type) ? '未填写' : '请选择')
  return rules.needs(field) ? hint + rules.mark : hint
}

export const optionsOf = ({ setting }: FormField) => (setting ?? '').split('\n').filter(Boolean)

/** The fields' values: what is known of them, else what they hold at first. A form may have lost some since. */
export const valuesOf = (fields: FormField[], known: FormValues = {}): FormValues =>
  Object.fromEntries(fields.map(({ field, content = '' }) => [field, known[field] ?? content]))

/** Ticks an option or takes its tick away. */
export function tick(field: FormField, value: string, option: string) {
  const ticked = value.split('|')
  const isTicked = (one: string) => ticked.includes(one) !== (one === option)
  return optionsOf(field).filter(isTicked).join('|')
}

/** The text of a certification stands beside the member's name. */
export const isTitle = ({ field, form_type }: FormField) =>
  field === 'rztx' && ['text', 'email'].includes(form_type)

function titleFault(text: string, { longest, chinese }: FormRules['title']) {
  if (!/^[a-z\u4e00-\u9fa5]+$/i.test(text)) return '请输入中文或者英文！'
  const width = [...text].reduce((sum, letter) => sum + (/[a-z]/i.test(letter) ? 1 : chinese), 0)
  return width > longest ? `请输入${longest}位以内的中英文！` : ''
}

const decimal = (text: string) => {
  const [whole, ...parts] = text
    .replace(/[^\d.]/g, '')
    .replace(/^\./, '')
    .split('.')
  return parts.length ? `${whole}.${parts.join('').slice(0, 2)}` : whole
}

/** What a field keeps of what was typed over its value, and what there is to say about the rest. */
export function keep(field: FormField, text: string, before: string, { title }: FormRules) {
  if (field.form_type === 'number') return { text: text.replace(/\D/g, '') }
  if (field.form_type === 'floatnumber') return { text: decimal(text) }
  const fault = isTitle(field) ? titleFault(text, title) : ''
  return { text: fault && text ? before : text, fault }
}

/** Why a form can't be sent yet; nothing when it can. */
export function formFault(fields: FormField[], values: FormValues, { needs, missing }: FormRules) {
  const isWrong = (field: FormField) =>
    field.form_type === 'mobile' &&
    (needs(field) || !!values[field.field]) &&
    !/^1[3-9]\d{9}$/.test(values[field.field])
  if (fields.some(isWrong)) return '手机号码输入不正确'
  const gap = fields.find((field) => needs(field) && !values[field.field])
  return gap && missing(gap)
}
