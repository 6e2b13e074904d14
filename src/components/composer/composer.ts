import { onLoad, onShow, onUnload } from '@dcloudio/uni-app'
import { computed, reactive, watch } from 'vue'
import { countDrafts, latestDraft } from '@/components/drafts/use-drafts'
import { useLeave } from '@/composables/leave'
import { sent, unsent } from '@/composables/unsent'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { judgeLoginRedirect } from '@/store/redirect'
import { onLaunched } from '@/store/run'
import type { Composition, SentPost } from '@/types/composer'
import type { Id } from '@/types/common'
import { systemName } from '@/util/device'
import { isOn } from '@/util/flag'
import { pass, take } from '@/util/hand-over'
import { historyBack, openInPlace, route } from '@/util/navigation'
import { forget, read, write } from '@/util/storage'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import { aroundOf, blankComposition, compositionOf, hasContent, postOf, type Around } from './composition'
import { useForumSlot } from './forum-slot'
import { useGranted } from './granted'
import type { Kind } from './kinds'
import { paySetOf } from './paid'
import { allowedSettings, readers } from './rights'
import { useSending } from './sending'

/** What waits for its writer; forum and goods only where a sign-in came between. */
interface Waiting {
  written?: Composition
  around?: Around
}

const priceKeys = ['tip-settings', 'tip-settings-form', 'tip-settings-edit'] as const

/**
 * A post, short post or video while it is written: it opens new, from a draft or from what was published, takes
 * back what other screens changed, and is sent, kept or given up. `settle` has the editor tell its latest text, and
 * resolves with what is wrong with it, if anything.
 */
