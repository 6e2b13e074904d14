import { configDeployAddress } from '@/appConstants'
import type { Task, TaskKind } from '@/types/task'
import { webAddress } from '@/util/open-link'

export const kindNames: Record<TaskKind, string> = {
  1: '每日任务',
  2: '每周任务',
  3: '新手任务',
  4: '进阶任务',
}

/** Two screens list the same tasks by rules of their own. */
export interface TaskRules {
  /** the tabs, in their order */
  kinds: TaskKind[]
  goneWhenEmpty: TaskKind[]
  /** somebody whose sign-up time nobody knows counts as new */
  unknownIsNew: boolean
  /** advertisements are played in place; otherwise they are rows like all others */
  playsAds: boolean
  isDone(task: Task, kind: TaskKind): boolean
}

/** How often the user has done a task. */
export const countOf = (task: Task) => parseInt(String(task[task.jifenflag])) || 0

const isReached = (task: Task) => countOf(task) >= parseInt(String(task.require))

export const checkInRules: TaskRules = {
  kinds: [1, 2, 3, 4],
  goneWhenEmpty: [2, 4],
  unknownIsNew: false,
  playsAds: true,
  isDone: isReached,
}

export const centreRules: TaskRules = {
  kinds: [3, 1, 2, 4],
  goneWhenEmpty: [4],
  unknownIsNew: true,
  playsAds: false,
  isDone(task, kind) {
    if (kind === 3) return countOf(task) > 0
    return kind === 4 ? Number(task.finished) === 1 : isReached(task)
  },
}

/** Somebody counts as new for fifteen whole days; `signedUp` is in seconds since the epoch. */
export const isNew = (signedUp: number | undefined, { unknownIsNew }: TaskRules, now = Date.now()) =>
  signedUp ? Math.floor((now / 1000 - signedUp) / 86400) <= 15 : unknownIsNew

export const isAd = ({ jifenflag }: Task) => jifenflag === 'guankanguanggao'

/** Where advertisements are played in place, they are listed only if this device can. */
export const isListed = (task: Task, { playsAds }: TaskRules, canPlay: boolean) =>
  !playsAds || (isAd(task) ? canPlay : task.jifenflag !== 'REWARD_VIDEO_1')

/** Where a task is done, without the label before it. */
export const placeOf = ({ url = '' }: Task) => url.slice(url.lastIndexOf('|') + 1)

/** What a web view can show of a place: a screen of the app as the web front end's page. Nothing for other addresses. */
export const pageOf = (place: string) =>
  /^\/(?!\/)/.test(place) ? configDeployAddress + place.slice(1) : webAddress(place)
