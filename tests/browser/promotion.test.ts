import { expect, test } from './app'

test('a poster that is pressed for long is saved, unless that was a slip', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/promotion-center/invite-poster')
  const poster = page.locator('.invite-posters__poster').first()
  await expect(poster).toBeVisible()
  await expect(page.getByText('海报加载中')).toBeHidden()
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints })
  const press = async () => {
    const box = await poster.boundingBox()
    await touch('touchStart', { x: (box?.x ?? 0) + 100, y: (box?.y ?? 0) + 200 })
    await expect(page.getByText('是否保存图片')).toBeVisible()
    await touch('touchEnd')
  }
  await press()
  await app.dialog.getByText('取消').tap()
  await expect(page.getByText('取消保存')).toBeVisible()
  await expect(app.dialog).toBeHidden()
  await press()
  const saving = page.waitForEvent('download')
  await app.dialog.getByText('确定').tap()
  await saving
  await expect(page.getByText('已保存图片到本地相册')).toBeVisible()
})
