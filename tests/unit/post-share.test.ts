/*
 * Follows a post out of its screen: onto a poster, into links for other apps, and into another
 * forum. The poster is laid out with a simple measure instead of a real canvas, so widths can be
 * worked out by hand. Sharing and moving are watched from outside, through the calls to the
 * platform and the phone's logs of requests, dialogs and navigations. Stores and phone are new
 * before each case, so those logs start empty.
 */
import { createPinia, setActivePinia } from 'pinia'
import { nextTick } from 'vue'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { breakLines, type Measure, type PosterPart } from '@/components/media/poster-painter/sheet'
import { usePostMove } from '@/components/community/forum-management/post-move'
import { ShareType } from '@/composables/share'
import { blankScreen } from '@/components/community/post-screen/post-screen'
import { usePostShare } from '@/components/community/post-screen/post-share'
import { layOut, posterOf } from '@/components/community/post-screen/poster'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import type { Post, PostPoster } from '@/types/post'
import { platform } from '@platform'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
})

/** Every character is half as wide as it is high, Chinese ones are square. */
const measure: Measure = (text, size) =>
  [...text].reduce((sum, character) => sum + (character > '\u2fff' ? size : size / 2), 0)

// A line is 80 wide at size 20, which holds four Chinese characters or eight Latin ones. Words
// stay whole if they fit: "Manrope" takes 70, but 100 with "用 " before it, so it moves down. A
// longer word is cut after eight letters. When lines run out, the last one makes room for the
// ellipsis: "瓦，院…" takes 70, with "里" it would be 90. Empty lines vanish.
it.each<[string, number, string[]]>([
  ['屋顶铺青瓦，院里种枣树。', 3, ['屋顶铺青', '瓦，院里', '种枣树。']],
  ['屋顶铺青瓦，院里种枣树。', 2, ['屋顶铺青', '瓦，院…']],
  ['用 Manrope 字', 3, ['用', 'Manrope', '字']],
  ['Supercalifragilistic', 3, ['Supercal', 'ifragili', 'stic']],
  ['一\n\n二\r\n三', 5, ['一', '二', '三']],
])('"%s" in %i lines', (text, most, lines) =>
  expect(breakLines(text, 80, most, (part) => measure(part, 20))).toEqual(lines),
)

// Blanks are merged before the width counts: "一 二" takes 20 + 10 + 20 = 50 and fits on one line.
it('a million blanks count as one', () =>
  expect(breakLines(`一${' '.repeat(1e6)}二`, 80, 2, (part) => measure(part, 20))).toEqual(['一 二']))

describe('a poster', () => {
  const draw = (record: object, inText: string[] = []) => {
    const poster = posterOf({ user: { nickname: '老周' }, ...record } as PostPoster, inText)
    const { parts } = layOut(poster, measure)
    const below = (part: PosterPart) => part.y > 200
    // Keeps the pictures that belong to the record: their names are digits in these cases and they
    // lie below 200. Anything else that the layout draws is left out.
    return {
      words: parts.flatMap((part) => (part.kind === 'text' ? part.text : [])),
      pictures: parts
        .filter((part) => part.kind === 'picture' && below(part) && /^\d/.test(part.src))
        .map((part) => part.kind === 'picture' && `${part.src} ${part.width}x${part.height}`),
    }
  }
  const images = (count: number) => Array.from({ length: count }, (_, index) => ({ image: `${index + 1}` }))

  it('has the text in lines, without markup and emoji codes', () => {
    // Tags in capitals count as well, "&amp;" is decoded, and the code in brackets goes without a
    // trace. Ends of blocks and "<br>" start a new line.
    const content = '<h2>瓦</h2><P>A &amp; B[Kiss]</P><img src="x"><div>院<br>墙</div>'
    const { words } = draw({ type: 1, title: '屋', content })
    expect(words).toEqual(['屋', '老周', '瓦', 'A & B', '院', '墙', '长按识别小程序码', '查看详情'])
  })

  // The record's own cover comes first, even before three pictures. The "7" is the picture found
  // in the text, passed to each row, and appears only where neither cover nor image has one.
  it.each<[string, object, string[]]>([
    ['the cover of an article', { type: 1, cover: '9', image: images(3) }, ['9 546x270']],
    ['else the first picture in its text', { type: 1, image: '' }, ['7 546x270']],
    ['two pictures of a question', { type: 12, image: images(2) }, ['1 270x270', '2 270x270']],
    ['three of many', { type: 12, image: images(5) }, ['1 180x180', '2 180x180', '3 180x180']],
    ['the site’s cover for a video without one', { type: 6 }, ['8 546x286']],
  ])('shows %s', (_, record, pictures) => {
    useInitStore().setInitConfig({ video_default_cover: '8' })
    expect(draw(record, ['7']).pictures).toEqual(pictures)
  })

  it('counts the pictures of a short post that it leaves out', () => {
    // Nine pictures are six shown and three counted, hence "+3". The title is given only to prove
    // that a short post doesn't draw it.
    const { words, pictures } = draw({ type: 1, is_weibo: 1, title: 'no', image: images(9) })
    expect(pictures).toHaveLength(6)
    expect(words).toContain('+3')
    expect(words).not.toContain('no')
  })
})

