import { openForum, openIntroduction } from '@/components/community/post-list-item/open-post'
import { useLeave } from '@/composables/leave'
import { useTask } from '@/composables/task'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import type { Envelope, Id } from '@/types/common'
import type { Forum, JoinOutcome } from '@/types/forum'
import { answerText, busyNetwork, isRefused, payload, recordOf, refusal, Refused } from '@/util/envelope'
import { emitEvent, useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { normalizeForum } from '@/util/forum'
import { forgetForum } from '@/util/http/clear-cache'
import { getBlockPower, getForumDetail, joinExitForum } from '@/util/http/forums'
import { passSecondTap } from '@/util/time'
import { msg } from '@/util/toast'

/** What a forum wants from who joins it. */
export interface Application {
  joinData: Partial<Forum> & { fid: Id }
  /** a hint for the reason */
  placeholder?: string
}

/** Shows with these forums what the user joins and leaves, here or on other screens. */
export function useJoined(forums: () => Forum[]) {
  useEvent('forumJoined', ({ id, is_member }) => {
    for (const forum of forums()) if (String(forum.id) === String(id)) forum.is_member = is_member
  })
}

/** A forum by its id; its home is kept for a while. */
export async function loadForum(fid: Id): Promise<Forum> {
  const forum = recordOf(payload(await getForumDetail(fid, { kept: true })).forum)
  if (!forum) throw new Refused(busyNetwork)
  return normalizeForum(forum)
}

/** The same as it stands now. */
function forumAnew(fid: Id) {
  forgetForum(fid)
  return loadForum(fid)
}

/**
 * Makes the user a member of a forum, or no longer. The back-end turns round what it knows, which may be newer than
 * what a screen shows: so it is `asked` first, and who has joined or left already isn't turned back.
 */
export async function joinOrLeave(fid: Id, joins: boolean, asked = forumAnew(fid)): Promise<JoinOutcome> {
  const { is_member, pay_forum_open } = await asked
  // What was paid for isn't given up by a tap.
  if (!joins && isOn(pay_forum_open)) throw new Refused('付费加入的版块不能退出')
  const isDone = isOn(is_member) === joins
  const outcome = isDone ? { info: '已加入' } : payload(await joinExitForum(fid))
  if (String(outcome.audit) !== '0') emitEvent('forumJoined', { id: fid, is_member: joins ? 1 : 0 })
  return outcome
}

type Apply = (application: Application) => unknown

/** Says why a forum stays closed, unless somebody has to sign in: the way there opens by itself. */
export const explain = (answer: Partial<Envelope>) =>
  refusal(answer).need_login === 1 || uni.showModal({ content: answerText(answer), showCancel: false })

/**
 * Opens forums, joins and leaves them. `forum-door` shows the application that some of them want. Native screens can't:
 * without `showsApplication` each forum's home takes care of who has to apply, to pay or to be told why not.
 */
export function useJoining(showsApplication?: Apply) {
  const leave = useLeave()
  const open = (fid: Id) => leave(() => openForum(fid), 0)
  const apply = showsApplication ?? (({ joinData }) => open(joinData.fid))
  const entering = useTask()
  /** One for each forum: who joins one after the other doesn't wait for the answers in between. */
  const joining: Partial<Record<Id, typeof entering>> = {}
  /** the forum that was tapped last: no other one asks for an application any more */
  let latest: Id | undefined

  /** Goes on where the forum takes everybody. */
  async function ask(fid: Id, free: () => unknown, reviewed: Apply) {
    const { data: answer } = await getBlockPower({ fid, action: 'audit' })
    if (isRefused(answer)) return showsApplication ? explain(answer) : open(fid)
    const { audit, audit_message: placeholder, fid: forum } = answer.data
    if (Number(audit) === 1) return free()
    return latest === fid && reviewed({ joinData: { ...forum, fid }, placeholder })
  }

  async function toggle(forum: Forum, asked?: Promise<Forum>) {
    if (!useStore().checkLogin()) return
    const joins = !isOn(forum.is_member)
    const content = `确定要退出该${useInitStore().config.community.forum_name}吗？`
    if (!joins && showsApplication && !(await uni.showModal({ content })).confirm) return
    const { info = '', audit, audit_message: placeholder } = await joinOrLeave(forum.id, joins, asked)
    if (String(audit) === '0')
      return latest === forum.id && apply({ joinData: { ...forum, fid: forum.id }, placeholder })
    msg(joins ? info : '已取消加入')
    await passSecondTap()
  }

  return {
    enter: (fid: Id) =>
      entering.run(() => {
        latest = fid
        return ask(fid, () => open(fid), apply)
      }, ''),

    /** Lists ask first whether the forum takes everybody, and say what becomes of who has to apply. */
    join(forum: Forum, reviewed?: 'applies' | 'opens') {
      const task = (joining[forum.id] ??= useTask())
      return task.run(async () => {
        latest = forum.id
        if (isOn(forum.pay_forum_open)) {
          if (isOn(forum.is_member)) return
          if (!isOn(forum.isUser)) return (showsApplication ? openIntroduction : openForum)(forum.id)
        }
        if (!reviewed) return toggle(forum)
        const asked = forumAnew(forum.id)
        // Forums that choose their members may not tell others about themselves.
        asked.catch(() => undefined)
        return ask(forum.id, () => toggle(forum, asked), reviewed === 'opens' ? () => open(forum.id) : apply)
      }, '')
    },
  }
}
