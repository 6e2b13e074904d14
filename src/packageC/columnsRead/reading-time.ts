import { plainText } from '@/util/format'

const marks = /[!-/:-@[-`{-~：、？，。（）【】…“”｛｝￣]/g

/** Letters, digits and characters of an article, without its markup, blanks and punctuation. */
export const lengthOf = (html: string) => plainText(html).replace(/\s/g, '').replace(marks, '').length

/** 1234 as 1.2K. */
export const lengthText = (count: number) =>
  count > 1000 ? `${(Math.floor(count / 100) / 10).toFixed(1)}K` : String(count)

export const readingTime = (count: number) => `${Math.max(1, Math.round(count / 350))}min`
