import { onLoad, onShow, onUnload } from '@dcloudio/uni-app'
import { computed, reactive } from 'vue'
import { choosesDepartments } from '@/components/people/choosing/choice'
import { takesAnonymous } from '@/components/writing/filing/classes'
import { useLeave } from '@/composables/leave'
import { useTask } from '@/composables/task'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import { judgeLoginRedirect } from '@/store/redirect'
import { onLaunched, useRunStore } from '@/store/run'
import { isRefused, payload, Refused } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { passRecord, takeRecord } from '@/util/hand-over'
import { getDraftDetail, getThreadInfo } from '@/util/http/posts'
import { getCurrentPageUrlWithArgs, routerTo } from '@/util/navigation'
import { msg } from '@/util/toast'
import { blankComposition } from './blank'
import { compositionOf, siteTerms } from './composition'
import { useFinishing } from './finishing'
import { useGranted } from './granted'
import type { Kind } from '@/util/composer-kinds'
import { allowedSettings, noSettings, readers } from './rights'
import { answered } from './sending'
import { recall } from './steps'
import { takeUp, type ComposerState } from './waiting'

type Query = Record<string, string | undefined>

/**
 * A post, short post or video while it is written: it opens new, from a draft or from what was published, and is sent,
 * kept or given up. `settle` has the editor tell its latest text, and resolves with what is wrong with it, if anything.
 */
export function useComposer(kind: Kind, plain: boolean, settle: () => Promise<string>) {
  const store = useStore()
  const init = useInitStore()
  const run = useRunStore()
  const written = blankComposition(kind)
  const composer = reactive<ComposerState>({ isReady: false, written, waiting: { written }, mark: 0 })
  const finishing = useFinishing(kind, composer, settle)
  const { rights, maySpeak, askRights } = useGranted(kind)

  const address = getCurrentPageUrlWithArgs()
  let isClosed = false
  const opening = useTask()
  const leave = useLeave()
  onLoad(async (query = {}) => {
    await onLaunched()
    if (!judgeLoginRedirect()) return
    const before = answered(kind)
    if (before) msg('上一篇还在发布，请稍候', 4000)
    await before
    await opening.run(async () => {
      if (before && !isClosed) await readAgain(query)
      if (!isClosed) open(query)
    })
    if (!composer.isReady) return void leave()
    // Without its answers the composer offers less, and the request layer says what to say.
    await Promise.allSettled([
      askRights(),
      init.updateInitConfig(),
      learnAnonymity(),
      query.edit ? undefined : recall(composer.written, query.qid),
    ])
  })

  /** What was handed over was read before that answer: published again, it would take back what has just gone out. */
  async function readAgain({ edit, draft }: Query) {
    const { id } = ((edit || draft) && store.reEditMyPost) || {}
    if (!id) return
    const answer = await (edit ? getThreadInfo(id) : getDraftDetail({ id, type: kind.draft }))
    // Published by now, it is no draft any more, and its writer has just been told.
    if (draft && isRefused(answer.data)) throw new Refused()
    store.setReEditMyPost(payload(answer) ?? '')
  }

  function open(query: Query) {
    const { edit, draft, qid } = query
    const how = edit ? 'edit' : isOn(draft ?? '') ? 'draft' : undefined
    const post = (how && store.reEditMyPost) || undefined
    const place = takePlace(query)
    const isNew = !how && !qid
    composer.waiting = takeUp(
      kind,
      query,
      isNew ? { ...blankComposition(kind), ...place } : post && how && compositionOf(post, how, siteTerms()),
    )
    show()
    // What was begun before goes where its composer was opened for this time.
    if (isNew) Object.assign(composer.written, place)
    composer.mark = draft || (composer.written.draftId ? 2 : 0)
    run.composing.push(composer.waiting)
    run.composer = address
    composer.isReady = true
  }

  /** The forum and the topic for which the composer was opened, if for any. */
  function takePlace({ isAnonymousClassify = '', noneSectionCondition = '' }: Query) {
    const { fid, ...chosen } = store.selectedForum
    const anonymous = chosen.anonymous || isOn(isAnonymousClassify) || isOn(noneSectionCondition)
    store.updateSelectedForum()
    const topic = takeRecord('selectedTopic')
    return { ...(fid && { forum: { ...chosen, fid, anonymous } }), ...(topic && kind.topics && { topic }) }
  }

  /** Neither drafts nor all openers tell whether a forum takes anonymous posts, where not every one does. */
  async function learnAnonymity() {
    const { forum } = composer.written
    if (!forum.fid || forum.anonymous || Number(init.config.only_nameless_send) !== 1) return
    await store.getAllSectionList()
    if (await takesAnonymous(forum, store.sectionList)) forum.anonymous = true
  }

  /** Shows what waits now: another composer may have published or dropped the text that was here. */
  function show() {
    const { written, text } = composer.waiting
    composer.written = written
    written.content = text ?? written.content
    composer.waiting.text = undefined
  }
  onShow(async () => {
    if (!composer.isReady) return
    show()
    await finishing.waitForOthers()
    if (!isClosed) show()
  })

  onUnload(() => {
    isClosed = true
    run.composing = run.composing.filter((_, place) => place !== run.composing.lastIndexOf(composer.waiting))
  })

  const allowed = computed(() => {
    const all = allowedSettings(init.config, rights.value, composer.written.forum)
    const { only } = kind.settings ?? {}
    return only ? { ...noSettings, [only]: all[only] } : all
  })

  function openSettings() {
    const { edits, draftId, forum } = composer.written
    if (!kind.settings) return
    const { opens, url, plainUrl, paid } = kind.settings
    passRecord(opens, {
      ...allowed.value,
      editorShow: !!edits,
      is_show_dep: choosesDepartments(),
      Accesspermissions: readers(forum),
      // Its price is known already, also that it has none.
      isEdit: !!edits || !!draftId,
      at_friend_all: isOn(rights.value.at_friend_all),
      tipType: paid,
    })
    routerTo({ url: (plain && plainUrl) || url })
  }

  return { composer, rights, maySpeak, allowed, ...finishing, openSettings }
}
