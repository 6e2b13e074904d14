import { Random } from '../pictures/draw/random'

const rate = 11025
/** five notes, as on a bamboo flute */
const scale = [293.7, 329.6, 370, 440, 493.9, 587.3]

/** A plucked melody that stands in for what people record: a WAV file of so many seconds. */
export function tune(seconds: number): Uint8Array {
  const length = rate * seconds
  const sound = new Float32Array(length)
  const random = new Random('tune', String(seconds))
  for (let start = 0; start < length - rate; start += Math.round(rate * random.pick([0.3, 0.3, 0.6]))) {
    const string = Float32Array.from(
      { length: Math.round(rate / random.pick(scale)) },
      () => random.next() - 0.5,
    )
    const end = Math.min(length, start + 2 * rate)
    for (let time = start, place = 0; time < end; time++, place = (place + 1) % string.length) {
      sound[time] += string[place]
      string[place] = 0.498 * (string[place] + string[(place + 1) % string.length])
    }
  }
  const file = new Uint8Array(44 + length)
  const head = new DataView(file.buffer)
  const text = (at: number, letters: string) => file.set(new TextEncoder().encode(letters), at)
  text(0, 'RIFF')
  head.setUint32(4, 36 + length, true)
  text(8, 'WAVEfmt ')
  head.setUint32(16, 16, true)
  head.setUint16(20, 1, true)
  head.setUint16(22, 1, true)
  head.setUint32(24, rate, true)
  head.setUint32(28, rate, true)
  head.setUint16(32, 1, true)
  head.setUint16(34, 8, true)
  text(36, 'data')
  head.setUint32(40, length, true)
  sound.forEach((level, index) => (file[44 + index] = 128 + Math.max(-1, Math.min(1, level)) * 120))
  return file
}
