import type { Id } from '@/types/common'
import { isRefused } from '@/util/envelope'
import { getForumClassList } from '@/util/http/forums'

/** The classes of a forum. One of which the back-end tells none has none; without an answer it rejects. */
export async function classesOf(fid: Id) {
  const { data: answer } = await getForumClassList(fid)
  return isRefused(answer) ? [] : (answer.data?.list ?? [])
}
