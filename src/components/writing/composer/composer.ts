import { onLoad, onShow, onUnload } from '@dcloudio/uni-app'
import { computed, reactive } from 'vue'
import { choosesDepartments } from '@/components/people/choosing/choice'
import { takesAnonymous } from '@/components/writing/filing/classes'
import { begunAs, sent } from '@/composables/unsent'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import { judgeLoginRedirect } from '@/store/redirect'
import { onLaunched, useRunStore } from '@/store/run'
import type { Composition, Waiting } from '@/types/composer'
import type { Post } from '@/types/post'
import { payload, Refused } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { pass, take } from '@/util/hand-over'
import { getThreadInfo } from '@/util/http/posts'
import { getCurrentPageUrlWithArgs, routerTo } from '@/util/navigation'
import { blankComposition } from './blank'
import { catchUp, compositionOf } from './composition'
import { useFinishing } from './finishing'
import { useGranted } from './granted'
import type { Kind } from '@/util/composer-kinds'
import { allowedSettings, noSettings, readers } from './rights'
import { answered } from './sending'
import { recall } from './steps'
import { nameOf, takeUp } from './waiting'

type Query = Record<string, string | undefined>

/**
 * A post, short post or video while it is written: it opens new, from a draft or from what was published, and is sent,
 * kept or given up. `settle` has the editor tell its latest text, and resolves with what is wrong with it, if anything.
 */
export function useComposer(kind: Kind, plain: boolean, settle: () => Promise<string>) {
  const store = useStore()
  const init = useInitStore()
  const run = useRunStore()
  const composer = reactive({ written: blankComposition(kind), isReady: false })
  const inOrganisation = computed(() => init.getHaveEmpower('company_weixin'))

  let name = nameOf(kind, {})
  let waiting: Waiting = { written: composer.written }
  const { mark, ...finishing } = useFinishing(kind, {
    written: () => (composer.isReady ? composer.written : undefined),
    waiting: () => waiting,
    inOrganisation: () => inOrganisation.value,
    settle,
    caughtUp,
    end: () => sent(...name),
  })

  const { rights, maySpeak, askRights } = useGranted(kind)
  const allowed = computed(() => {
    const all = allowedSettings(init.config, rights.value, composer.written.forum)
    const { only } = kind.settings ?? {}
    return only ? { ...noSettings, [only]: all[only] } : all
  })

  function read(post: Post, how: 'edit' | 'draft') {
    const { com_thread_pay_score_name = '', token_name = '' } = init.config
    const units = ['元', com_thread_pay_score_name, token_name]
    return compositionOf(post, how, { inOrganisation: inOrganisation.value, units })
  }

  /** What is written, with what moderators have done to its post since. */
  async function caughtUp(written: Composition) {
    const began = begunAs<Waiting>(...name)?.written
    if (!written.edits || !began) return written
    const post = payload(await getThreadInfo(written.edits.id))
    if (!post?.id) throw new Refused('该帖子已被删除')
    return catchUp(written, began, read(post, 'edit'))
  }

  /** The forum and the topic for which the composer was opened, if for any. */
  function takePlace({ isAnonymousClassify = '', noneSectionCondition = '' }: Query) {
    const { fid, ...chosen } = store.selectedForum
    const anonymous = chosen.anonymous || isOn(isAnonymousClassify) || isOn(noneSectionCondition)
    store.updateSelectedForum()
    const topic = take('selectedTopic')
    return { ...(fid && { forum: { ...chosen, fid, anonymous } }), ...(topic && kind.topics && { topic }) }
  }

  /** What was published or given up in another composer has ended here, too. */
  function show() {
    const { written, text } = waiting
    composer.written = written
    written.content = text ?? written.content
    waiting.text = undefined
  }
  onShow(() => composer.isReady && show())

  function open(query: Query) {
    const { edit, draft, qid } = query
    const how = edit ? 'edit' : isOn(draft ?? '') ? 'draft' : undefined
    const post = (how && store.reEditMyPost) || undefined
    const place = takePlace(query)
    const isNew = !how && !qid
    name = nameOf(kind, query)
    waiting = takeUp(
      kind,
      query,
      isNew ? { ...blankComposition(kind), ...place } : post && how && read(post, how),
    )
    // What was begun before goes where its composer was opened for this time.
    if (isNew) Object.assign(waiting.written, place)
    show()
    mark.value = draft || (waiting.written.draftId ? 2 : 0)
    run.composing.push(waiting)
    run.composer = address
  }

  /** Neither drafts nor all openers tell whether a forum takes anonymous posts, where not every one does. */
  async function learnAnonymity() {
    const { forum } = composer.written
    if (!forum.fid || forum.anonymous || Number(init.config.only_nameless_send) !== 1) return
    await store.getAllSectionList()
    if (await takesAnonymous(forum, store.sectionList)) forum.anonymous = true
  }

  const address = getCurrentPageUrlWithArgs()
  let isClosed = false
  onLoad(async (query = {}) => {
    await onLaunched()
    if (!judgeLoginRedirect()) return
    await answered(kind)
    if (isClosed) return
    open(query)
    composer.isReady = true
    // Without its answers the composer offers less, and the request layer says what to say.
    await Promise.allSettled([
      askRights(),
      init.updateInitConfig(),
      learnAnonymity(),
      query.edit ? undefined : recall(composer.written, query.qid),
    ])
  })

  onUnload(() => {
    isClosed = true
    run.composing = run.composing.filter((_, place) => place !== run.composing.lastIndexOf(waiting))
  })

  /** Its price is known already: it was published or kept before, or the price was set before. */
  const isStored = ({ edits, draftId, paid } = composer.written) =>
    !!edits || !!draftId || paid.payType !== ''

  function openSettings() {
    const { written } = composer
    if (!kind.settings) return
    const { opens, url, plainUrl, paid } = kind.settings
    pass(opens, {
      ...allowed.value,
      editorShow: !!written.edits,
      is_show_dep: choosesDepartments(),
      Accesspermissions: readers(written.forum),
      isEdit: isStored(),
      at_friend_all: isOn(rights.value.at_friend_all),
      tipType: paid,
    })
    routerTo({ url: (plain && plainUrl) || url })
  }

  return { composer, rights, maySpeak, allowed, ...finishing, openSettings }
}
