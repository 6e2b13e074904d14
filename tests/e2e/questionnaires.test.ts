import { expect, test } from './app'

test('a reader fills a questionnaire in, changes an answer and withdraws it; post and results agree', async ({
  app,
  page,
}) => {
  test.slow() // the app starts twice
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=75')
  await page.getByText('填写问卷').tap()

  const problem = (index: number) => page.locator('.problem').nth(index)
  await problem(0).getByText('主体').tap()
  await page.getByText('确认提交').tap()
  await expect(page.getByText('您有必选题未填写')).toBeVisible()
  await problem(1).getByText('水电').tap()
  await problem(1).getByText('门窗').tap()
  await problem(2).locator('textarea').fill('挖到了一块大石头🪨')
  await problem(3).getByLabel('4分').tap()
  await page.getByText('匿名提交').tap()

  // Without a connection everything stays where it is; what arrived counts, though nobody heard so.
  app.sandbox.faults.push({ path: 'answerProblem', broken: true, times: 2 })
  await page.getByText('确认提交').tap()
  await expect(page.getByText(/网络繁忙/)).toBeVisible()
  await expect(problem(2).locator('textarea')).toHaveValue('挖到了一块大石头🪨')
  app.sandbox.faults = [{ path: 'answerProblem', lost: true }]
  await page.getByText('确认提交').tap()

  await expect(page.getByText('我的提交结果')).toBeVisible()
  app.sandbox.faults = []
  await expect(page.getByText('挖到了一块大石头🪨')).toBeVisible()
  // The name stays away, also after a new start.
  await app.open('/packageB/question/answer?id=801')
  await page.getByText('编辑', { exact: true }).tap()
  await problem(0).getByText('装修').tap()
  await page.getByText('确认提交').tap()
  await expect(page.getByText('全部提交结果')).toBeVisible()
  expect(app.sandbox.questionnaires[0].sheets[0]).toMatchObject({
    answers: { 80100: '4', 80101: ['3', '4'] },
    anonymous: true,
  })

  await page.getByText('删除', { exact: true }).tap()
  await expect(page.getByText('填写问卷')).toBeVisible()
  expect(app.sandbox.questionnaires[0].sheets).toHaveLength(25)
})

test('whoever came by a link gets home from the results', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/question/questionnaire?id=801&edit=true')
  await page.getByText('取消', { exact: true }).tap()
  await expect(page.getByText('全部提交结果')).toBeVisible()
  await app.arrow.tap()
  await expect(page.locator('.home__add')).toBeVisible()
})

test('an author reads every answer sheet, and nobody else does', async ({ app, page }) => {
  await app.signIn()
  const own = app.sandbox.questionnaires[3]
  own.sheets = [{ id: 5, uid: 1101, time: Date.now(), anonymous: false, answers: { 80400: '2' } }]
  const post = app.sandbox.posts.find(({ qid }) => qid === own.id)
  await app.open(`/packageA/post-page/post-page?id=${post?.id}`)
  await expect(page.getByText('填写问卷')).toBeVisible()
  await page.getByText('查看结果').tap()
  await expect(page.getByText('抱歉，你还没有提交')).toBeVisible()
  await page.getByText('全部提交结果').tap()
  await expect(page.getByText('1票 (100%)')).toBeVisible()
  await page.getByText('查看全部答卷').tap()
  await page.getByText('半亩方塘边的老宋').tap()
  await expect(page.getByText(/提交时间/)).toBeVisible()

  await test.step('an organisation’s by department, of which it needs the number alone', async () => {
    app.sandbox.config.open_list?.push('company_weixin')
    app.sandbox.asked = []
    await app.open('/packageB/question/answer-list?id=801')
    await expect(page.getByText('已提交数 25人')).toBeVisible()
    await page.getByText('乡居营造').tap()
    await expect(page.getByText('设计组')).toBeVisible()
    expect(app.sandbox.asked.filter(({ path }) => path.endsWith('getanswerlist'))).toHaveLength(1)
    app.sandbox.faults = [{ path: 'getDepartUid', broken: true }]
    await page.getByText('瓦工班').tap()
    await expect(page.getByText(/网络繁忙/)).toBeVisible()
    await expect(page.getByText('还没有人提交')).toHaveCount(0)
    await page.getByText('查看全部').tap()
    await expect(page.locator('.respondent')).not.toHaveCount(0)
  })

  await app.signIn('13800000002')
  await app.open('/packageB/question/user-answer?answerId=5')
  await expect(page.getByText('没有权限')).toBeVisible()
})
