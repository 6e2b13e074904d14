import type { DraftItem, DraftKind } from '../../src/types/composer'
import { PostKind } from '../../src/types/post'
import { decline, pageOf, signedIn, type Answers, type Ask } from '../answer'
import { timeText } from '../community/people'
import { showPost } from '../community/posts'
import { draftsOf, dropDraft, findDraft } from '../community/writing'
import type { Member } from '../content/members'
import type { StoredPost } from '../content/posts/write'

const kinds: Partial<Record<PostKind, DraftKind>> = {
  [PostKind.video]: 'video',
  [PostKind.questionnaire]: 'question',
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
    const own = draftsOf(ask.world, ask.viewer).filter((draft) => kindOf(draft) === ask.text('type'))
    return pageOf(own, ask, ask.number('limit', 10)).map(lineOf)
  }),
  'drapi/com/user_draft_detail': signedIn(({ world, viewer, text }) => {
    const draft = findDraft(world, viewer, text('id'))
    return draft ? showPost(world, draft, viewer) : decline('草稿不存在')
  }),
  'drapi/com/user_draft_del': remove,
  'drapi/question/deletequestionnaire': remove,
}