export function useComposer(kind: Kind, settle: () => Promise<string>) {
  const store = useStore()
  const init = useInitStore()
  const leave = useLeave()
  const { forum, choose } = useForumSlot(kind.type)

  const composer = reactive({ written: blankComposition(), isReady: false })
  const inOrganisation = computed(() => init.getHaveEmpower('company_weixin'))
  const around = (): Around => ({
    forum: forum.value,
    goods: store.shareGoodsList,
    columns: store.shareGoodsListBook,
  })

  const { rights, maySpeak, askRights } = useGranted(kind)
  const allowed = computed(() => allowedSettings(init.config, rights.value, forum.value))

  // Opening

  let about: (Id | undefined)[] = []
  let waiting: Waiting = {}
  /** the first publishing of a reopened draft says so */
  let mark: Id = 0

  function open(query: Record<string, string | undefined>) {
    const how = query.edit ? 'edit' : isOn(query.draft ?? '') ? 'draft' : undefined
    const post = (how && store.reEditMyPost) || undefined
    // What was written before has a topic, or none.
    if (how) forget('selectedTopic')
    mark = (how === 'draft' && query.draft) || 0
    about = ['composer', kind.draft, how, post?.id]
    waiting = unsent<Waiting>(() => ({}), ...about)
    const { com_thread_pay_score_name = '', token_name = '' } = init.config
    const site = {
      inOrganisation: inOrganisation.value,
      units: ['元', com_thread_pay_score_name, token_name],
    }
    waiting.written ??= how && post ? compositionOf(post, how, site) : blankComposition()
    composer.written = waiting.written
    const beside = waiting.around ?? (post && aroundOf(post))
    waiting.around = undefined
    if (beside) {
      store.updateShareGoodsList(beside.goods)
      store.updateShareGoodsListBook(beside.columns)
    }
    // A new text goes where its composer was opened for.
    if (beside && (how || !forum.value.fid)) choose(beside.forum)
    else followQuery(query)
  }

  /** How choosers that open the composer say that their forum, or its class, takes anonymous posts. */
  function followQuery({
    isAnonymousClassify,
    noneSectionCondition,
    isTrue,
  }: Record<string, string | undefined>) {
    const { fid } = forum.value
    if (!fid) return
    const known = store.sectionList
      .flatMap(({ child_list = [] }) => child_list)
      .find(({ id }) => String(id) === String(fid))
    const says = [
      isAnonymousClassify,
      noneSectionCondition,
      isOn(isTrue ?? '') ? known?.is_anonymous : undefined,
    ]
    if (says.some((flag) => isOn(flag))) choose({ ...forum.value, anonymous: true })
  }

  onLoad(async (query = {}) => {
    await onLaunched()
    if (!judgeLoginRedirect()) return
    // Screens above an earlier composer may have closed after it.
    forget(...priceKeys, kind.settings.closes, 'newPublishFullConfig')
    open(query)
    composer.isReady = true
    takeBack()
    // Without its answers the composer offers less, and the request layer says what to say.
    await Promise.allSettled([askRights(), init.updateInitConfig()])
  })

  /** What other screens have changed meanwhile. */
  function takeBack() {
    const { written } = composer
    const text = kind.rich && take('newPublishFullConfig')
    if (text) written.content = text.content
    Object.assign(written.settings, take(kind.settings.closes))
    const topic = take('selectedTopic')
    if (topic) written.topic = topic
    written.paid = read('tip-settings') ?? written.paid
  }

  /** Somebody's sign-in has run out: every screen opens anew after the next one. */
  let signedOut = false
  watch(
    () => store.hasLogin,
    (signedIn) => (signedOut ||= !signedIn),
  )
  onShow(() => {
    if (store.hasLogin) signedOut = false
    if (composer.isReady) takeBack()
  })

  // Sending

  /** what there is to keep, wherever that is */
  const snapshot = (title = composer.written.title) =>
    JSON.stringify([{ ...composer.written, title, draftId: undefined }, around()])
  /** as it was last kept; an emptied title is no change */
  let kept: string | undefined
  const isKept = () => {
    if (!kept) return false
    const [{ title }] = JSON.parse(kept) as [Composition]
    return kept === snapshot(composer.written.title || title)
  }
  let isOver = false

  const sending = useSending({
    async write(asDraft) {
      const wrong = await settle()
      if (wrong) return wrong
      if (kind.needsTitle && !composer.written.title.trim()) return '请先输入标题'
      const draft = asDraft ? 1 : mark
      const from = systemName()
      return postOf(composer.written, kind, {
        ...around(),
        inOrganisation: inOrganisation.value,
        from,
        draft,
      })
    },
    settled: () => (mark = 0),
    accepted: (post, info, reviewed) =>
      Number(post.draft) === 1 ? wasKept(post) : wasPublished(post, info, reviewed),
  })

  async function wasKept({ title }: SentPost) {
    kept = snapshot()
    const { written } = composer
    const isNew = !written.draftId
    if (isNew) countDrafts(1)
    // Kept again, it stays one draft; published, it is none any more.
    const latest = isNew && !written.edits && latestDraft(kind.draft, title).catch(() => undefined)
    await wait(400)
    msg('保存草稿成功', 1000, false, 'success')
    if (latest) written.draftId = await latest
    if (written.draftId) mark = 2
  }

  async function wasPublished({ fid }: SentPost, info: string, reviewed: boolean) {
    isOver = true
    if (composer.written.draftId) countDrafts(-1)
    store.clearShareGoodsList()
    sent(...about)
    if (reviewed) msg(info)
    else {
      await wait(1500)
      if (kind.tellsAnswer) write('postSendMessage', info)
      msg('发布成功', 1000, false, 'success')
    }
    void leave(async () => {
      const url = fid
        ? route('/packageA/forum-detail/normal', { fid })
        : route('/packageA/ucard/ucard', { forumType: kind.type })
      choose()
      if (!(await openInPlace(url))) historyBack()
    })
  }

  function publish() {
    if (isOver || !composer.isReady || sending.isSending.value) return
    void sending.send()
  }

  /** Keeps it as a draft; the composer closes afterwards if its writer wants to leave. */
  async function save(leaves = false) {
    const saved = await sending.keep()
    if (!saved || !leaves || isOver) return
    isOver = true
    void leave()
  }

  // Leaving

  /** Nobody can give up what may be published the next moment. */
  const isUnderWay = () => sending.isSending.value && !isOver

  /** Whether the writer has to say what becomes of it. */
  const asksToKeep = async () => {
    if (isOver || isUnderWay() || !composer.isReady || composer.written.edits) return false
    await settle()
    return hasContent(composer.written, around()) && !isKept()
  }

  function giveUp() {
    if (isUnderWay()) return msg('正在提交，请稍候')
    isOver = true
    historyBack()
  }

  onUnload(() => {
    forget(...priceKeys)
    const { written } = composer
    const isDone = isOver || isKept() || !hasContent(written, around())
    if (!isDone && signedOut) waiting.around = around()
    else if (isDone || written.edits) sent(...about)
    store.clearShareGoodsList()
  })

  // Other screens

  /** Its price is known already: it was published or kept before, or the price was set before. */
  const isStored = ({ edits, draftId, paid } = composer.written) =>
    !!edits || !!draftId || paid.payType !== ''

  function openSettings() {
    const { written } = composer
    if (isStored()) pass('tip-settings-edit', paySetOf(written.paid))
    pass(kind.settings.opens, {
      ...written.settings,
      ...allowed.value,
      tipSet: written.paid,
      editorShow: !!written.edits,
      is_show_dep: inOrganisation.value && isOn(store.userInfo.is_show_dep),
      Accesspermissions: readers(forum.value),
      isEdit: isStored(),
      at_friend_all: isOn(rights.value.at_friend_all),
      tipType: kind.settings.paid,
    })
    void uni.navigateTo({ url: kind.settings.url })
  }

  return {
    composer,
    forum,
    rights,
    maySpeak,
    allowed,
    inOrganisation,
    isSending: sending.isSending,
    publish,
    save,
    asksToKeep,
    giveUp,
    openSettings,
  }
}
