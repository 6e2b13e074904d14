import { onLoad, onShow, onUnload } from '@dcloudio/uni-app'
import { computed, reactive, ref, watch } from 'vue'
import { useLeave } from '@/composables/leave'
import { sent, unsent } from '@/composables/unsent'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { onLaunched } from '@/store/run'
import type { Composition, PublishingRights, SentPost } from '@/types/composer'
import type { Id } from '@/types/common'
import { systemName } from '@/util/device'
import { payload } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { pass, take } from '@/util/hand-over'
import { getUserComSitePower } from '@/util/http/publishing'
import { historyBack, openInPlace, route } from '@/util/navigation'
import { forget, read, write } from '@/util/storage'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import {
  aroundOf,
  blankComposition,
  compositionOf,
  hasContent,
  paySetOf,
  postOf,
  type Around,
} from './composition'
import { useForumSlot } from './forum-slot'
import type { Kind } from './kinds'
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

  const rights = ref<PublishingRights>({})
  /** who may speak is told with the rights to write posts, whatever is written */
  const maySpeak = ref(false)
  async function askRights() {
    const rightsTo = async (t_type: Kind['t_type']) => payload(await getUserComSitePower({ t_type }))
    const posts = kind.voice && rightsTo(1)
    rights.value = kind.t_type === 1 && posts ? await posts : await rightsTo(kind.t_type)
    maySpeak.value = !!posts && isOn((await posts).set_send_voice)
  }
  const allowed = computed(() => allowedSettings(init.config, rights.value, forum.value))

  // Opening

  let about: (Id | undefined)[] = []
  let waiting: Waiting = {}
  /** the first publishing of a reopened draft says so */
  let mark: Id = 0

  function open(query: Record<string, string | undefined>) {
    const how = query.edit ? 'edit' : isOn(query.draft ?? '') ? 'draft' : undefined
    const post = (how && store.reEditMyPost) || undefined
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
    if (!beside) return followQuery(query)
    choose(beside.forum)
    store.updateShareGoodsList(beside.goods)
    store.updateShareGoodsListBook(beside.columns)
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
    forget(...priceKeys)
    await onLaunched()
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

  const snapshot = () => JSON.stringify([composer.written, around()])
  /** as it was last kept; an emptied title is no change */
  let kept: string | undefined
  const isKept = () => {
    if (!kept) return false
    const [{ title }] = JSON.parse(kept) as [Composition]
    const { written } = composer
    return kept === JSON.stringify([{ ...written, title: written.title || title }, around()])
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
      Number(post.draft) === 1 ? wasKept() : wasPublished(post, info, reviewed),
  })

  async function wasKept() {
    store.clearShareGoodsList()
    kept = snapshot()
    await wait(400)
    msg('保存草稿成功', 1000, false, 'success')
  }

  async function wasPublished({ fid }: SentPost, info: string, reviewed: boolean) {
    isOver = true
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
    if (isOver || sending.isSending.value) return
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

  /** Whether the writer has to say what becomes of it. */
  const asksToKeep = async () => {
    if (isOver || composer.written.edits) return false
    await settle()
    return hasContent(composer.written, around()) && !isKept()
  }

  function giveUp() {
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

  const isStored = () => !!composer.written.edits || !!composer.written.draftId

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
