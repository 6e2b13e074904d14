import { readFile } from 'node:fs/promises'
import type { HttpBindings } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono, type Context } from 'hono'
import { cors } from 'hono/cors'
import { Reply, type Answers, type Ask } from './answer'
import { account } from './answers/account'
import { activities } from './answers/activities'
import { addresses } from './answers/addresses'
import { administration } from './answers/administration'
import { ads } from './answers/ads'
import { attachments } from './answers/attachments'
import { blacklist } from './answers/blacklist'
import { blessings } from './answers/blessings'
import { cards } from './answers/cards'
import { certification } from './answers/certification'
import { channels } from './answers/channels'
import { chat } from './answers/chat'
import { checkIn } from './answers/check-in'
import { choices } from './answers/choices'
import { circles } from './answers/circles'
import { columnAnswers } from './answers/columns'
import { columnOrders } from './answers/column-orders'
import { comments } from './answers/comments'
import { common } from './answers/common'
import { coupons } from './answers/coupons'
import { directory } from './answers/directory'
import { drafts } from './answers/drafts'
import { fortune } from './answers/fortune'
import { forums } from './answers/forums'
import { home } from './answers/home'
import { luck } from './answers/luck'
import { mall } from './answers/mall'
import { memberPlans } from './answers/member-plans'
import { memberships } from './answers/memberships'
import { messages } from './answers/messages'
import { pointsMall } from './answers/points-mall'
import { postModeration } from './answers/moderation-posts'
import { ownCard } from './answers/own-card'
import { payments } from './answers/payments'
import { people } from './answers/people'
import { pointsLog } from './answers/points-log'
import { posts } from './answers/posts'
import { promotion } from './answers/promotion'
import { publishing } from './answers/publishing'
import { pushes } from './answers/pushes'
import { rankings } from './answers/rankings'
import { questionnaires } from './answers/questionnaires'
import { questionnaireSteps } from './answers/questionnaire-steps'
import { questions } from './answers/questions'
import { reactions } from './answers/reactions'
import { reports } from './answers/reports'
import { search } from './answers/search'
import { settings } from './answers/settings'
import { shop } from './answers/shop'
import { shopOffers } from './answers/shop-offers'
import { shopOrders } from './answers/shop-orders'
import { topics } from './answers/topics'
import { uploaded, uploads } from './answers/uploads'
import { wallet } from './answers/wallet'
import { badge } from './badges'
import { openCircles } from './community/circles'
import { payOut } from './community/withdrawals'
import { control } from './control'
import { spoken } from './fields'
import { publicFiles } from './files'
import { closeGroups } from './mall/groups'
import { closeOrders } from './mall/orders'
import { openExchanges } from './mall/exchanges'
import { openBills } from './mall/orders'
import { media } from './media'
import { chatSocket } from './socket'
import { createWorld, type World } from './world'

/** By path. Two files can't answer the same: the app would hear one of them alone. */
function joined(files: Answers[]) {
  const all = new Map<string, Answers[string]>()
  for (const [path, answer] of files.flatMap(Object.entries<Answers[string]>)) {
    if (all.has(path)) throw new Error(`${path} is answered twice`)
    all.set(path, answer)
  }
  return all
}

export const answers = joined([
  common,
  settings,
  ownCard,
  certification,
  ads,
  account,
  messages,
  chat,
  pushes,
  blacklist,
  home,
  channels,
  posts,
  publishing,
  questionnaires,
  questionnaireSteps,
  questions,
  choices,
  topics,
  search,
  rankings,
  drafts,
  comments,
  reactions,
  people,
  cards,
  forums,
  directory,
  circles,
  administration,
  memberships,
  memberPlans,
  activities,
  attachments,
  payments,
  wallet,
  pointsLog,
  mall,
  fortune,
  luck,
  blessings,
  promotion,
  shop,
  shopOffers,
  coupons,
  shopOrders,
  addresses,
  pointsMall,
  columnAnswers,
  columnOrders,
  checkIn,
  reports,
  postModeration,
  uploads,
])

const families = [...answers.keys()].filter((path) => path.endsWith('*'))

