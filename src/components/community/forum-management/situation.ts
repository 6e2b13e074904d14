import { computed, ref, shallowRef } from 'vue'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import type { Id } from '@/types/common'
import type { Post } from '@/types/post'
import { payload } from '@/util/envelope'
import { isForumAdmin } from '@/util/http/moderation'
import { getUserComSitePower } from '@/util/http/publishing'
import type { Situation } from './entries'

export const forumOf = ({ fid, forum }: Post) => fid ?? forum?.id ?? 0

type Granted = Pick<Situation, 'roles' | 'rights'>

/** Visitors are granted nothing, and asking would lead to the sign-in screen. */
async function ask(fid: Id): Promise<Granted> {
  if (!useStore().hasLogin) return { roles: {}, rights: {} }
  const [roles, rights] = await Promise.all([
    isForumAdmin({ fid }),
    getUserComSitePower({ t_type: 1 }).catch(() => undefined),
  ])
  return { roles: payload(roles), rights: rights?.data.msg === 'ok' ? rights.data.data : {} }
}

/** The post that is looked after, and all that decides what can be done to it. */
export function useSituation() {
  const store = useStore()
  const post = ref<Post>()
  const granted = shallowRef<Granted>({ roles: {}, rights: {} })

  return {
    post,
    situation: computed<Situation | undefined>(() => {
      const { userInfo: viewer, userPower: power } = store
      const { getHaveEmpower: has } = useInitStore()
      return post.value && { post: post.value, viewer, power, has, ...granted.value }
    }),
    /** Fails when the back-end doesn't say what the viewer is in the post's forum. */
    async turnTo(chosen?: Post) {
      if (chosen) granted.value = await ask(forumOf(chosen))
      post.value = chosen
    },
  }
}
