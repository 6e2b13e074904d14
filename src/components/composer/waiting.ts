import { onShow } from '@dcloudio/uni-app'
import { watch } from 'vue'
import { sent, unsent } from '@/composables/unsent'
import { useStore } from '@/store'
import type { About, Composition } from '@/types/composer'
import type { Post } from '@/types/post'
import type { Around } from './composition'
import type { Kind } from './kinds'

/** What waits for its writer when a composer closes by itself. */
export interface Waiting {
  written?: Composition
  /** its text, from the moment the full-screen editor has it until the composer takes it back */
  text?: string
  /** only where a sign-in came between */
  around?: Around
}
export const waitingFor = (about: About) => unsent<Waiting>(() => ({}), ...about)

/** Keeps what is being written for its writer, and finds it again. */
export function useWaiting({ draft: kind }: Kind, around: () => Around) {
  const store = useStore()
  let about: About = []
  let waiting: Waiting = {}
  let interrupted: { about?: About } = {}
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
     * What waits about a draft or a post that is edited; without one, what a sign-in has interrupted comes first. Where
     * nothing waits, something begins.
     */
    find(begin: () => Composition, how?: 'edit' | 'draft', post?: Post) {
      interrupted = unsent(() => ({}), 'composer', kind, 'interrupted')
      about = (!post && interrupted.about) || ['composer', kind, how, post?.id]
      if (!post) interrupted.about = undefined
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
    /** The composer closes: what is done need not wait, and a change of a post waits for a sign-in alone. */
    close(isDone: boolean) {
      const isElsewhere = waiting.text !== undefined
      if (isCutOff && (isElsewhere || !isDone)) {
        waiting.around = lastAround
        interrupted.about = about
      } else if (isDone || waiting.written?.edits || JSON.stringify(waiting.written) === untouched)
        sent(...about)
    },
  }
}
