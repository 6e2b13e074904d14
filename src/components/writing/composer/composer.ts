import { onHide, onLoad, onShow, onUnload } from '@dcloudio/uni-app'
import { computed, reactive, watch } from 'vue'
import { choosesDepartments } from '@/components/people/choosing/choice'
import { takesAnonymous } from '@/components/writing/filing/classes'
import { isFilledIn, sent } from '@/composables/unsent'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import { judgeLoginRedirect } from '@/store/redirect'
import { onLaunched } from '@/store/run'
import { isOn } from '@/util/flag'
import { pass, take } from '@/util/hand-over'
import { route, routerTo } from '@/util/navigation'
import { forget } from '@/util/storage'
import { blankComposition } from './blank'
import { aroundOf, compositionOf } from './composition'
import { useFinishing } from './finishing'
import { useGranted } from './granted'
import type { Kind } from '@/util/composer-kinds'
import { paySetOf } from './paid'
import { allowedSettings, noSettings, readers } from './rights'
import { answered } from './sending'
import { recall } from './steps'
import { useSurroundings } from './surroundings'
import { nameOf, purposeOf, takeUp, type Purpose, type Waiting } from './waiting'

const priceKeys = ['tip-settings', 'tip-settings-form', 'tip-settings-edit'] as const

/**
 * A post, short post or video while it is written: it opens new, from a draft or from what was published, takes
 * back what other screens changed, and is sent, kept or given up. `settle` has the editor tell its latest text, and
 * resolves with what is wrong with it, if anything.
 */
export function useComposer(kind: Kind, plain: boolean, settle: () => Promise<string>) {
  const store = useStore()
  const init = useInitStore()
  const composer = reactive({ written: blankComposition(kind), isReady: false })
  const inOrganisation = computed(() => init.getHaveEmpower('company_weixin'))

  const surroundings = useSurroundings(kind)
  const { forum, choose, around } = surroundings
  let purpose: Purpose = {}
  let name = nameOf(kind, purpose)
  let waiting: Waiting = { written: composer.written }
  const { mark, ...finishing } = useFinishing(kind, {
    written: () => (composer.isReady ? composer.written : undefined),
    waiting: () => waiting,
    surroundings,
    inOrganisation: () => inOrganisation.value,
    settle,
    end: () => sent(...name),
  })

  const { rights, maySpeak, askRights } = useGranted(kind)
  const allowed = computed(() => {
    const all = allowedSettings(init.config, rights.value, forum.value)
    const { only } = kind.settings ?? {}
    return only ? { ...noSettings, [only]: all[only] } : all
  })

  function open(query: Record<string, string | undefined>) {
    const { edit, draft } = query
    const how = edit ? 'edit' : isOn(draft ?? '') ? 'draft' : undefined
    const post = (how && store.reEditMyPost) || undefined
    // What was written before has a topic, or none.
    if (how) forget('selectedTopic')
    const { com_thread_pay_score_name = '', token_name = '' } = init.config
    const site = {
      inOrganisation: inOrganisation.value,
      units: ['元', com_thread_pay_score_name, token_name],
    }
    purpose = purposeOf(query)
    name = nameOf(kind, purpose)
    waiting = takeUp(kind, purpose, around(), how && post && compositionOf(post, how, site))
    composer.written = waiting.written
    mark.value = draft || (waiting.written.draftId ? 2 : 0)

    const beside = waiting.around ?? (post && aroundOf(post))
    // A bounty that was chosen before belongs to another question.
    surroundings.attach(beside ?? { ...around(), bounty: undefined })
    // A new text goes where its composer was opened for.
    if (beside && (how || !forum.value.fid)) choose(beside.forum)
    else if (
      forum.value.fid &&
      (isOn(query.isAnonymousClassify ?? '') || isOn(query.noneSectionCondition ?? ''))
    )
      choose({ ...forum.value, anonymous: true })
  }

  /** Neither drafts nor all openers tell whether a forum takes anonymous posts, where not every one does. */
  async function learnAnonymity() {
    const { fid, anonymous } = forum.value
    if (!fid || anonymous || Number(init.config.only_nameless_send) !== 1) return
    await store.getAllSectionList()
    const takes = await takesAnonymous(forum.value, store.sectionList)
    if (takes && forum.value.fid === fid) choose({ ...forum.value, anonymous: true })
  }

  onLoad(async (query = {}) => {
    await onLaunched()
    if (!judgeLoginRedirect()) return
    await answered(kind)
    if (isClosed) return
    forget(...priceKeys)
    open(query)
    composer.isReady = true
    takeBack()
    // Without its answers the composer offers less, and the request layer says what to say.
    await Promise.allSettled([
      askRights(),
      init.updateInitConfig(),
      learnAnonymity(),
      query.edit ? undefined : recall(composer.written, query.qid),
    ])
  })

  /** What other screens have changed meanwhile. */
  function takeBack() {
    // What was published or given up in another composer has ended here, too.
    const { written, text } = waiting
    composer.written = written
    written.content = text ?? written.content
    waiting.text = undefined
    const topic = take('selectedTopic')
    if (topic && kind.topics) written.topic = topic
  }
  onShow(() => composer.isReady && takeBack())

  // With the sign-in the store forgets what belonged to it.
  let lastAround = around()
  watch(around, (now) => {
    if (store.hasLogin) lastAround = now
  })
  function hold() {
    waiting.around = undefined
    if (isFilledIn(...name)) waiting.around = lastAround
  }
  onHide(hold)

  let isClosed = false
  onUnload(() => {
    isClosed = true
    forget(...priceKeys)
    hold()
    surroundings.detach()
  })

  /** Its price is known already: it was published or kept before, or the price was set before. */
  const isStored = ({ edits, draftId, paid } = composer.written) =>
    !!edits || !!draftId || paid.payType !== ''

  function openSettings() {
    const { written } = composer
    if (!kind.settings) return
    const { opens, url, plainUrl, paid } = kind.settings
    if (isStored()) pass('tip-settings-edit', paySetOf(written.paid))
    pass(opens, {
      ...allowed.value,
      editorShow: !!written.edits,
      is_show_dep: choosesDepartments(),
      Accesspermissions: readers(forum.value),
      isEdit: isStored(),
      at_friend_all: isOn(rights.value.at_friend_all),
      tipType: paid,
    })
    routerTo({ url: route((plain && plainUrl) || url, { ...purpose }) })
  }

  return {
    composer,
    forum,
    rights,
    maySpeak,
    allowed,
    ...finishing,
    openSettings,
    /** by this other screens find what is written */
    purpose: () => ({ ...purpose }),
  }
}
