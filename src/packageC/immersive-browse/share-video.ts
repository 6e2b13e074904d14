import { configDeployAddress } from '@/appConstants'
import { shareBy, ShareType } from '@/composables/share'
import { getImmersiveShareContent } from '@/composables/share-content'
import { useStore } from '@/store'
import { postShareCount } from '@/util/http/system'
import { route } from '@/util/navigation'
import { whole, type ImmersiveQuery, type Video } from './videos'

/** Shares a video to WeChat, or copies its link. `query` is that of the screen, `place` the video's in the list. */
export async function shareVideo(type: ShareType, video: Video, place: number, query: ImmersiveQuery) {
  const channelId = whole(query.channelId)
  const { shareLink, ...card } = getImmersiveShareContent(video, channelId, place)
  const isShared = whole(query.isShare)
  const copied = route('packageC/immersive-browse/immersive-browse', {
    id: video.id,
    channelId,
    immersiverIndex: isShared ? 0 : whole(query.immersiverIndex),
    immersiverPage: isShared ? 1 : whole(query.immersiverPage) || 1,
  })
  const link = configDeployAddress + (type === ShareType.link ? copied : shareLink)
  if (await shareBy(type, { ...card, link }))
    await postShareCount({ platform: useStore().platform }).catch(() => undefined)
}
