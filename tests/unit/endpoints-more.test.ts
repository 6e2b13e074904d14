import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it } from 'vitest'
import * as api from '@/util/http/tables/index'
import * as activityApi from '@/util/http/tables/activityApi'
import { setListCache } from '@/util/storage-cache'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>

beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
})

const questionnaire = { title: 'How do you heat?', content: 'Stove, floor or both' }

it.each([
  ['a question in forum 3', () => api.sendNormalQuestion({ fid: 3 }), ['forumPostList4']],
  [
    'a questionnaire in forum 3',
    () => api.addQuestionnaire({ ...questionnaire, fid: 3 }),
    ['forumPostList4'],
  ],
  ['a question in no forum', () => api.sendNormalQuestion({ fid: 0 }), ['forumPostList3', 'forumPostList4']],
])("%s drops that forum's kept list only", async (_, send, kept) => {
  setListCache('forumPostList3', ['a post'])
  setListCache('forumPostList4', ['a post'])
  await send()
  expect(['forumPostList3', 'forumPostList4'].filter((key) => phone.storage.has(key))).toEqual(kept)
})

it("keeps a forum's activities for its home, and fetches them anew for their own list", async () => {
  await activityApi.getForumEvent({ forum_id: 3, limit: 2 })
  await activityApi.getForumEvent({ forum_id: 3, limit: 2 })
  expect(phone.sent).toHaveLength(1)
  await activityApi.getForumEvent({ forum_id: 4, limit: 2 })
  await api.getForumEvent({ forum_id: 3, limit: 2 })
  expect(phone.sent).toHaveLength(3)
})
