import { isCollected, PostAction } from '@/components/community/post-list-item/post-actions'
import { isFromElsewhere, isOwnPost } from '@/components/community/post-list-item/post-view'
import { isAnonymous } from '@/components/people/drel-user/author'
import type { ShareEntry } from '@/components/common/share-panel/share-entry'
import { getStaticFilePath } from '@/composables/pictures'
import { accent, accentSoft } from '@/styles/accents'
import { PostKind, type Post } from '@/types/post'
import type { User } from '@/types/user'

export interface PostEntry extends ShareEntry {
  id: PostAction
  name: 'collect' | 'edit' | 'delete' | 'report'
}

const collected = (): PostEntry => ({
  id: PostAction.collect,
  name: 'collect',
  text: '已收藏',
  icon: getStaticFilePath('mix-mall/image-sparkle-24-filled.png'),
  small: true,
  bgColor: accentSoft,
  textColor: accent,
})
const collect: PostEntry = {
  id: PostAction.collect,
  name: 'collect',
  text: '收藏',
  newIcon: 'fluent--star-24-filled',
}
const edit: PostEntry = { id: PostAction.edit, name: 'edit', text: '编辑', newIcon: 'fluent--pen-24-filled' }
const remove: PostEntry = {
  id: PostAction.remove,
  name: 'delete',
  text: '删除',
  newIcon: 'fluent--delete-24-filled',
}
const report: PostEntry = {
  id: PostAction.report,
  name: 'report',
  text: '举报',
  newIcon: 'fluent--warning-24-filled',
}

const fitsComposer = (post: Post) =>
  Number(post.is_weibo) !== 1 &&
  ![PostKind.news, PostKind.video, PostKind.questionnaire].includes(Number(post.type)) &&
  !isFromElsewhere(post)

/** What a signed-in viewer may do to a post. */
export function postEntries(post: Post, viewer: Partial<User>): PostEntry[] {
  const own = isOwnPost(post, viewer)
  const byOther = !own && !isAnonymous(post)
  const entries: [PostEntry, boolean][] = [
    [isCollected(post) ? collected() : collect, true],
    [edit, own && fitsComposer(post)],
    // Deleting is granted by the number alone, not by the text "1".
    [remove, byOther && post.is_del_thread === 1],
    [report, byOther && Number(post.type) !== PostKind.questionnaire],
  ]
  return entries.filter(([, shown]) => shown).map(([entry]) => entry)
}
