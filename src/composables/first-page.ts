import type { Post } from '@/types/post'
import { payload } from '@/util/envelope'
import type { Answer } from '@/util/http/interface'
import { expectList, getListCache, setListCache } from '@/util/storage-cache'

const minutes = 10

/** The first page of a list of posts, kept under a key for some minutes if there are any `posts`. */
export async function firstPage<T>(
  key: string,
  ask: () => Promise<Answer<T>>,
  posts: (page: T) => Post[] | undefined,
) {
  const kept = getListCache<Answer<T>>(key, minutes * 60000)
  if ('data' in kept) return payload(kept as Answer<T>)
  const asking = ask()
  const isCurrent = expectList(key)
  const answer = await asking
  const page = payload(answer)
  if (posts(page)?.length && isCurrent()) setListCache(key, answer)
  return page
}
