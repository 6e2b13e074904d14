/** What a record holds: true keeps a value whole, "*" stands for any key. */
type Shape = true | { [field: string]: Shape }

/** Reads "id,user{nickname,avatar}". A record that is named twice holds what both say. */
function parse(text: string): Shape {
  const whole: Shape = {}
  const around: Shape[] = []
  let shape: Exclude<Shape, true> = whole
  for (const [, name, sign] of text.matchAll(/([^{},]*)([{},]|$)/g)) {
    if (sign === '{') {
      const known = shape[name]
      around.push(shape)
      shape = shape[name] = known && known !== true ? known : {}
      continue
    }
    if (name) shape[name] ??= true
    if (sign === '}') shape = around.pop() as typeof shape
  }
  return whole
}

const parsed = new Map<string, Shape>()
function shapeOf(text: string) {
  const shape = parsed.get(text) ?? parse(text)
  parsed.set(text, shape)
  return shape
}

function cut(value: unknown, shape: Shape): unknown {
  if (shape === true || value === null || typeof value !== 'object') return value
  if (Array.isArray(value)) return value.map((one) => cut(one, shape))
  const kept = Object.entries(value).flatMap(([name, one]) => {
    const inner = shape[name] ?? shape['*']
    return inner ? [[name, cut(one, inner)]] : []
  })
  return Object.fromEntries(kept)
}

/** A payload with the named fields alone; a list keeps them of each of its rows. */
export const cutTo = (payload: unknown, fields: string) => cut(payload, shapeOf(fields))
