/** Random numbers that are the same each time for the same seed. */
export class Random {
  private state: number
  private readonly turn: number

  constructor(topic: string, seed: string) {
    this.state = hash(`${topic}-${seed}`)
    this.turn = /^\d{1,9}$/.test(seed) ? Number(seed) : hash(seed)
  }

  /** From 0 up to 1. */
  next() {
    this.state = (this.state + 0x6d2b79f5) | 0
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }

  between(low: number, high: number) {
    return low + (high - low) * this.next()
  }

  whole(low: number, high: number) {
    return Math.floor(this.between(low, high + 1))
  }

  chance(share: number) {
    return this.next() < share
  }

  pick<Item>(list: readonly Item[]): Item {
    return list[Math.floor(this.next() * list.length)]
  }

  /**
   * Takes turns, so that pictures with neighbouring seeds differ. The digits of the seed are added up,
   * as seeds that are a few numbers apart must not all get the same item.
   */
  cycle<Item>(list: readonly Item[], shift = 0): Item {
    let sum = shift
    for (let rest = list.length > 1 ? this.turn : 0; rest > 0; rest = Math.floor(rest / list.length))
      sum += rest % list.length
    return list[sum % list.length]
  }

  shuffle<Item>(list: readonly Item[]): Item[] {
    return list
      .map((item) => ({ item, order: this.next() }))
      .sort((one, other) => one.order - other.order)
      .map(({ item }) => item)
  }
}

function hash(text: string) {
  let value = 2166136261
  for (const letter of text) value = Math.imul(value ^ (letter.codePointAt(0) ?? 0), 16777619)
  return value >>> 0
}
