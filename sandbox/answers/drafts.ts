import type { DraftItem, DraftKind } from '../../src/types/composer'
import { PostKind } from '../../src/types/post'
import { decline, pageOf, signedIn, type Answers, type Ask } from '../answer'
import { timeText } from '../community/people'
import { showPost } from '../community/posts'
import { countDrafts, draftsOf, dropDraft, findDraft, unfinished } from '../community/writing'
import type { Member } from '../content/members'
import type { StoredPost } from '../content/posts/write'

const kinds: Partial<Record<PostKind, DraftKind>> = {
  [PostKind.video]: 'video',
  [PostKind.question]: 'answer',
}
const kindOf = ({ type, is_weibo }: StoredPost) => kinds[type] ?? (is_weibo ? 'weibo' : 'post')

const lineOf = (draft: StoredPost): DraftItem => {
  const { id, type, is_weibo, title, summary, cover, image, video_cover = '', from, time } = draft
  const picture = cover || image[0]?.image || ''
  return {
    id,
    type,
    is_weibo,
    title,
    summary,
    image: picture,
    video_cover,
    from,
    create_time: timeText(time),
  }
}

const remove = signedIn(({ world, viewer, text }: Ask & { viewer: Member }) =>
  dropDraft(world, viewer, text('id')) ? '删除成功' : decline('草稿不存在'),
)

/** What members keep for later. */
export const drafts: Answers = {
  'drapi/user/getdraftlist': signedIn((ask) => {
    if (ask.text('type') === 'question')
      return pageOf(unfinished(ask.world, ask.viewer), ask, ask.number('limit', 10)).map(
        ({ id, title, content: summary, image, time }): DraftItem => ({
          ...{ id, title, summary, image, type: PostKind.questionnaire },
          create_time: timeText(time),
        }),
      )
    const own = draftsOf(ask.world, ask.viewer).filter((draft) => kindOf(draft) === ask.text('type'))
    return pageOf(own, ask, ask.number('limit', 10)).map(lineOf)
  }),
  'drapi/com/user_draft_detail': signedIn(({ world, viewer, text }) => {
    const begun = unfinished(world, viewer).find(({ id }) => String(id) === text('id'))
    if (begun) {
      const { id, title, content, image, fid, class_id } = begun
      const forum = world.forums.find((one) => one.id === fid)
      const class_name = forum?.classes?.find((one) => one.id === class_id)?.name
      return { id, type: PostKind.questionnaire, title, content, image, fid, forum, class_id, class_name }
    }
    const draft = findDraft(world, viewer, text('id'))
    if (!draft) return decline('草稿不存在')
    return { ...showPost(world, draft, viewer), image: draft.image.map(({ image }) => image) }
  }),
  'drapi/com/user_draft_del': remove,
  'drapi/question/deletequestionnaire': signedIn(({ world, viewer, text }) => {
    const gone = unfinished(world, viewer).find(({ id }) => String(id) === text('id'))
    if (!gone) return decline('草稿不存在')
    world.questionnaires.splice(world.questionnaires.indexOf(gone), 1)
    countDrafts(world, viewer)
    return '删除成功'
  }),
}
