import { drawPicture } from '.'

/** The colour that a drawing's colours come to. */
export function colourOf(address: string): Record<'r' | 'g' | 'b', number> {
  const drawing = drawPicture(address.split('/').pop() ?? '') ?? ''
  const colours = [...drawing.matchAll(/#([\da-f]{2})([\da-f]{2})([\da-f]{2})\b/gi)]
  const mean = (channel: number) =>
    Math.round(
      colours.reduce((sum, colour) => sum + parseInt(colour[channel], 16), 0) / Math.max(1, colours.length),
    )
  return { r: mean(1), g: mean(2), b: mean(3) }
}