it('links say who shares, copied ones don’t; moving pictures stay at home', async () => {
  useStore().setInviteCode('MYCODE1')
  useInitStore().setInitConfig({ share_picture: 'site.png' })
  // The spy keeps the real sharing from running and records the kind and the content of each call.
  const share = vi.spyOn(platform, 'share').mockResolvedValue('shared')
  const copied: string[] = []
  Object.assign(uni, { setClipboardData: ({ data }: { data: string }) => copied.push(data) })

  const post = { id: 5, type: 1, title: 'T', image: [{ image: 'a.gif' }] } as Post
  // Renamed because the spy already has the name share.
  const { share: choose } = usePostShare({ ...blankScreen(vi.fn()), id: 5, post })
  await choose(ShareType.link)
  await choose(ShareType.moments)
  expect(copied[0]).toMatch(/#\/packageA\/post-page\/post-page\?id=5&h5guide=1$/)
  // Copying a link doesn't reach the platform, so the first recorded call is the one for moments.
  // The post's only picture is a GIF, and the site's picture takes its place.
  expect(share.mock.calls[0]).toMatchObject(['moments', { title: 'T', imgUrl: 'site.png' }])
  expect(share.mock.calls[0][1].link).toBe(`${copied[0]}&code=MYCODE1`)
  // Two choices were made, yet only one count went out.
  expect(phone.sent.map(({ url }) => url.split('/').pop())).toEqual(['shareCount'])

  const activity = { id: 7, type: 1 as const, title: '开放日', cover: 'c.png' }
  await usePostShare({ ...blankScreen(vi.fn()), activityId: '7', activity }).share(ShareType.chat)
  expect(share.mock.calls[1][1]).toMatchObject({ title: '开放日', imgUrl: 'c.png' })
  expect(share.mock.calls[1][1].link).toContain('?activityId=7&')

  // A screen of its own brings its path, and the activity's number is then called id in the link
  // instead of activityId.
  const detail = { ownScreen: true, path: 'packageC/activity/detail' }
  await usePostShare({ ...blankScreen(vi.fn()), activityId: '7', ...detail }).share(ShareType.chat)
  expect(share.mock.calls[2][1].link).toContain('#/packageC/activity/detail?id=7&')
})

it('a post moves only when a forum was chosen for it, and when its mover agrees', async () => {
  vi.useFakeTimers()
  const begin = usePostMove()
  // The choice of a forum arrives through the store and carries the post it was made for in tid.
  // It counts only if that is the post begun with: 6 is ignored, 5 leads to the question.
  const move = async (tid: number) => {
    begin({ id: 5 } as Post)
    useStore().updateMoveForum({ fid: 3, fname: '庭院', tid })
    // Watchers run on the next tick; the two seconds after it cover any delay before the dialog,
    // the request or the navigation.
    await nextTick()
    await vi.advanceTimersByTimeAsync(2000)
  }
  await move(6)
  expect(phone.modals).toEqual([])

  phone.confirms = false
  await move(5)
  expect(phone.modals).toMatchObject([{ content: '是否确认移动到庭院', confirmText: '是' }])
  expect(phone.sent).toEqual([])
  // A refusal clears the choice as well, so it can't be applied to a later move.
  expect(useStore().moveForum.fid).toBe('')

  phone.confirms = true
  await move(5)
  vi.useRealTimers()
  // In the request id is the forum and tid the post.
  expect(phone.sent[0]).toMatchObject({ data: { id: 3, tid: 5 } })
  expect(phone.opened.slice(-1)).toEqual(['redirectTo /packageA/post-page/post-page?id=5'])
})
