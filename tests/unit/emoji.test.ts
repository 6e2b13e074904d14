import { beforeEach, describe, expect, it, vi } from 'vitest'
import { parseEmotion, parseText, previewEmoji, previewPictures, withoutLast } from '@/emoji/parseEmotion'

const still = (name: string) =>
  expect.stringMatching(new RegExp(`public/static/emoji/emojistatic/${name}.png$`))
const moving = (name: string) => expect.stringMatching(new RegExp(`public/static/emoji/emoji/${name}.png$`))
const sources = (html: string) => [...html.matchAll(/src="([^"]*)"/g)].map(([, address]) => address)

describe('emoji codes', () => {
  it.each([
    ['[Kiss][Cry]', ['Face Blowing a Kiss', 'Loudly Crying Face']],
    ['[a[Kiss]', ['Face Blowing a Kiss']],
    ['[Pingching] [Pinching]', ['Pinching Hand Light Skin Tone']],
    ['[Ok]', ['OK Hand Light Skin Tone']],
    ['[kiss] [ Kiss] Kiss [] [ok] [微笑] [constructor]', []],
  ])('turn into pictures only when they are in the table: %s', (text, names) => {
    expect(sources(parseEmotion(text))).toEqual(names.map(still))
  })

  it('leave the text around them alone and take the size asked for', () => {
    const html = parseEmotion('好[Kiss]的[微笑]', 18)
    expect(html).toMatch(/^好<img [^>]*width:18px;height:18px;[^>]*\/>的\[微笑\]$/)
  })

  it.each([
    ['好[Kiss]', '好'],
    ['好[微笑]', '好[微笑'],
    ['好👍', '好'],
    ['', ''],
  ])('are deleted whole: %s', (text, left) => expect(withoutLast(text)).toBe(left))
})

it('keeps line breaks and spaces of a written text', () => {
  expect(parseText('a b\r\nc\nd')).toBe('a\u00a0b<br/>c<br/>d')
})

describe('a preview', () => {
  const previewImage = vi.fn()
  beforeEach(() => {
    previewImage.mockClear()
    vi.stubGlobal('uni', { previewImage })
  })
  const [kiss, heart] = sources(parseEmotion('[Kiss][Heart]'))
  const shown = () => previewImage.mock.lastCall?.[0]

  it('shows emoji in motion, starting at the one tapped', () => {
    const addresses = ['https://a.test/house.jpg', kiss]
    previewPictures(addresses, kiss)
    expect(shown()).toMatchObject({
      urls: ['https://a.test/house.jpg', moving('Face Blowing a Kiss')],
      current: 1,
    })
    expect(addresses[1]).toEqual(moving('Face Blowing a Kiss'))
  })

  it('finds the emoji at the end of a comment', () => {
    previewEmoji({ content: '真好看[Kiss][Heart]' }, 1, heart)
    expect(shown()).toMatchObject({
      urls: [moving('Face Blowing a Kiss'), moving('Beating Heart')],
      current: 1,
    })
  })

  it('finds the pictures among nodes and leaves the nodes alone', () => {
    const nodes = [{}, { attr: { src: 'https://a.test/house.jpg' } }, { attr: { src: kiss } }]
    previewEmoji(nodes, 2, kiss)
    expect(shown()).toMatchObject({
      urls: ['https://a.test/house.jpg', moving('Face Blowing a Kiss')],
      current: 1,
    })
    expect(nodes[2].attr?.src).toBe(kiss)
  })

  it('of nothing stays closed', () => {
    previewEmoji({ content: '[Kiss]真好看' }, 1, kiss)
    expect(previewImage).not.toHaveBeenCalled()
  })
})
