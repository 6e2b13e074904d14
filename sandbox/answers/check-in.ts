import type { Level, PointKind, Task } from '../../src/types/task'
import { decline, signedIn, type Answers } from '../answer'
import { checkIn as checkInToday, dayOf, weekday, weekOf } from '../community/check-ins'
import { now } from '../community/clock'
import { earn, timesDone } from '../community/deeds'
import { levelOf, startOf, topLevel } from '../community/levels'
import type { Member } from '../content/members'
import { pointKinds } from '../content/points'
import { rules } from '../content/rules'
import { tasks, type StoredTask } from '../content/tasks'
import type { World } from '../world'

/** Daily tasks begin anew every day, weekly ones on Mondays, the others never. */
function periodOf(world: World, { kind }: StoredTask) {
  const today = dayOf(now(world))
  if (kind === 1) return today
  return kind === 2 ? today - weekday(today) : 0
}

const keyOf = ({ deed }: StoredTask) => (deed === 'advertisement' ? 'guankanguanggao' : `task_${deed}`)

function showTask(world: World, viewer: Member, task: StoredTask): Task {
  const { name, explain, url, adv_id, require, emoji } = task
  const count = timesDone(viewer, task.deed, periodOf(world, task))
  return {
    name,
    explain,
    url,
    adv_id,
    require,
    icon: `/api/public/frontend/icons/fluent-emoji-flat--${emoji}.png`,
    jifenflag: keyOf(task),
    [keyOf(task)]: count,
    finished: count >= require ? 1 : 0,
  }
}

/** Daily check-ins, levels and tasks, and the rules behind them. */
export const checkIn: Answers = {
  'drapi/user/qiandao': signedIn(({ world, viewer }) => {
    const brought = checkInToday(world, viewer)
    if (!brought) return decline('今日已签到')
    const { points, experience } = brought
    return {
      jifen: [
        { name: '积分', one: points },
        { name: '工分', one: 0 },
        { name: '经验', one: experience },
      ],
      scores: [
        { flag: 'integral', num: points },
        { flag: 'exp', num: experience },
      ],
    }
  }),
  'drapi/user/getsignlist': signedIn(({ world, viewer }) => weekOf(world, viewer)),
  'drapi/user/jifentype': (): PointKind[] => pointKinds.map(({ name, flag }) => ({ name, flag, status: 1 })),
  'drapi/user/usergrade': signedIn(({ viewer: { user } }) => {
    const grade = levelOf(user)
    const next = startOf(grade + 1)
    const diff = grade < topLevel ? next - Number(user.exp) : 0
    return { usergrade: { ...user.grade, grade, diff, next } satisfies Level }
  }),

  'drapi/user/renwu/leixing/*': signedIn(({ world, viewer, rest }) =>
    tasks.filter(({ kind }) => String(kind) === rest).map((task) => showTask(world, viewer, task)),
  ),
  'drapi/user/zidingyi': signedIn(({ world, viewer, text }) => {
    const task = tasks.find((known) => keyOf(known) === text('jifenflag') && known.url === text('url'))
    return task?.kind === 4 && earn(world, viewer, task.deed, text('url')) ? 20000 : 0
  }),
  'drapi/user/addwatchadvlog': signedIn(({ world, viewer }) =>
    earn(world, viewer, 'advertisement', now(world)) ? '观看成功' : decline('今天的广告已经看完了'),
  ),

  'drapi/common/renwu_nav': () =>
    ['/user/sign-in/task-center', '/packageC/points/my-points'].map((url) => ({ link: { url } })),
  'drapi/user/desc/type/*': ({ rest }) => rules[rest] ?? decline('内容不存在'),
}
