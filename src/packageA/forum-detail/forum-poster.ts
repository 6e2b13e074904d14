import {
  codeFoot,
  writeText,
  type Measure,
  type PosterPart,
  type PosterSheet,
} from '@/components/media/poster-painter/sheet'
import { useInitStore } from '@/store/init'
import { accent } from '@/styles/accents'
import type { ForumPoster } from '@/types/forum'

const [width, height] = [610, 956]
const [white, ink, grey, hairline] = ['#ffffff', '#333333', '#999999', '#eeeeee']
const band = { x: 0, y: 0, width, height: 300, radius: 16 }

function head(
  { background, share_background, logo = '', name, title = '' }: ForumPoster,
  measure: Measure,
): PosterPart[] {
  const line = (text: string, x: number, y: number, size: number, wide: number) =>
    writeText({ text, x, y, width: wide, size, colour: white }, measure).parts
  return [
    { kind: 'picture', src: background || share_background || '', ground: accent, ...band },
    // White words are read on any picture.
    { kind: 'box', colours: ['rgba(0,0,0,0.2)', 'rgba(0,0,0,0.5)'], ...band },
    // Only the upper corners of the band are round.
    { kind: 'box', colours: [white], x: 0, y: 284, width, height: 16 },
    ...line(useInitStore().config.website_name, 32, 24, 24, 546),
    { kind: 'picture', src: logo, x: 40, y: 188, width: 120, height: 120, radius: 8 },
    ...line(name, 192, 190, 32, 400),
    ...line(title, 192, 240, 24, 378),
  ]
}

function counts({ post_count = 0, member_count = 0, essence_count = 0 }: ForumPoster): PosterPart[] {
  const [top, cell] = [340, width / 3]
  const line = { kind: 'box' as const, colours: [hairline] }
  const cells = [
    [post_count, '主题'],
    [member_count, '成员'],
    [essence_count, '精华'],
  ].flatMap(([count, label], index): PosterPart[] => {
    const middle = { kind: 'text', x: (index + 0.5) * cell, centred: true } as const
    return [
      { ...middle, text: String(count), y: top + 50, size: 32, colour: ink },
      { ...middle, text: String(label), y: top + 92, size: 24, colour: grey },
      ...(index ? [{ ...line, x: index * cell, y: top + 30, width: 2, height: 80 }] : []),
    ]
  })
  const rule = { ...line, x: 0, width, height: 2 }
  return [{ ...rule, y: top }, ...cells, { ...rule, y: top + 138 }]
}

/** A forum as a picture to send to friends. */
export function layOutForum(forum: ForumPoster, measure: Measure): PosterSheet {
  const summary = { text: forum.summary ?? '', x: 32, y: 512, width: 546, size: 32, lineHeight: 48 }
  return {
    width,
    height,
    parts: [
      { kind: 'box', colours: [white], x: 0, y: 0, width, height, radius: 16 },
      ...head(forum, measure),
      ...counts(forum),
      ...writeText({ ...summary, colour: ink, most: 4 }, measure).parts,
      ...codeFoot(forum.sum_code ?? '', 768),
    ],
  }
}
