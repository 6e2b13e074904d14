import type { Post } from '@/types/post'
import { payload } from '@/util/envelope'
import type { Answer } from '@/util/http/interface'
import { read } from '@/util/storage'
import { getListCache, setListCache } from '@/util/storage-cache'

const minutes = 10

/** The first page of a list of posts, kept under a key for some minutes if there are any `posts`. */
export async function firstPage<T>(
  key: string,
  ask: () => Promise<Answer<T>>,
  posts: (page: T) => Post[] | undefined,
) {
  const kept = getListCache<Answer<T>>(key, minutes * 60000)
  const asker = read('token')
  const answer = 'data' in kept ? (kept as Answer<T>) : await ask()
  const page = payload(answer)
  // What came for somebody who has signed in or out since is for nobody else.
  if (posts(page)?.length && read('token') === asker) setListCache(key, answer)
  return page
}
