import { expect } from '@playwright/test'
import { test } from './samples'
import { drag, middle } from '../touch'

test('a code goes out when it is complete, and a wrong one makes room for the next', async ({
  page,
  open,
}) => {
  await open('controls')
  const row = page.locator('.ruzuvu-input').first()
  await row.tap()
  await page.keyboard.type('012346')
  await expect(page.locator('.controls__code')).toHaveText('012346')
  await expect(row.locator('input')).toHaveValue('')
  await page.keyboard.type('012345')
  await expect(row).toHaveText('012345')
})

test('a picture that is dragged changes its place, and the page stays where it is', async ({
  page,
  open,
}) => {
  await open('controls')
  const grid = page.locator('.drel-palace-grid')
  const cell = (seed: number) => middle(grid.getByText(String(seed)))
  await grid.scrollIntoViewIfNeeded()
  const before = await page.evaluate(() => scrollY)
  await drag(page, await cell(1), await cell(5))
  await expect(grid).toHaveText('23451')
  await drag(page, await cell(5), await cell(3))
  await expect(grid).toHaveText('25341')
  expect(await page.evaluate(() => scrollY)).toBe(before)
})

test('lists load anew when they are pulled down at their top, and only scroll elsewhere', async ({
  page,
  open,
}) => {
  await open('pulldown')
  const list = page.locator('.pulldown__list').first()
  const [high, low] = [200, 500].map((y) => ({ x: 195, y }))
  await expect(list).toContainText('热门 1 · 0')
  await drag(page, high, { ...high, y: 300 })
  await drag(page, high, low)
  await expect(page.getByText('刷新成功')).toBeVisible()
  await expect(list).toContainText('热门 1 · 1')
  await expect(page.getByText('刷新成功')).toBeHidden()

  await drag(page, low, high)
  await drag(page, high, low)
  await expect(page.getByText('加载中...')).toBeHidden()
  await expect(list).toContainText('热门 1 · 1')
})

test('tabs follow a swipe, and come into view with their list', async ({ page, open }) => {
  await open('pulldown')
  const strip = page.locator('.pulldown__tabs')
  await expect(page.getByText('热门 1 ·')).toBeVisible()
  await drag(page, { x: 330, y: 400 }, { x: 60, y: 420 })
  await expect(strip.locator('.tab__entry--active')).toHaveText('版块')
  await strip.getByText('庭院景观').tap()
  await expect(page.getByText('庭院景观 1 ·')).toBeInViewport()
  await expect(strip.getByText('旧房改造')).toBeInViewport({ ratio: 0.8 })
})

test('added pictures are stored one after another, and no more of them than fit', async ({
  page,
  open,
  app,
}) => {
  await open('controls')
  const pictures = page.locator('.upload-images').first()
  const add = async (...names: string[]) => {
    const [chooser] = await Promise.all([
      page.waitForEvent('filechooser'),
      pictures.locator('.upload-images__add').tap(),
    ])
    const mimeType = (name: string) => (name.endsWith('.png') ? 'image/png' : 'text/plain')
    await chooser.setFiles(
      names.map((name) => ({ name, mimeType: mimeType(name), buffer: Buffer.from(name) })),
    )
  }
  const shown = pictures.locator('.upload-images__picture')
  const stored = () => app.sandbox.uploads.map(({ name }) => name)
  await expect(shown).toHaveCount(2)

  await add('a.png', 'refused.txt', 'b.png')
  await expect(page.getByText('请选择图片')).toBeVisible()
  await expect(shown).toHaveCount(4)
  expect(stored()).toEqual(['a.png', 'b.png'])

  await add('c.png')
  await expect(shown).toHaveCount(5)
  await expect(pictures.locator('.upload-images__add')).toBeHidden()
  await expect(page.getByText('最多只能选择5张图片')).toBeVisible()
  expect(stored()).toEqual(['a.png', 'b.png', 'c.png'])
})
