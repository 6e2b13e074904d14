import { ColumnKind, type Column } from '../../src/types/column'
import { flag, pageOf, refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import { audit } from '../community/audit'
import { now } from '../community/clock'
import { buyerOf } from '../community/guests'
import {
  chapterComments,
  findChapter,
  findColumn,
  hasColumn,
  openColumn,
  showChapters,
  showColumn,
  showRecord,
  showText,
} from '../columns/store'
import { columnCategories, columnShelves, type StoredColumn } from '../content/school'
import { fine, sorry } from './shop'

const card = ({ world }: Ask, column: StoredColumn): Column => showColumn(column, world.config.token_name)
const uidOf = (ask: Ask) => buyerOf(ask)?.user.uid

/** A column that is there, for an answer about it. */
const about =
  (field: string, answer: (ask: Ask, column: StoredColumn) => unknown) =>
  (ask: Ask): unknown => {
    const column = findColumn(ask.world, ask.text(field))
    return column ? answer(ask, column) : refuse('单品不存在')
  }

const below = (id: number, tree: typeof columnCategories = columnCategories): number[] =>
  tree.flatMap(({ id: own, child = [] }) => {
    const inside = child as typeof columnCategories
    return own === id ? [own, ...inside.flatMap((one) => below(one.id, [one]))] : below(id, inside)
  })
type Branch = (typeof columnCategories)[number]
const counted = (ask: Ask, tree: Branch[]): unknown[] =>
  tree.map((one) => ({
    ...one,
    product_count: ask.world.columns.filter(({ cate }) => below(one.id).includes(cate)).length,
    child: one.child && counted(ask, one.child as Branch[]),
  }))

/** By word, kind and category; "price desc" and such turn the order. */
function found(ask: Ask) {
  const { world, text, number } = ask
  const [by, way] = text('order').split(' ')
  const among = number('category_id') ? below(number('category_id')) : undefined
  const list = world.columns.filter(
    ({ name, type, cate }) =>
      name.includes(text('keyword').trim()) &&
      (!number('type') || type === number('type') - 1) &&
      (!among || among.includes(cate)),
  )
  const turn = way === 'asc' ? 1 : -1
  if (by === 'price') list.sort((one, other) => turn * (one.price - other.price))
  else if (by === 'sales') list.sort((one, other) => turn * (one.sales - other.sales))
  else list.sort((one, other) => other.time - one.time)
  return list
}

/** What may not be read is refused, whatever the app thinks. */
function chapter(ask: Ask) {
  const known = findChapter(ask.world, ask.text('id'))
  if (!known) return refuse('章节不存在')
  const { column, chapter: one } = known
  const isOpen = one.trial || hasColumn(ask.world, uidOf(ask), column)
  if (!isOpen) {
    // Who sends a token thinks to be signed in.
    const need_login = flag(!ask.viewer && (ask.header('access-token') ?? '').startsWith('sandbox-'))
    return refuse('您还没有订阅该内容，请先订阅！', { need_login })
  }
  one.views++
  const uid = uidOf(ask)
  if (uid) ask.world.columnReads.set(`${uid}-${column.id}`, now(ask.world))
  return showText(column, one)
}
/** The older answer keeps the article, or the path of its sound or film, apart from what explains it. */
function olderChapter(ask: Ask) {
  const shown = chapter(ask)
  if (shown instanceof Reply) return shown
  const { id, name, type, img, content, media_url, info: file, is_read } = shown
  const info =
    type === ColumnKind.article
      ? { info: content }
      : { info: file ?? media_url?.replace('/api/', ''), content }
  return { id, name, type, img, is_read, ...info }
}
const isSet = about('gid', (ask, column) => ({ is_set: flag(hasColumn(ask.world, uidOf(ask), column)) }))
const catalog = about('gid', ({ text }, column) => showChapters(column, text('order') === 'DESC'))

const collect = (on: boolean) =>
  signedIn(({ world, viewer, text }) => {
    world.favourites.set(viewer.user.uid, text('id'), on)
    return { info: on ? '收藏成功' : '取消收藏成功' }
  })

/** The school: what it teaches, and what readers say. */
export const columnAnswers: Answers = {
  'columnapi/column_api/index': () => columnShelves,
  'columnapi/column_api/get_class_list': (ask) => ({
    list: pageOf(
      ask.world.columns.filter(({ shelf }) => shelf === ask.number('id')),
      ask,
    ).map((column) => card(ask, column)),
  }),
  'columnapi/column_api/get_type_column': (ask) => counted(ask, columnCategories),
  'columnapi/column_api/search': (ask) => {
    const all = found(ask)
    return new Reply({
      code: 200,
      count: all.length,
      data: pageOf(all, ask, 10).map((column) => ({
        ...card(ask, column),
        product_count: column.chapters.length,
      })),
    })
  },
  'ebapi/column_api/recommendproductlist': (ask) => {
    const order = `${ask.text('sorts')} ${ask.text('order').toLowerCase() || 'desc'}`
    const all = found({
      ...ask,
      text: (field) => (field === 'keyword' ? ask.text('select') : field === 'order' ? order : ''),
      number: (field, absent) => (field === 'page' ? ask.number(field) : (absent ?? 0)),
    })
    const own = all.filter(({ price }) => price)
    return new Reply({
      code: 200,
      count: own.length,
      data: pageOf(own, ask, 10).map((column) => ({
        ...card(ask, column),
        store_name: column.name,
        test_nickname: column.author?.nickname,
        num_q: column.chapters.length,
        income: (column.price / 10).toFixed(2),
      })),
    })
  },

  'columnapi/column_api/get_column_list': about('id', (ask, column) => {
    if (column.type !== ColumnKind.chapters) return { info: '单品不存在' }
    column.views++
    return showRecord(ask.world, column, uidOf(ask), ask.text('order').startsWith('sort desc'))
  }),
  'columnapi/column_api/get_product': about('id', (ask, column) => {
    if (column.type === ColumnKind.chapters) return { info: '单品不存在' }
    column.views++
    return showRecord(ask.world, column, uidOf(ask))
  }),
  'columnapi/column_api/is_sets': isSet,
  'columnapi/column_api/productinfo': chapter,
  'columnapi/column_api/get_content': olderChapter,
  'columnapi/column_api/get_column_catalog': catalog,

  'columnapi/column_api/product_reply_list': (ask) => {
    const { world, viewer, number } = ask
    const all = chapterComments(world, number('tid'))
    const rows = number('size') || all.length
    return new Reply({
      code: 200,
      msg: 'ok',
      count: all.length,
      data: pageOf(all, ask, rows).map(({ id, uid, comment, time, likes }) => {
        const { nickname, avatar, icon, is_red, ip_home } =
          world.members.find(({ user }) => user.uid === uid)?.user ?? {}
        const liked = world.likes.has(viewer?.user.uid, `chapter-${id}`)
        return {
          ...{ id, uid, comment, nickname, avatar, icon, is_red },
          user_home: ip_home,
          add_time: Math.floor(time / 1000),
          zan: flag(liked),
          is_zan: likes + flag(liked),
        }
      }),
    })
  },
  'columnapi/column_api/zan': signedIn(({ world, viewer, text }) => {
    world.likes.toggle(viewer.user.uid, `chapter-${text('pid')}`)
    return fine('ok')
  }),
  'columnapi/column_api/user_comment_product': signedIn((ask) => {
    const { world, viewer, text, number } = ask
    const bad = audit(ask, text('comment'))
    if (bad) return bad
    const id = now(world)
    const { uid } = viewer.user
    chapterComments(world, number('tid')).unshift({ id, uid, comment: text('comment'), time: id, likes: 0 })
    return { info: '发表成功' }
  }),

  'columnapi/column_api/docollect': collect(true),
  'columnapi/column_api/delcollect': collect(false),
  'columnapi/column_api/get_collect_list': signedIn((ask) => {
    const { world, viewer, text } = ask
    const own = world.favourites.of(viewer.user.uid).flatMap((id) => findColumn(world, id) ?? [])
    return own
      .filter(({ type }) => flag(type) === Number(text('is_column')))
      .map((column) => ({
        id: column.id,
        product: { ...card(ask, column), is_buy: flag(hasColumn(world, viewer.user.uid, column)) },
      }))
  }),
  'columnapi/column_api/get_my_buy': (ask) => {
    const { world, text, number } = ask
    const uid = uidOf(ask)
    const kinds: Record<string, ColumnKind> = {
      text: ColumnKind.article,
      audio: ColumnKind.audio,
      video: ColumnKind.video,
    }
    const kind = kinds[text('type')]
    const own = world.bought.of(uid).flatMap((id) => findColumn(world, id) ?? [])
    const lastRead = ({ id }: StoredColumn) => world.columnReads.get(`${uid}-${id}`) ?? 0
    if (text('order') === 'read_time desc') own.sort((one, other) => lastRead(other) - lastRead(one))
    return own
      .filter(({ type }) => (number('is_column') ? !type : kind === undefined || type === kind))
      .filter(({ name }) => name.includes(text('keyword')))
      .map((column) => ({ id: column.id, product: card(ask, column) }))
  },
  'columnapi/column_api/buy_free': (ask) => {
    const column = findColumn(ask.world, ask.text('id'))
    const uid = uidOf(ask)
    if (!column || uid === undefined) return sorry('请先登录')
    if (column.price) return sorry('该专栏需要付费')
    openColumn(ask.world, uid, column)
    return fine('订阅成功')
  },
}
