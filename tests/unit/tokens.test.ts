import { describe, expect, it } from 'vitest'
import {
  contentHelper,
  formatComment,
  parseLines,
  parseSummary,
  richText,
  type Excerpt,
} from '@/components/community/post-list-item/tokens'

/** Pictures as ☺, so that an excerpt reads as a text. */
const read = ({ parts }: Excerpt) => parts.map((part) => (typeof part === 'string' ? part : '☺')).join('')

describe('a summary', () => {
  it.each([
    ['ends after two lines', '房'.repeat(60), `${'房'.repeat(46)}...`],
    [
      'goes by the width of its words beside an emoji',
      `${'[Kiss]'}${'courtyard '.repeat(30)}`,
      `☺${'courtyard '.repeat(6)}...`,
    ],
    ['makes room for many emoji', '[Kiss]房'.repeat(30), `${'☺房'.repeat(17)}...`],
    ['runs on where a line broke', '一楼<br>二楼\n\n三楼', '一楼 二楼 三楼'],
    ['keeps signs that are no tags', '3 < 5, [微笑]', '3 < 5, [微笑]'],
    ['never splits an emoji character', `${'房'.repeat(45)}👨‍👩‍👧好好`, `${'房'.repeat(45)}👨‍👩‍👧...`],
  ])('%s', (_, text, shown) => expect(read(parseSummary(text))).toBe(shown))
})

describe('a short post', () => {
  it('stops after its eighth line, without a word about the rest', () => {
    const lines = Array.from({ length: 10 }, (_, line) => `第${line}层`)
    expect(richText(lines.join('\n\n'))).toEqual({ parts: [lines.slice(0, 8).join('\n')], more: false })
  })

  it('says when one long text goes on', () => {
    expect(richText('房'.repeat(200))).toEqual({ parts: [`${'房'.repeat(190)}...`], more: true })
  })
})

describe('a reply', () => {
  it.each([
    ['of 41 characters loses one', '好'.repeat(41), `${'好'.repeat(40)}...`],
    ['of 40 stays whole', '好'.repeat(40), '好'.repeat(40)],
    ['counts an emoji character once', `👍${'好'.repeat(60)}[Kiss]`, `👍${'好'.repeat(39)}...`],
    ['runs on where a line broke', 'a<br/>b', 'a b'],
  ])('%s', (_, text, shown) => expect(read(contentHelper(text))).toBe(shown))
})

it('shows the pictures of the back-end alone: others would tell strangers who reads', () => {
  const html =
    '[Kiss]好<img src="/api/b.png"><img><img src="https://a.test/b.png"><img src="//a.test/api/">的'
  expect(parseSummary(html).parts).toEqual([
    { image: expect.stringContaining('Face Blowing a Kiss.png') },
    '好',
    { image: '/api/b.png' },
    '的',
  ])
})

describe('a whole comment', () => {
  it.each([
    ['breaks its lines where its writer did', '一楼<br>二楼<br/>\n三楼', '一楼\n二楼\n三楼'],
    [
      'reads paragraphs and entities',
      '<p>3&nbsp;层</p>\n<p>&lt;240&#39; &amp; 好</p>',
      "3\u00a0层\n<240' & 好",
    ],
    [
      'keeps as text what its writer wrote so',
      '&lt;img src="/api/b.png"&gt;<b>',
      '<img src="/api/b.png"><b>',
    ],
    ['shows its pictures', '[Kiss]<img src="/api/b.png">', '☺☺'],
  ])('%s', (_, text, shown) => expect(read(formatComment(text))).toBe(shown))
})

it('cuts a title only where its box could not', () => {
  const long = '三开间带堂屋的农村小院'.repeat(9)
  expect(read(parseLines(long, { width: 320 }))).toBe(long)
  expect(read(parseLines(`[Kiss]${long}`, { width: 320 }))).toBe(`☺${long.slice(0, 16)}...`)
})
