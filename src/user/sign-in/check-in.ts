import { reactive } from 'vue'
import { useFirstLoad } from '@/composables/first-load'
import { useTask } from '@/composables/task'
import { useStore } from '@/store'
import { ofThisUser } from '@/store/this-user'
import type { CheckIn, Level, PointKind } from '@/types/task'
import { siteDay } from '@/util/clock'
import { answerText, busyNetwork, listOf, payload } from '@/util/envelope'
import { isOn } from '@/util/flag'
import type { Answer } from '@/util/http/interface'
import { jftype, signnow, userGrade, weekSign } from '@/util/http/tasks'
import cache from '@/util/storage-cache'
import { msg } from '@/util/toast'

/** A day of the week, from 1 to 7. */
interface Day {
  /** 0 without a check-in */
  issign: number | string
  day: number
}

/** How much of the way to the next level is done, in percent. */
export function levelProgress({ diff, next }: Pick<Level, 'diff' | 'next'>, experience: number) {
  if (Number(next) > 0) return Math.min(100, Math.floor((experience / next) * 100))
  return Number(diff) ? 0 : 100
}

/** Checks the user in, and knows what that brings: the week, points and level. What was known last shows at once. */
export function useCheckIn() {
  const store = useStore()
  const task = useTask()
  const state = reactive({
    week: cache.get<Day[]>('signnum') || [],
    /** days in a row */
    days: cache.get<number>('signday') || 0,
    kinds: cache.get<PointKind[]>('userjifen') || [],
    level: (cache.get<Level>('grade') || undefined) as Level | undefined,
    /** what the check-in just made has brought */
    gains: undefined as CheckIn['jifen'] | undefined,
    /** when the user checked in here: the record may tell it later */
    doneOn: '',
    /** no new record came: the one in hand may be yesterday's */
    isOld: false,
    get done(): boolean {
      return (isOn(store.userInfo.qiandao) && !state.isOld) || state.doneOn === siteDay()
    },
    get balances(): { name: string; number: unknown }[] {
      const user = store.userInfo as Record<string, unknown>
      return state.kinds
        .filter(({ status }) => isOn(status))
        .map(({ name, flag }) => ({ name, number: user[flag] ?? 0 }))
    },
  })

  /** The record that says whether today's check-in is done. */
  let record = Promise.resolve()

  const figures = useFirstLoad(async () => {
    const own = <T>(asked: Promise<Answer<T>>, keep: (data: T) => void) =>
      ofThisUser(store, asked, (answer) => {
        keep(payload(answer))
        figures.isThere = true
      })
    const before = store.userInfo
    record = store.updateUserInfo().then(() => void (state.isOld = store.userInfo === before))
    const answers = await Promise.allSettled([
      own(weekSign(), ({ sign_list = [], sign_count = 0 }) => {
        state.week = sign_list.map(({ sign }, index) => ({ issign: sign, day: index + 1 }))
        state.days = sign_count
        cache.put('signnum', state.week)
        cache.put('signday', sign_count)
      }),
      own(jftype(), (kinds) => {
        state.kinds = listOf(kinds)
        cache.put('userjifen', state.kinds)
      }),
      own(userGrade(), ({ usergrade }) => {
        state.level = usergrade
        cache.put('grade', usergrade)
      }),
      record,
    ])
    const [failure] = answers.flatMap((answer) => (answer.status === 'rejected' ? [answer.reason] : []))
    if (failure && !figures.isThere) throw failure
  })
  figures.isThere = state.week.length > 0

  const checkIn = () =>
    task.run(async () => {
      if (state.done) return
      const { data: answer } = await signnow()
      const words = answerText(answer) || busyNetwork
      const isNow = Number(answer.code) === 200
      if (!isNow) msg(words)
      // Done elsewhere, or here by a request whose answer got lost: the figures are old, too.
      if (!isNow && words !== '今日已签到') return
      state.doneOn = siteDay()
      state.gains = answer.data?.jifen?.filter(({ one }) => Number(one) !== 0).slice(0, 4)
      await figures.run()
    })

  return Object.assign(state, {
    figures,
    task,
    checkIn,
    /** Checks in unless the record, as it is now, says that it is done. */
    async checkInByItself() {
      await record
      if (store.hasLogin) await checkIn()
    },
  })
}
