import type { Config, Feature } from '@/types/config'
import type { PostFilter } from '@/types/post'
import { isOn } from './flag'

export interface PostKindTab {
  name: string
  type: PostFilter
}

type Settings = Pick<Config, 'community' | 'tencent_video_is_open' | 'ali_video_is_open'>

interface Sorting {
  /** an unnamed kind goes by its usual name; else its tab stays without one */
  fillsNames?: boolean
  /** films count as offered unless they are left to a service that is off */
  anyFilms?: boolean
}

/** The kinds by which a member's posts are sorted, as the site calls them. */
export function postKinds(
  { community, tencent_video_is_open: tencent, ali_video_is_open: ali }: Settings,
  has: (feature: Feature) => boolean,
  { fillsNames, anyFilms }: Sorting = {},
): PostKindTab[] {
  const { com_thread_name, weibo_name, video_name, news_name } = community
  const named = (name: string | undefined, usual: string) => (fillsNames && !name ? usual : (name ?? usual))
  const showsFilms = anyFilms ? isOn(tencent) || !isOn(ali) : isOn(tencent) || isOn(ali)
  const tabs: (PostKindTab | false)[] = [
    { name: named(com_thread_name, '帖子'), type: 'post' },
    { name: named(weibo_name, '动态'), type: 'weibo' },
    has('drapi_video') && showsFilms && { name: named(video_name, '视频'), type: 'video' },
    { name: named(news_name, '资讯'), type: 'news' },
    has('questionnaire') && { name: '问卷', type: 'question' },
    has('answer') && { name: '问题', type: 'answer' },
  ]
  return tabs.filter((tab) => tab !== false)
}
