import { defineStore } from 'pinia'
import { markRaw } from 'vue'
import type { Waiting } from '@/types/composer'
import { readStored } from '@/util/storage'
import { until } from '@/util/until'

/** What somebody has filled in, and how it began. */
export interface Kept {
  record: Record<string, unknown>
  blank: Record<string, unknown>
  /** it isn't written down in the phone's storage */
  isSecret?: boolean
}

/**
 * What must exist once in the whole running app. Natively rendered screens are bundles of their own, with
 * module variables of their own; stores are shared.
 */
export const useRunStore = defineStore('run', {
  state: () => ({
    /** the launch is over: screens may load; wait for it with `onLaunched` */
    launched: false,
    /** answers on their way, by question; `askTogether` keeps them */
    underWay: markRaw(new Map<string, Promise<unknown>>()),
    /** a newer version that can wait was offered, which happens once */
    updateOffered: false,
    /** the sign-in screen is about to open */
    askingToSignIn: false,
    /** the messages tab carries a red dot */
    redDot: false,
    /** timer of the like animation that runs */
    likeAnimation: 0,
    /** what members have filled in and not sent yet; `composables/unsent` keeps it */
    unsent: (readStored('unsent') ?? {}) as Record<string, Kept>,
    /** what is being written in the open composers, the latest last */
    composing: [] as Waiting[],
    /** the way to the composer that was opened last */
    composer: '',
  }),
})

/** What is being written in the composer that was opened last. */
export const inHand = () => useRunStore().composing.slice(-1)[0] as Waiting | undefined

/** Resolves once the stored sign-in is restored and the configuration is there: screens load after it. */
export const onLaunched = () => until(() => useRunStore().launched)

/** Another user gets another answer. */
const keyOf = (question: string) => `${question} ${readStored('token')}`

/** The answer to a question that somebody has asked by `askTogether`, while it is on its way. */
export const onItsWay = <T = unknown>(question: string) =>
  useRunStore().underWay.get(keyOf(question)) as Promise<T> | undefined

/** Others find this answer with `onItsWay` until it is there, or until a later one takes its place. */
export function shareAnswer<T>(question: string, asked: Promise<T>): Promise<T> {
  const { underWay } = useRunStore()
  const key = keyOf(question)
  const answer = asked.finally(() => underWay.get(key) === answer && underWay.delete(key))
  underWay.set(key, answer)
  return answer
}

/** Who asks the same as somebody else, while the answer is on its way, waits for that one. */
export const askTogether = <T>(question: string, ask: () => Promise<T>) =>
  onItsWay<T>(question) ?? shareAnswer(question, ask())
