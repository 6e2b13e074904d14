import type { ActivityQuery } from '@/types/activity'

type Field = 'cate_id' | 'price' | 'type' | 'order_type'

export interface Option<Name extends Field = Field> {
  title: string
  value: Required<ActivityQuery>[Name]
}

/** What a member has chosen; the rest stays as it is at first. */
export type Chosen = { [Name in Field]?: Option<Name> }

const atFirst = { cate_id: 0, price: '', type: -1, order_type: '' } as const

/** By what activities are found, each with its name until something is chosen. Categories come from the back-end. */
export const filters: { [Name in Field]: { name: string; options: Option<Name>[] } } = {
  cate_id: { name: '全部分类', options: [] },
  price: {
    name: '活动费用',
    options: [
      { title: '全部', value: '' },
      { title: '付费', value: 'pay' },
      { title: '免费', value: 'free' },
    ],
  },
  type: {
    name: '活动形式',
    options: [
      { title: '全部', value: -1 },
      { title: '线上', value: 0 },
      { title: '线下', value: 1 },
    ],
  },
  order_type: {
    name: '综合排序',
    options: [
      { title: '综合排序', value: '' },
      { title: '最新发布', value: 'time' },
      { title: '最热点击', value: 'view' },
      { title: '最多参与', value: 'enroll' },
    ],
  },
}

export const fields = Object.keys(filters) as Field[]

export const holds = (chosen: Chosen, field: Field, { value }: Option) =>
  String(chosen[field]?.value ?? atFirst[field]) === String(value)

/** What the back-end is asked for. */
export const questionOf = (chosen: Chosen, search: string): ActivityQuery => ({
  cate_id: chosen.cate_id?.value ?? atFirst.cate_id,
  price: chosen.price?.value ?? atFirst.price,
  type: chosen.type?.value ?? atFirst.type,
  order_type: chosen.order_type?.value ?? atFirst.order_type,
  search,
})
