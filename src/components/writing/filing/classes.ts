import type { Id } from '@/types/common'
import type { ForumChoice } from '@/types/composer'
import type { Section } from '@/types/forum'
import { isRefused } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { getForumClassList } from '@/util/http/forums'
import { allowsAnonymous, withWhole } from './forums'

/** The classes of a forum. One of which the back-end tells none has none; without an answer it rejects. */
export async function classesOf(fid: Id) {
  const { data: answer } = await getForumClassList(fid)
  return isRefused(answer) ? [] : (answer.data?.list ?? [])
}

/** Whether a forum out of these groups, or the class that was chosen in it, takes anonymous posts. */
export async function takesAnonymous({ fid, tid }: Pick<ForumChoice, 'fid' | 'tid'>, groups: Section[]) {
  const forum = groups
    .flatMap(({ child_list = [] }) => child_list)
    .flatMap((one) => [one, ...(one.child_list_three ?? [])])
    .find(({ id }) => String(id) === String(fid))
  if (!forum || tid === '') return isOn(forum?.is_anonymous)
  const classes = withWhole(await classesOf(fid), forum.is_anonymous)
  const chosen = classes.find(({ id }) => String(id) === String(tid))
  return !!chosen && allowsAnonymous(forum.is_anonymous, classes, chosen)
}
