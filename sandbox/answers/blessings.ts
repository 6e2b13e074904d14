import { siteDay } from '../../src/util/clock'
import { pageOf, refuse, signedIn, type Answers, type Ask } from '../answer'
import { audit } from '../community/audit'
import { now } from '../community/clock'
import { findMember, showMember } from '../community/people'
import type { StoredCard } from '../content/blessings'
import type { Member } from '../content/members'

const findCard = ({ world, text }: Ask) => world.blessingCards.find(({ id }) => String(id) === text('logId'))

const gone = () => refuse('贺卡不存在')

/** Answers members who name a card. */
const onCard = (answer: (card: StoredCard, ask: Ask & { viewer: Member }) => unknown) =>
  signedIn((ask) => {
    const card = findCard(ask)
    return card ? answer(card, ask) : gone()
  })

/** Wishes for somebody's special day. */
export const blessings: Answers = {
  'drapi/bless/info'(ask) {
    const found = findCard(ask)
    if (!found) return gone()
    const { blessings, birth, joined, ...card } = found
    const member = findMember(ask.world, card.uid)
    return { ...card, user: member && { ...showMember(ask.world, member), birth, joined } }
  },
  'drapi/bless/collect_info': onCard(({ blessings }, { viewer }) =>
    blessings.find(({ uid }) => uid === viewer.user.uid),
  ),
  /** Each wording in its turn. */
  'drapi/bless/word_rand': signedIn(({ world, text }) => {
    const known = world.wordings[`${text('blessId')}-${text('to')}`] ?? []
    const [content] = known
    known.push(...known.splice(0, 1))
    return content && { content }
  }),
  'drapi/bless/collect': onCard((card, ask) => {
    const { world, viewer, text } = ask
    const content = text('content')
    if (card.day < siteDay(now(world))) return refuse('已过祝福收集时间')
    if (!content.trim()) return refuse('请先填写祝福语')
    const objection = audit(ask, content)
    if (objection) return objection

    const uid = Number(viewer.user.uid)
    const id = card.id * 1000 + card.blessings.length
    const own = card.blessings.find((one) => one.uid === uid)
    if (own) Object.assign(own, { content, cover: text('cover') })
    else card.blessings.push({ id, uid, content, cover: text('cover') })
    return '提交成功'
  }),
  /** Whoever is celebrated reads them, the latest first, and nobody else. */
  'drapi/bless/collect_log': onCard(({ uid, blessings }, ask) => {
    if (uid !== ask.viewer.user.uid) return refuse('这些祝福不是写给您的')
    const list = pageOf([...blessings].reverse(), ask).map(({ uid, ...blessing }) => {
      const writer = findMember(ask.world, uid)
      return { ...blessing, user: writer && showMember(ask.world, writer) }
    })
    return { list, total: blessings.length }
  }),
}
