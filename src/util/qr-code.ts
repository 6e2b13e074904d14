import qrcode from 'qrcode-generator'

function made(text: string) {
  const code = qrcode(0, 'M')
  code.addData(text)
  code.make()
  return code
}

/** A text as a code that phones read: how many squares its side has, and where dark ones stand side by side. */
export function codeOf(text: string) {
  const code = made(text)
  const side = code.getModuleCount()
  const bars: { x: number; y: number; length: number }[] = []
  for (let y = 0; y < side; y++)
    for (let x = 0; x < side; x++)
      if (code.isDark(y, x)) {
        if (x && code.isDark(y, x - 1)) bars[bars.length - 1].length++
        else bars.push({ x, y, length: 1 })
      }
  return { side, bars }
}

/** The same as the address of a picture, without a border. */
export const qrPicture = (text: string) => made(text).createDataURL(8, 0)
