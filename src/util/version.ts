const numbers = (version: string) => version.split('.').map((part) => parseInt(part) || 0)

/** 1 when the first of two dotted versions is newer, else -1. */
export function compareVersion(one: string, other: string): 1 | -1 {
  const [a, b] = [numbers(one), numbers(other)]
  for (let place = 0; place < Math.max(a.length, b.length); place++) {
    const difference = (a[place] ?? 0) - (b[place] ?? 0)
    if (difference) return difference > 0 ? 1 : -1
  }
  return -1
}
