import { expect, test } from './app'

test('the field stands above the keyboard', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=40&comment=1')
  const bar = page.locator('.reply-nav__bar')
  await page.getByText('说说你的看法').tap()
  await expect(bar.locator('textarea')).toBeFocused()
  const bottom = async () => {
    const box = await bar.boundingBox()
    return box && box.y + box.height
  }
  await expect.poll(bottom).toBe(844)
  await page.evaluate(() => {
    const view = window.visualViewport
    if (!view) throw new Error('no visual viewport')
    Object.defineProperty(view, 'height', { value: 500 })
    view.dispatchEvent(new Event('resize'))
  })
  await expect.poll(bottom).toBe(500)
  await bar.getByLabel('表情').tap()
  await expect.poll(bottom).toBe(844)
})
