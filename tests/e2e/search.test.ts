import { expect, test, type App } from './app'

const field = ({ page }: App) => page.locator('.top-search input')
const search = ({ page }: App) => page.locator('.top-search__button').tap()
const posts = ({ page }: App) => page.locator('.result .card:visible')

test('a search of the whole site finds all kinds, and is remembered', async ({ app, page }) => {
  await app.open('/packageA/search/search')
  await field(app).fill('老屋')
  await search(app)
  await expect(posts(app).first()).toContainText('老屋')
  await expect(page.getByText('相关用户')).toBeVisible()
  await page.locator('.tab-strip').getByText('话题', { exact: true }).tap()
  await expect(page.locator('.topic-item:visible')).toContainText('#给老屋续命#')

  await page.goBack()
  await field(app).fill('')
  await page.locator('.search-list').getByText('老屋').tap()
  await expect(posts(app).first()).toContainText('老屋')
  await page.goBack()
  // What is typed while the screen is still coming back is written over.
  await expect(async () => {
    await field(app).fill('')
    await page.locator('.search-list__icon').tap({ timeout: 1000 })
  }).toPass()
  await page.getByText('确定', { exact: true }).tap()
  await expect(page.getByText('最近搜索')).toBeHidden()
})

test('what is found can be followed and joined at once, and pages go on with the word that was searched for', async ({
  app,
  page,
}) => {
  await app.signIn('13800000002')
  await app.open('/packageA/search/search-result?keyword=院')
  const member = page.locator('.member-row:visible .follow-button').first()
  await member.tap()
  await expect(member).toHaveText('已关注')
  const forum = page.locator('.forum-row:visible .follow-button').first()
  await forum.tap()
  await expect(forum).toHaveText('已加入')

  await field(app).fill('瓦')
  const pages = () =>
    app.sandbox.asked.filter(({ path, data }) => /common.search$/.test(path) && data.page === 2)
  await expect(async () => {
    await posts(app).last().scrollIntoViewIfNeeded()
    expect(pages()).toHaveLength(1)
  }).toPass({ timeout: 20000, intervals: [200] })
  expect(pages()[0].data.keyword).toBe('院')
})

test('a forum is searched from its own bar', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/search/search?source=4&name=院子')
  await field(app).fill('院子')
  await search(app)
  await expect(posts(app).first()).toBeVisible()
  await expect(page.locator('.tab-strip')).toBeHidden()
  const asked = app.sandbox.asked.find(({ path }) => path.endsWith('searchforum'))
  expect(asked?.data).toMatchObject({ fid: 4, keyword: '院子' })
})

test('what is typed is completed, and a late completion changes nothing', async ({ app, page }) => {
  await app.open('/packageA/search/search')
  app.sandbox.faults = [{ path: 'get_auto_completion', delay: 3000, times: 1 }]
  await field(app).fill('地暖')
  await expect.poll(() => app.asked('get_auto_completion')).toBe(1)
  await field(app).fill('漏水')
  const completions = page.locator('.search__completion')
  await expect(completions.first()).toContainText('漏水')
  await page.waitForTimeout(3000)
  await expect(completions.filter({ hasText: '地暖' })).toHaveCount(0)
  app.sandbox.faults = [{ path: 'get_auto_completion', delay: 3000, times: 1 }]
  await field(app).fill('水电')
  await expect(completions).toHaveCount(0, { timeout: 2000 })
  await field(app).fill('漏水')
  await completions.first().tap()
  await expect(field(app)).toHaveValue('坡屋顶漏水')
})

test('an empty word is not searched; what fails can be tried again', async ({ app, page }) => {
  app.sandbox.faults = [{ path: 'common/search', status: 500 }]
  await app.open('/packageA/search/search-result?keyword=水%26电')
  await expect(field(app)).toHaveValue('水&电')
  const retry = page.getByText('重新加载')
  await expect(retry).toBeVisible()
  app.sandbox.faults = []
  await retry.tap()
  await expect(page.getByText('抱歉，没有找到相关内容')).toBeVisible()

  const asked = app.asked('common/search')
  await field(app).fill('   ')
  await search(app)
  await expect(page.getByText('请输入搜索内容').last()).toBeVisible()
  expect(app.asked('common/search')).toBe(asked)
})

test('a word that is searched for climbs in the ranking', async ({ app, page }) => {
  app.sandbox.searches = new Map([
    ['坡屋顶漏水', 2],
    ['柴火灶', 1],
  ])
  for (let turn = 0; turn < 2; turn++) {
    await app.open('/packageA/search/search-result?keyword=柴火灶')
    await expect(posts(app).first()).toBeVisible()
  }
  await app.open('/packageA/search/search')
  await expect(page.locator('.hot-words .medal-row').first()).toHaveText('柴火灶')
  await page.getByText('查看更多').tap()
  await page.locator('.medal-row').first().tap()
  await expect(field(app)).toHaveValue('柴火灶')
})

test('a word that many search for finds goods, also one that comes as a record', async ({ app, page }) => {
  await app.open('/packageB/search/search')
  await page.getByText('两层带院').tap()
  await expect(page.getByText('两层带院 12×10米 全套施工图')).toBeVisible()
})

test('a post that is deleted in one tab isn’t there in the next', async ({ app, page }) => {
  const title = '三个动作，看出瓦工是真师傅还是假师傅'
  const own = posts(app).filter({ hasText: title })
  await app.signIn()
  await app.open(`/packageA/search/search-result?keyword=${title.slice(0, 4)}`)
  await own.locator('.post-header__menu').tap()
  await page.getByText('删除', { exact: true }).last().tap()
  await app.agree.tap()
  await expect(own).toHaveCount(0)
  await page.locator('.tab-strip').getByText('帖子', { exact: true }).tap()
  await expect.poll(() => app.asked('common/search')).toBeGreaterThan(1)
  await page.waitForTimeout(500)
  await expect(own).toHaveCount(0)
})
