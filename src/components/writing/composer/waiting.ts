import { onShow } from '@dcloudio/uni-app'
import { watch } from 'vue'
import { sent, unsent } from '@/composables/unsent'
import { useStore } from '@/store/index'
import type { About, Composition, DraftKind } from '@/types/composer'
import type { Post } from '@/types/post'
import type { Around } from './composition'
import type { Kind } from '@/util/composer-kinds'

/** What waits for its writer when a composer closes by itself. */
export interface Waiting {
  written?: Composition
  /** its text, from the moment the full-screen editor has it until the composer takes it back */
  text?: string
  /** from the moment its composer closes */
  around?: Around
}
export const waitingFor = (about: About) => unsent<Waiting>(() => ({}), ...about)

/** What the next composer of a kind goes on with: a sign-in came between, or another screen. */
const handedOn = (kind: DraftKind) => unsent<{ about?: About }>(() => ({}), 'composer', kind, 'next')

/** What a composer has handed on to the screens behind it, if any, and what brings it to an end. */
export function carried({ draft: kind }: Kind) {
  const next = handedOn(kind)
  const { about } = next
  const { written, around } = about ? waitingFor(about) : {}
  return (
    about &&
    written && {
      written,
      around,
      published() {
        next.about = undefined
        sent(...about)
      },
    }
  )
}

/** Keeps what is being written for its writer, and finds it again. */
export function useWaiting({ draft: kind }: Kind, around: () => Around) {
  const store = useStore()
  let about: About = []
  let waiting: Waiting = {}
  let next: { about?: About } = {}
  let isCarried = false
  /** what was there before the writer changed anything */
  let untouched = ''

  /** The sign-in has run out: every screen opens anew after the next one, and nobody hands over a post again. */
  let isCutOff = false
  watch(
    () => store.hasLogin,
    (signedIn) => (isCutOff ||= !signedIn),
  )
  onShow(() => {
    if (store.hasLogin) isCutOff = false
  })

  // With the sign-in the store forgets what belonged to it.
  let lastAround = around()
  watch(around, (now) => {
    if (store.hasLogin) lastAround = now
  })

  return {
    /**
     * What waits about a draft or a post that is edited; without one, what was handed on comes first. Where nothing
     * waits, something begins.
     */
    find(begin: () => Composition, how?: 'edit' | 'draft', post?: Post) {
      next = handedOn(kind)
      const begun: About = ['composer', kind, undefined, undefined]
      // A new text that was kept meanwhile is that draft, and may have grown since.
      const isBegun =
        how === 'draft' && !!post && String(waitingFor(begun).written?.draftId) === String(post.id)
      const own: About = isBegun ? begun : ['composer', kind, how, post?.id]
      about = (!post && next.about) || own
      if (String(about) === String(next.about)) next.about = undefined
      waiting = waitingFor(about)
      if (!waiting.written) untouched = JSON.stringify((waiting.written = begin()))
      const { written, around: beside } = waiting
      waiting.around = undefined
      return { written, beside }
    },
    about: () => about,
    /** The text as the full-screen editor left it, if it was there. */
    takeText() {
      const { text } = waiting
      waiting.text = undefined
      return text
    },
    published: () => sent(...about),
    /** Another screen goes on with it, and may lead back here. */
    carryOn() {
      isCarried = true
      waiting.around = lastAround
      next.about = about
    },
    /**
     * The composer closes: what is done need not wait, and a change of a post waits for a sign-in alone, or until the
     * back-end has answered.
     */
    close(isDone: boolean, isUnderWay: boolean) {
      if (isCarried) return
      const isElsewhere = waiting.text !== undefined
      const isInterrupted = isCutOff && (isElsewhere || !isDone)
      const isGivenUp = !!waiting.written?.edits && !isUnderWay
      const isUntouched = JSON.stringify(waiting.written) === untouched
      if (!isInterrupted && (isDone || isGivenUp || isUntouched)) return sent(...about)
      waiting.around = lastAround
      if (isInterrupted) next.about = about
    },
  }
}
