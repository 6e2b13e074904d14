import { expect, test } from './phone'

test('a forum is entered once it is paid for with points; a swipe leaves its name in the bar', async ({
  phone,
}) => {
  const { screen } = phone
  phone.signIn()
  await phone.open('/packageA/forum-detail/index?fid=9')
  await screen.getByText('付费加入').tap()
  await screen.getByText('确定', { exact: true }).tap()
  await screen.getByText('进入版块').tap()
  await expect(screen.locator('.forum-posts__post').first()).toContainText('淡季不降价')

  await phone.turnTo('/packageA/forum-detail/normal?fid=1')
  await expect(screen.locator('.forum-posts__post').first()).toBeVisible()
  await screen.locator('.tab-strip').getByText('晒图').tap()
  await expect(screen.locator('.flow').first()).toBeVisible()
  await phone.swipe('up')
  await expect(screen.locator('.floating-bar--solid')).toContainText('建房日记')
})

test('the administration starts with the forum that it was opened for in view', async ({ phone }) => {
  phone.signIn()
  await phone.open('/user/admin/index?fid=24')
  await expect(phone.screen.locator('.forum-strip__box--active')).toBeInViewport({ ratio: 0.9 })
})
