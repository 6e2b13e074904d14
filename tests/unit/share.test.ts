import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import {
  clipImage,
  cutImage,
  Fit,
  fiveByFour,
  getStaticFilePath,
  likeAnimation,
} from '@/composables/pictures'
import { getImmersiveShareContent, getPostShareContent } from '@/composables/share-content'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import type { Config } from '@/types/config'
import type { Post } from '@/types/post'
import { postContentHandle } from '@/util/post-html'
import { fakePhone } from './uni'

beforeEach(() => {
  setActivePinia(createPinia())
  fakePhone()
})
const site = (config: Partial<Config>) => useInitStore().setInitConfig(config)

describe('what a shared post shows', () => {
  const share = (post: object, pictures: string[] = []) =>
    getPostShareContent(
      post as Post,
      pictures.map((image) => ({ image })),
      'forum.png',
    )
  const defaults = { share_content: 'a community', share_picture: 'site.png', website_name: '乡居' }

  it.each<[string, object, string[], object]>([
    [
      'an article without text and pictures',
      { type: 1, title: 'T' },
      [],
      { title: 'T', desc: 'a community', imgUrl: 'site.png' },
    ],
    [
      'an article',
      { type: '1', title: 'T', summary: '<p>Clay&nbsp;floor</p>\n', content: 'longer' },
      ['1.png', '2.png'],
      { desc: 'Clayfloor', imgUrl: '1.png' },
    ],
    ['a video', { type: 6, title: 'T', video_cover: 'v.png' }, [], { imgUrl: 'v.png' }],
    ['news', { type: 4, title: 'T' }, [], { desc: '', imgUrl: 'forum.png' }],
    ['an announcement', { type: 1, title: 'T', is_announce: 1 }, ['1.png'], { desc: '', imgUrl: '1.png' }],
    [
      'a short post',
      { type: 1, is_weibo: 1, content: 'One<br/>two <b>three</b>' },
      [],
      { title: 'Onetwo three', desc: 'Onetwo three' },
    ],
    [
      'a questionnaire',
      { type: 11, question: { title: 'Q', content: '<p>Why</p>', image: 'q.png' } },
      [],
      { title: 'Q', desc: 'Why', imgUrl: 'q.png' },
    ],
  ])('%s', (_, post, pictures, shown) => {
    site(defaults)
    expect(share(post, pictures)).toMatchObject(shown)
  })

  it.each([
    ['1', `${'a'.repeat(36)}...丨乡居`],
    ['0', 'a'.repeat(40)],
  ])('the site may put its name behind the title (%s)', (share_suffix, title) => {
    site({ ...defaults, share_suffix })
    expect(share({ type: 1, title: 'a'.repeat(40) }).title).toBe(title)
  })
})

it('an immersive item is shared with the way back to it and the invitation of whoever shares it', () => {
  useStore().setInviteCode('MYCODE1')
  const item = { id: 5, title: 'T', summary: '<p>Clay</p>', video_cover_pu: 'v.png', videopage: 2 }
  expect(getImmersiveShareContent(item, 3, 0)).toEqual({
    title: 'T',
    desc: 'Clay',
    imgUrl: 'v.png',
    shareLink:
      'packageC/immersive-browse/immersive-browse?id=5&channelId=3&immersiverIndex=0&immersiverPage=2&isShare=1&code=MYCODE1',
  })
})

describe('the address of a picture in its size', () => {
  const [own, cloud] = ['https://site.test/a.png', 'https://x.myqcloud.com/a.png']
  const [ali, tencent] = [{ ali_video_is_open: 1 }, { tencent_video_is_open: '1' }] as const
  const neither = { tencent_video_is_open: 0 } as const

  it.each<[Partial<Config>, string, Fit, number, number, string | undefined]>([
    [{}, `${own}?v=1`, Fit.fill, 195.7, 150, `${own}_390x300m1`],
    [{}, own, Fit.inside, 100, 0, `${own}_200x0m2`],
    [ali, cloud, Fit.fill, 100, 50, `${cloud}?x-oss-process=image/resize,m_fill,w_200,h_100`],
    [ali, cloud, Fit.fill, 0, 50, `${cloud}?x-oss-process=image/resize,m_fill,h_100`],
    [ali, cloud, Fit.inside, 100, 0, `${cloud}?x-oss-process=image/resize,m_lfit,w_200`],
    [ali, cloud, Fit.fill, 0, 0, `${cloud}?x-oss-process=image/resize,m_fill,h_`],
    [tencent, cloud, Fit.fill, 100, 0, `${cloud}?imageView2/1/w/200/h/`],
    [tencent, cloud, Fit.inside, 100, 50, `${cloud}?imageMogr2/thumbnail/200x100`],
    [neither, cloud, Fit.fill, 100, 50, undefined],
  ])('%o %s, fit %i, %d × %d', (config, address, fit, width, height, cut) => {
    site({ picture_magnification: '2', ...config })
    expect(cutImage(address, fit, width, height)).toBe(cut)
  })

  it('of the back-end keeps the double slash that callers write', () =>
    expect(getStaticFilePath('/icon/a.png')).toMatch(/public\/frontend\/\/icon\/a\.png$/))
})

it('a picture is cut to 5:4 from its middle, and not at all when it is that already', async () => {
  expect(fiveByFour(2000, 800)).toEqual({ x: 500, y: 0, width: 1000, height: 800 })
  expect(fiveByFour(1000, 1000)).toEqual({ x: 0, y: 100, width: 1000, height: 800 })
  expect(await clipImage('a.png', 1000, 800)).toBe('a.png')
})

it('a second like takes the animation over', () => {
  vi.useFakeTimers()
  const [first, second] = [vi.fn(), vi.fn()]
  likeAnimation(first)
  vi.advanceTimersByTime(200)
  expect(first).toHaveBeenLastCalledWith({ transform: 'rotate(-15.0000deg) scale(1.2000)' })
  likeAnimation(second)
  vi.advanceTimersByTime(2000)
  vi.useRealTimers()
  expect(first).toHaveBeenCalledTimes(10)
  expect(second).toHaveBeenCalledTimes(41)
  expect(second).toHaveBeenLastCalledWith({})
})

it('a post loses fixed picture sizes, and quotes inside quotes', () => {
  const written =
    '<p style="font-family: &quot;Song Ti&quot;; color: red" class="x"><IMG src="a.png" style="width:9px" width=\'9\'></p>'
  expect(postContentHandle(written)).toBe(
    `<p style="font-family: 'Song Ti'; color: red" class="x"><IMG src="a.png"></p>`,
  )
})
