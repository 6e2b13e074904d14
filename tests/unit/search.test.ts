import { expect, it } from 'vitest'
import { partsOf } from '@/packageA/search/completions'
import { resultsOf, siteKinds } from '@/packageA/search/results'
import type { Config } from '@/types/config'
import { PostKind, type Post } from '@/types/post'

it.each([
  ['坡屋顶(漏水)怎么办', '(漏水)', ['坡屋顶', '(漏水)', '怎么办']],
  ['院子', '院子', ['院子']],
  ['a.b.c', '.', ['a', '.', 'b', '.', 'c']],
])('a completion "%s" shows where it holds "%s"', (keyword, typed, texts) => {
  const parts = partsOf(keyword, typed)
  expect(parts.map(({ text }) => text)).toEqual(texts)
  expect(parts.filter((part) => part.typed).every(({ text }) => text === typed)).toBe(true)
})

it('offers the kinds that the site has, under its words', () => {
  const config = {
    community: { forum_name: '版块', weibo_name: '说说' },
    tencent_video_is_open: '0',
  } as Config
  const names = siteKinds(config, (feature) => feature !== 'knowledge').map(({ name }) => name)
  expect(names).toEqual(['综合', '帖子', '版块', '用户', '资讯', '说说', '话题', '商品', '问题', '问卷'])
})

it('leaves out posts of kinds that a tab does not show', () => {
  const posts = [PostKind.post, PostKind.activity, PostKind.video].map((type, id) => ({ id, type }) as Post)
  const kind = { name: '', key: 'thread', shows: [PostKind.post, PostKind.video] } as const
  expect(resultsOf({ ...kind, shows: [...kind.shows] }, { thread: posts }).map(({ id }) => id)).toEqual([
    0, 2,
  ])
})
