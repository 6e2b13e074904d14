import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import type { Id } from '@/types/common'
import { PostKind, type Picture, type Post } from '@/types/post'
import { isOn } from '@/util/flag'
import { cutString, plainText } from '@/util/format'
import { route } from '@/util/navigation'

/** What a share shows. */
interface ShareContent {
  title: string
  desc: string
  imgUrl: string
}

const lead = (html?: string) => plainText(html).slice(0, 80)

/** Adds the site's name to a title, where the site wants that. */
function titled(title: string, strip = (text: string) => text) {
  const { share_suffix, website_name } = useInitStore().config
  return Number(share_suffix) ? `${strip(cutString(title))}丨${website_name}` : strip(title)
}

const firstOf = (...pictures: (string | undefined)[]) => pictures.find(Boolean) ?? ''

function picture(post: Post, kind: number, pictures: Picture[], forumLogo: string) {
  const { share_picture, video_default_cover, tencent_animated_template_id } = useInitStore().config
  if (kind === PostKind.news) return firstOf(post.cover, forumLogo)
  if (kind === PostKind.video) {
    if (post.video_cover) return post.video_cover
    return tencent_animated_template_id ? (post.cover ?? '') : firstOf(share_picture, forumLogo)
  }
  if (!kind) return firstOf(post.cover, share_picture, post.video_cover, video_default_cover)
  return firstOf(pictures[0]?.image, share_picture, forumLogo)
}

function questionnaireContent(post: Post, forumLogo: string): ShareContent {
  const { share_picture, video_default_cover } = useInitStore().config
  const { title = '', content, image } = post.question ?? {}
  return {
    title: titled(title),
    desc: lead(content),
    imgUrl: firstOf(image, share_picture, post.video_cover, video_default_cover, forumLogo),
  }
}

/** How a post looks where it is shared. */
export function getPostShareContent(post: Post, pictures: Picture[], forumLogo: string): ShareContent {
  const kind = Number(post.type)
  if (kind === PostKind.questionnaire) return questionnaireContent(post, forumLogo)
  const official = kind === PostKind.news || isOn(post.is_announce) || post.from === 'HouTai'
  const text = ((kind || official) && lead(post.summary)) || lead(post.content)
  const short = (content: string) => content.replace(/<\/?[^()|<>]+\/?>|[\r\n]/g, '')
  return {
    title: isOn(post.is_weibo)
      ? titled((post.content ?? '').replace(/<br\s*\/?>/gi, ''), short)
      : titled(post.title ?? ''),
    desc: official ? text : text || useInitStore().config.share_content,
    imgUrl: picture(post, kind, pictures, forumLogo),
  }
}

/** An item of immersive browsing, as far as a share reads it. */
interface ImmersiveItem {
  id: Id
  title?: string
  summary?: string
  video_cover_pu?: string
  /** page of the list that the item came from */
  videopage?: number
}

export function getImmersiveShareContent(item: ImmersiveItem, channelId: Id, index: number) {
  return {
    title: item.title ?? '',
    desc: plainText((item.summary ?? '').slice(0, 80)),
    imgUrl: item.video_cover_pu ?? '',
    shareLink: route('packageC/immersive-browse/immersive-browse', {
      id: item.id,
      channelId,
      immersiverIndex: index,
      immersiverPage: item.videopage,
      isShare: 1,
      code: useStore().shareCode,
    }),
  }
}
