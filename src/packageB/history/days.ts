import type { ViewedGoods } from '@/types/mall'
import { date, siteMoment } from '@/util/clock'

/** What the user looked at on one day. */
export interface Day {
  /** the day in words */
  id: string
  entries: ViewedGoods[]
}

export const isSold = ({ store_data }: ViewedGoods) => !!store_data?.store_name

const names = ['今天 ', '昨天 ', '前天 ']

function dayOf(viewed: number | string, now: number) {
  const midnight = new Date(now).setHours(0, 0, 0, 0)
  const ago = names.findIndex((_, days) => siteMoment(viewed) >= midnight - days * 86400000)
  return names[ago] ?? date('Y-m-d', viewed)
}

/** Entries by day, both as they came: the latest first. */
export function daysOf(entries: ViewedGoods[], now = Date.now()): Day[] {
  const days = new Map<string, ViewedGoods[]>()
  for (const entry of entries) {
    const day = dayOf(entry.add_time, now)
    days.set(day, [...(days.get(day) ?? []), entry])
  }
  return [...days].map(([id, entries]) => ({ id, entries }))
}
