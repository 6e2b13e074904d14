import { readFile } from 'node:fs/promises'
import type { Context } from 'hono'
import { document } from './document'
import { tune } from './tune'

/** Players ask for a file piece by piece. */
export function piece(c: Context, file: Uint8Array, type: string) {
  const headers = { 'Content-Type': type, 'Accept-Ranges': 'bytes' }
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(c.req.header('range') ?? '') ?? []
  if (!from) return c.body(new Uint8Array(file), 200, headers)
  const end = Math.min(to ? Number(to) + 1 : file.length, file.length)
  const range = `bytes ${from}-${end - 1}/${file.length}`
  return c.body(new Uint8Array(file.subarray(Number(from), end)), 206, { ...headers, 'Content-Range': range })
}

export const media = {
  /** "house.mp4" and "garden.mp4", and tunes of any length such as "tune-24.wav" */
  async player(c: Context) {
    const name = c.req.param('name') ?? ''
    const seconds = Number(/^tune-(\d{1,3})\.wav$/.exec(name)?.[1])
    if (seconds) return piece(c, tune(seconds), 'audio/wav')
    if (!/^(house|garden)\.mp4$/.test(name)) return c.notFound()
    return piece(c, await readFile(`sandbox/media/${name}`), 'video/mp4')
  },
  attachment(c: Context) {
    const [content, type] = document(c.req.param('name') ?? '')
    return c.body(content, 200, { 'Content-Type': type })
  },
}
