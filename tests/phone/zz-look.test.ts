import { expect, test } from './phone'
test('cards', async ({ phone }) => {
  const posts = phone.sandbox.posts as any[]
  const p = posts.filter((one) => one.type === 1)
  const pic = (name: string, width: number, height: number) => ({ image: `/api/pictures/${name}-${width}x${height}.svg`, width, height, format: 'SVG' })
  Object.assign(p[1], { title: '外婆的老屋[Kiss]' + '天井又能看见月亮了外婆的老屋'.repeat(4), summary: '[Kiss]' + p[1].summary })
  Object.assign(p[2], { is_weibo: 1, image: [pic('courtyard-4', 1080, 1920)], video_id: 'x', video_cover: '/api/pictures/roof-3-1600x900.svg' })
  p[1].reply_count = 2
  const c = (n: number, content: string) => ({ id: p[1].id * 10000 + n, author: 1002, content, time: Date.now(), likes: 0, pictures: [], nameless_id: 0 })
  const id = p[1].id
  phone.sandbox.comments.set(id, [c(1, '<p>第一段</p><p>第二段&nbsp;&amp; 好</p>'), c(2, '🏠[Kiss]' + '好房子'.repeat(180)), c(3, '🏠' + '好房子'.repeat(180))].map((x, i) => ({ ...x, id: id * 10000 + i + 1 })) as any)
  phone.signIn()
  await phone.open()
  const card = phone.screen.locator('.card').nth(1)
  await expect(card).toBeVisible()
  for (const n of [1, 2]) {
    await phone.screen.locator('.card').nth(n).evaluate((e) => e.scrollIntoView())
    await new Promise((r) => setTimeout(r, 2000))
    await (phone as any).page?.screenshot({ path: `node_modules/.cache/shots/phone${n}.png` })
  }
})
