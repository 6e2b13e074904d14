import { reactive, ref, watch } from 'vue'
import { choosePeople, choosesDepartments } from '@/components/people/choosing/choice'
import type { Id } from '@/types/common'
import type { Audience, Composition, ForumChoice, PublishingRights } from '@/types/composer'
import { isOn } from '@/util/flag'
import { isForumAdmin } from '@/util/http/moderation'

const nobody = (): Audience => ({ users: [], departments: [] })

/** Everybody in a forum is mentioned as one person, whom the back-end knows by this number. */
const everybodyIn = ({ fname }: Pick<ForumChoice, 'fname'>): Audience => ({
  users: [{ uid: -1, nickname: `@${fname}全体成员` }],
  departments: [],
})
const meansEverybody = ({ users }: Audience) => Number(users[0]?.uid) === -1

/** Whom a text mentions: people, departments, or everybody in a forum that its writer administers. */
export function useMentions(
  composer: { written: Pick<Composition, 'mentions' | 'forum'> },
  rights: () => PublishingRights,
) {
  const forum = () => composer.written.forum
  const administers = ref(false)
  let checked: Id = ''

  watch(
    () => forum().fid,
    async (fid) => {
      if (!fid || String(fid) === String(checked)) return
      checked = fid
      const answer = await isForumAdmin({ fid }).catch(() => undefined)
      if (answer?.data.msg !== 'ok' || checked !== fid) return
      const { forum_admin, forum_super_admin } = answer.data.data
      administers.value = isOn(forum_admin) || isOn(forum_super_admin)
      if (meansEverybody(composer.written.mentions))
        composer.written.mentions = administers.value ? everybodyIn(forum()) : nobody()
    },
    { immediate: true },
  )

  function choose() {
    mentions.asks = false
    if (meansEverybody(composer.written.mentions)) composer.written.mentions = nobody()
    const [screen, query] = choosesDepartments()
      ? (['area-select', { type: 2, atFriendAll: isOn(rights().at_friend_all) }] as const)
      : (['user-select', { type: 2 }] as const)
    void choosePeople(
      screen,
      composer.written.mentions,
      (choice) => (composer.written.mentions = choice),
      query,
    )
  }

  const mentions = reactive({
    /** the writer decides between everybody in the forum and single people */
    asks: false,
    /** begins a mention */
    start() {
      if (forum().fname && administers.value && isOn(rights().at_friend_all)) mentions.asks = true
      else choose()
    },
    giveUp: () => void (mentions.asks = false),
    choose,
    chooseEverybody() {
      composer.written.mentions = everybodyIn(forum())
      mentions.asks = false
    },
  })
  return mentions
}

export type Mentions = ReturnType<typeof useMentions>
