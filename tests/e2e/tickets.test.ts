import { qrPicture } from '../../src/util/qr-code'
import { expect, test } from './app'

const at = (screen: string) => `/packageC/activity/${screen}`

test('a ticket lets its holder in once, and everybody who counts agrees', async ({ app, page }) => {
  test.slow()
  await app.signIn()
  await app.open(at('apply_info?id=704'))
  await expect(page.locator('.submitted-fields')).toContainText('13800000001')
  await page.getByText('查看报名凭证').tap()
  const code = await page.locator('.ticket__letters').innerText()
  const link = `${app.url}/#${at('verification_sure')}?code=${code}`
  await expect(page.locator('.ticket__code img')).toHaveAttribute('src', qrPicture(link))
  await expect(page.getByText('已核销')).toHaveCount(0)

  await app.open(link.split('#')[1])
  await expect(page.getByText('您不是该活动的核销员')).toBeVisible()

  const door = await app.another()
  const shown = (text: string) => door.page.locator(`text=${text} >> visible=true`)
  await door.signIn('13900001008')
  await door.open(link.split('#')[1])
  await expect(shown('稻田边的老周')).toBeVisible()
  await expect(shown('13800000001')).toBeVisible()
  await shown('确认核销').last().tap()
  await expect(shown('核销成功')).toBeVisible()

  await door.open(at('verification_activity'))
  const card = door.page.locator('.verified-activity', { hasText: '榫卯入门' })
  await expect(card).toContainText('核销人数：1')
  await card.getByText('立刻核销').tap()
  await door.page.locator('.verification__code input').fill(code)
  await shown('提交').tap()
  await expect(shown('该核销码已经核销过了')).toBeVisible()

  // The next one in the queue is let in, though the answer gets lost.
  const field = door.page.locator('.verification__code input')
  const next = app.sandbox.signUps.find(({ activity, checkedBy }) => activity === 704 && !checkedBy)
  await field.fill(next?.code ?? '')
  await shown('提交').tap()
  app.sandbox.faults = [{ path: 'sure_check_code', lost: true, times: 1 }]
  const verify = door.page.locator('.ticket-check__foot .main-button')
  await verify.tap()
  await expect(shown('网络繁忙')).toBeVisible()
  await verify.tap()
  await expect(shown('该核销码已经核销过了')).toBeVisible()
  await door.page.goBack()
  await expect(field).toHaveValue('')
  await door.page.goBack()
  await expect(card).toContainText('核销人数：2')

  await card.getByText('核销记录').tap()
  await expect(shown('我的核销（2）')).toBeVisible()
  await shown('全部核销（2）').tap()
  await shown('报名用户：稻田边的老周').tap()
  await expect(shown('榫卯入门')).toBeVisible()
  await expect(shown('确认核销')).toHaveCount(0)
  expect(door.troubles).toEqual([])

  app.sandbox.faults = [{ path: 'get_check_code', lost: true, times: 1 }]
  await app.open(at('apply_certificate?id=704'))
  await page.getByText('重新加载').tap()
  await expect(page.getByText('已核销')).toBeVisible()
})
