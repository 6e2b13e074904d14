// Dates as wheels show them: the numbers of year, month, day, hour and minute, as far as they are asked for.

export const units = { month: 2, day: 3, minute: 5 }

const daysIn = (year: number, month: number) => new Date(year, month, 0).getDate()

/** The numbers of a date as a text again. */
export function dateText(numbers: number[]) {
  const [year, month, day, hour, minute] = numbers.map((number) => String(number).padStart(2, '0'))
  return [[year, month, day].filter(Boolean).join('-'), hour && `${hour}:${minute}`].filter(Boolean).join(' ')
}

/** Between which numbers a wheel turns, when those before it show `before`. */
function rangeOf(before: number[], from: number[], to: number[]) {
  const [year, month] = before
  const wheel = before.length
  const isAt = (end: number[]) => before.every((number, index) => number === end[index])
  const first = [1, 1, 1, 0, 0][wheel]
  const last = [9999, 12, daysIn(year, month), 23, 59][wheel]
  return [(isAt(from) ? from[wheel] : undefined) ?? first, (isAt(to) ? to[wheel] : undefined) ?? last]
}

/** The date between two others that is nearest to the wanted one, and the ranges of its wheels. */
export function fitDate(wanted: number[], from: number[], to: number[]) {
  const numbers: number[] = []
  const ranges = wanted.map((number) => {
    const [least, most] = rangeOf(numbers, from, to)
    numbers.push(Math.min(Math.max(number, least), most))
    return [least, most]
  })
  return { numbers, ranges }
}
