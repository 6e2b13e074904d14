import { computed, onScopeDispose, reactive, ref } from 'vue'
import { configDeployAddress } from '@/appConstants'
import { useLeave } from '@/composables/leave'
import { shareBy, ShareType } from '@/composables/share'
import { useTask } from '@/composables/task'
import { useStore } from '@/store'
import { judgeLoginRedirect } from '@/store/redirect'
import { ColumnKind, type CatalogEntry, type Chapter, type ColumnRecord } from '@/types/column'
import type { Id } from '@/types/common'
import { chaptersOf } from '@/util/column'
import { busyNetwork, isRefused, isWhole, payload, refusal, Refused, rowsIn } from '@/util/envelope'
import { emitEvent, useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import {
  buyColumn,
  collectColumn,
  getCatalog,
  getColumn,
  getSingle,
  hasSubscribed,
  takeFreeColumn,
} from '@/util/http/columns'
import { postShareCount } from '@/util/http/system'
import { route, routerTo } from '@/util/navigation'
import { passSecondTap } from '@/util/time'
import { msg } from '@/util/toast'
import { useMembership } from './membership'

interface Known {
  record?: ColumnRecord
  subscribed: boolean
  /** of its chapters, for screens that show their pictures */
  catalog?: CatalogEntry[]
  /** screens that show it */
  readers: number
}
/** A column is the same on all screens that have it open: what is bought on one is open on those below. */
const known = reactive(new Map<string, Known>())

/** Columns were taken off the shelf: screens that have them open offer it again. */
export function unshelved(columns: { id: Id }[]) {
  for (const { id } of columns) {
    const record = known.get(String(id))?.record
    if (record) record.is_book_shelf = 0
  }
}

const screens: Partial<Record<ColumnKind, string>> = {
  [ColumnKind.article]: '/packageC/columnsRead/readArticle',
  [ColumnKind.audio]: '/packageC/columnsRead/readAudio',
  [ColumnKind.video]: '/packageC/columnsRead/readVideo',
}

/** The column that a screen is about, and what this reader can do with it. */
export function useColumn() {
  const id = ref('')
  const own = computed(() => known.get(id.value))
  const record = computed(() => own.value?.record)
  const chapters = computed(() => chaptersOf(record.value?.list, own.value?.catalog))
  const isSingle = computed(() => !!Number(record.value?.type ?? 0))

  const ask = async () => isOn(payload(await hasSubscribed(id.value)).is_set ?? 0)
  const recordOf = async (get: typeof getColumn, column: Id) => {
    const found = payload(await get(column))
    // In place of what is gone come words alone.
    if (!found.id) throw new Refused(refusal({ data: found }).info || '内容不存在')
    return found
  }
  /** Links don't always say what they lead to: without a kind it is a column with chapters, or else a single item. */
  const find = (column: Id, kind?: string) =>
    kind === undefined
      ? recordOf(getColumn, column).catch((failure: Error) => {
          if (failure.message === busyNetwork) throw failure
          return recordOf(getSingle, column)
        })
      : recordOf(Number(kind) === ColumnKind.chapters ? getColumn : getSingle, column)

  async function open(column: Id, kind?: string) {
    if (!id.value) {
      id.value = String(column)
      const shared = known.get(id.value) ?? { subscribed: false, readers: 0 }
      known.set(id.value, { ...shared, readers: shared.readers + 1 })
    }
    // The record tells it, too: no column stays closed because one of two answers got lost.
    const [found, asked] = await Promise.all([find(column, kind), ask().catch(() => undefined)])
    if (own.value) Object.assign(own.value, { record: found, subscribed: asked ?? isOn(found.is_set ?? 0) })
  }
  /** Screens that show the chapters' pictures and views ask for them as well; without an answer they do without. */
  async function illustrate(column: Id) {
    const answer = await getCatalog(column)
    if (own.value && isWhole(answer)) own.value.catalog = rowsIn(answer)
  }
  onScopeDispose(() => {
    if (own.value && !--own.value.readers) known.delete(id.value)
  })
  async function askAgain() {
    const asked = id.value ? await ask().catch(() => undefined) : undefined
    if (own.value && asked !== undefined) own.value.subscribed = asked
  }
  useEvent('orderChanged', askAgain)

  const { isMember } = useMembership()
  const task = useTask()
  const leave = useLeave()
  /** What costs nothing opens at once. */
  async function take() {
    payload(await takeFreeColumn(id.value))
    if (own.value) own.value.subscribed = true
    void useStore().getGoodsNum()
    emitEvent('ownColumnsChanged')
  }
  /** Visitors on iPhones may buy without an account. */
  const subscribe = (asVisitor = false) =>
    (asVisitor || judgeLoginRedirect()) &&
    task.run(async () => {
      const column = record.value
      if (!column || !own.value) return
      if (isOn(column.is_member_goods ?? 0) && !isMember.value)
        return routerTo({ url: '/packageB/member/member-center' })
      if (isOn(column.is_free ?? 0)) {
        await take()
        return msg('订阅成功')
      }
      const answer = await buyColumn(id.value, asVisitor)
      // It may have been bought on another phone since.
      if (isRefused(answer)) await askAgain()
      const { cartId: ids } = payload(answer)
      const url = route('/packageC/columnsOrder/createOrder', {
        ...{ ids, productid: id.value, cashtype: column.cash_type },
        opentype: column.type ?? ColumnKind.chapters,
      })
      await leave(() => routerTo({ url }), 0)
    }, '')

  const collecting = useTask()
  const collect = () =>
    judgeLoginRedirect() &&
    collecting.run(async () => {
      const column = record.value
      if (!column) return
      const on = !isOn(column.is_collect ?? 0)
      payload(await collectColumn(id.value, on, column.type ?? ColumnKind.chapters))
      column.is_collect = on ? 1 : 0
      emitEvent('ownColumnsChanged')
      msg(on ? '收藏成功' : '取消收藏成功')
      await passSecondTap()
    }, '')

  async function offer(why = '') {
    const { confirm } = await uni.showModal({
      title: '推荐订阅',
      content: `${why}本期不支持试读，订阅后可以阅览`,
      confirmText: '立即订阅',
    })
    if (confirm) await subscribe()
  }

  async function share(type = ShareType.chat) {
    if (!record.value) return
    const { name, type: kind, author } = record.value
    const { shareCode: code, platform } = useStore()
    const path = 'packageC/columnsDetails/columnsDetails'
    const link = configDeployAddress + route(path, { id: id.value, type: kind, code })
    if (await shareBy(type, { title: name, desc: name, imgUrl: author?.avatar ?? '', link }))
      void postShareCount({ platform }).catch(() => undefined)
  }

  return reactive({
    id,
    record,
    chapters,
    isSingle,
    isMember,
    subscribed: computed(() => !!own.value?.subscribed),
    task,
    open,
    illustrate,
    take: () => task.run(take, ''),
    subscribe,
    collect,
    share,
    /** Opens a chapter that may be read; offers to subscribe to the others. */
    read({ id: chapter, type, trial, place: num }: Chapter, which?: string) {
      const isBuy = own.value?.subscribed ? 1 : 0
      if (!isBuy && !trial) return void offer(which)
      const path = screens[type]
      const access = isBuy ? { isBuy, num } : { isBuy, isRead: 1, num }
      if (path) routerTo({ url: route(path, { gid: id.value, id: chapter, ...access }) })
    },
    /** A single item is read as a whole. */
    readWhole: () =>
      routerTo({ url: route('/packageC/columnsRead/readSingle', { id: id.value, gid: id.value }) }),
  })
}
