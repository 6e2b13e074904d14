import { expect, test, type App } from './app'

const publish = (app: App, version: string, upgrade_way: number) => {
  const url = `${app.url}/velmora.apk`
  app.sandbox.version = {
    version,
    remark: '离线看图纸\n修复已知问题',
    upgrade_way,
    platform: 2,
    ios_url: '',
    url,
  }
}

test('a forced one can only be taken', async ({ app, page, context }) => {
  publish(app, '5.2.0', 0)
  await app.open()
  const opening = context.waitForEvent('page')
  await page.getByText('立即更新').tap()
  expect((await opening).url()).toBe(app.sandbox.version?.url)
  await expect(page.getByText('稍后再说')).toBeHidden()
})
