type Channels = [red: number, green: number, blue: number]

const channels = (hex: string): Channels => {
  const value = parseInt(hex.slice(1), 16)
  return [value >> 16, (value >> 8) & 255, value & 255]
}

const combine = (one: string, other: string, rule: (a: number, b: number) => number) => {
  const second = channels(other)
  const parts = channels(one).map((part, index) => {
    const value = Math.max(0, Math.min(255, Math.round(rule(part, second[index]))))
    return value.toString(16).padStart(2, '0')
  })
  return `#${parts.join('')}`
}

/** The colour on the way from one to the other; 0 is the first, 1 the second. Colours are "#rrggbb". */
export const mix = (one: string, other: string, share: number) =>
  combine(one, other, (a, b) => a + (b - a) * share)

/** A surface's colour under light of a colour. */
export const lit = (surface: string, light: string) => combine(surface, light, (a, b) => (a * b) / 255)

export const lighter = (colour: string, share: number) => mix(colour, '#ffffff', share)
export const darker = (colour: string, share: number) => mix(colour, '#1c2433', share)
