import { reactive, ref } from 'vue'
import { useFollowed } from '@/composables/following'
import { usePagedList } from '@/composables/paged-list'
import type { ForumMember } from '@/types/moderation'
import { payload } from '@/util/envelope'
import { forumAdminMemberList, getMemberListSearchResult } from '@/util/http/moderation'
import { msg } from '@/util/toast'
import { readPage, useForumRecords } from './forum-records'

const memberOf = (member: ForumMember) =>
  member.user ? { ...member, user: { ...member.user, is_follow: member.is_fans } } : undefined

/** The members of the forum that the route names, all of them and those that a search has found. */
export function useMembers() {
  const count = ref(0)
  const { fid, feed } = useForumRecords(async (records) => {
    const answer = payload(await forumAdminMemberList({ ...records, status: 1 }))
    count.value = Number(answer.count ?? 0)
    return readPage(answer.list, memberOf)
  })

  const search = reactive({ word: '', isSent: false })
  const found = usePagedList(
    async () => {
      const answer = await getMemberListSearchResult({ fid: fid.value, key: search.word.trim() })
      return readPage(payload(answer).list, memberOf).items
    },
    { isLast: () => true },
  )

  useFollowed(() => [...feed.items, ...found.items].map(({ user }) => user))

  return {
    fid,
    members: feed,
    count,
    search,
    found,
    type(word: string) {
      search.word = word
      if (!word.trim()) search.isSent = false
    },
    searchMember() {
      if (!search.word.trim()) return msg('请输入关键字')
      search.isSent = true
      void found.startOver()
    },
    /** Somebody is no member any more. */
    drop(id: ForumMember['id']) {
      const isGone = (member: ForumMember) => member.id === id
      count.value--
      void feed.remove(isGone)
      if (search.isSent) void found.remove(isGone)
    },
  }
}
