import type { Platform } from '../types'

/** WeChat takes small pictures only. */
const thumbnail = (src: string) =>
  new Promise<string>((resolve, reject) => {
    const dst = '_downloads/share.jpg'
    plus.zip.compressImage(
      { src, dst, overwrite: true, quality: 100, width: '80px' },
      () => resolve(dst),
      reject,
    )
  })

export const share: Platform['share'] = async (scene, { title, desc, link, imgUrl, spare }) => {
  const picture = imgUrl && (await uni.downloadFile({ url: imgUrl })).tempFilePath
  await uni.share({
    provider: 'weixin',
    type: 0,
    scene: scene === 'chat' ? 'WXSceneSession' : 'WXSceneTimeline',
    href: link,
    title,
    summary: desc,
    imageUrl: picture && (await thumbnail(picture).catch(() => spare)),
  })
  return 'shared'
}