function findAnswer(path: string) {
  const family = families.find((start) => path.startsWith(start.slice(0, -1))) ?? ''
  const answer = answers.get(path) ?? answers.get(family)
  return answer && { answer, rest: path.slice(Math.max(0, family.length - 1)) }
}

/** A fault that is set for this path, if any is left. */
function strike(world: World, path: string) {
  const fault = world.faults.find(({ path: part, times }) => path.includes(part.toLowerCase()) && times !== 0)
  if (fault?.times) fault.times--
  return fault
}

/** Breaks the connection in the middle of the answer: before its start, browsers send the request once more. */
function breakOff(c: Context<{ Bindings: HttpBindings }>) {
  const { outgoing } = c.env
  outgoing.writeHead(200, { 'Content-Length': 2 }).write('{', () => outgoing.destroy())
  return RESPONSE_ALREADY_SENT
}

/** A back-end to develop and test against: it speaks as the real one does and keeps its state in memory. */
export function createSandbox({ log = console.log } = {}) {
  const world = createWorld()
  openBills(world)
  openExchanges(world)
  const unknown = new Set<string>()

  const api = new Hono<{ Bindings: HttpBindings }>()
    .use(
      cors({
        origin: (origin) => origin,
        allowHeaders: ['Content-Type', 'Platform-Token', 'Access-Token', 'app-token'],
      }),
    )
    .get('/pictures/*', publicFiles.picture)
    .get('/public/uploads/:id', uploaded(world))
    .get('/public/*', publicFiles.asset)
    .get('/codes/:of', publicFiles.code)
    .get('/posters/:scene', publicFiles.poster)
    .get('/media/:name', media.player)
    .get('/files/:name', media.attachment)
    .get('/badges/:name', (c) => {
      const drawing = badge(c.req.param('name').replace(/\.svg.*$/, ''))
      return drawing ? c.body(drawing, 200, { 'Content-Type': 'image/svg+xml' }) : c.notFound()
    })
    .all('*', async (c) => {
      const path = c.req.path
        .replace(/^\/api/, '')
        .replace(/\/{2,}/g, '/')
        .replace(/^\//, '')
        .toLowerCase()
      const isJson = c.req.header('content-type')?.includes('json')
      const body = await (isJson ? c.req.json() : c.req.parseBody()).catch(() => ({}))
      const data: Record<string, unknown> = { ...c.req.query(), ...body }
      world.asked.push({ path, data, headers: c.req.header() })

      const fault = strike(world, path)
      if (fault?.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay))
      if (fault?.broken) return breakOff(c)
      if (fault?.status) return c.json({}, fault.status as 500)
      if (fault?.envelope) return c.json(fault.envelope)

      openCircles(world)
      payOut(world)
      closeGroups(world)
      closeOrders(world)
      const uid = world.sessions.get(c.req.header('access-token') ?? '')
      const found = findAnswer(path)
      if (!found && !unknown.has(path)) {
        unknown.add(path)
        log(`sandbox: no answer yet for ${c.req.method} ${path} ${JSON.stringify(data)}`)
      }
      const ask: Ask = {
        world,
        sent: data,
        viewer: world.members.find(({ user }) => user.uid === uid),
        text: (field) => String(data[field] ?? ''),
        number: (field, absent = 0) => (data[field] === undefined ? absent : Number(data[field]) || 0),
        record: (field) => Object(data[field]),
        rest: found ? found.rest : '',
        header: (name) => c.req.header(name),
        log,
      }
      const answer = found ? await found.answer(ask) : {}
      if (fault?.lost) return breakOff(c)
      const envelope = answer instanceof Reply ? answer.envelope : { code: 200, msg: 'ok', data: answer }
      return c.body(spoken(path, envelope), 200, { 'Content-Type': 'application/json' })
    })

  const app = new Hono()
    .route('/api', api)
    .route('/sandbox', control(world))
    .get('/static/vendors/uploader.js', async (c) =>
      c.body(await readFile('sandbox/vendors/uploader.js', 'utf8'), 200, {
        'Content-Type': 'text/javascript',
      }),
    )
  return { fetch: app.fetch, world, ...chatSocket(world) }
}
