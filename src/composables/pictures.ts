import { cloudStorages, configBaseUrl } from '@/appConstants'
import { useInitStore } from '@/store/init'
import { useRunStore } from '@/store/run'
import { onHide, onShow } from '@dcloudio/uni-app'
import { emitEvent } from '@/util/events'
import { isOn } from '@/util/flag'

/** A file that the back-end serves to all its apps. */
export const getStaticFilePath = (name: string) => `${configBaseUrl}public/frontend/${name}`

/** How a picture fits the box asked for. */
export enum Fit {
  /** fills it, cut at the edges */
  fill = 1,
  /** stands inside it whole */
  inside = 2,
}

/** The address of a picture in the size at which it is shown; sizes are pixels, 0 for any. */
export function cutImage(address: string, mode: Fit, width = 0, height = 0): string | undefined {
  const { picture_magnification, ali_video_is_open, tencent_video_is_open } = useInitStore().config
  const factor = parseInt(String(picture_magnification)) || 1
  const [w, h] = [width, height].map((size) => Math.floor(size) * factor)
  const [plain] = address.split('?')

  // The back-end keeps thumbnails of its own pictures under suffixed names; the vendors cut theirs on request.
  if (!cloudStorages.some((word) => address.includes(word))) return `${plain}_${w}x${h}m${mode}`
  if (isOn(ali_video_is_open)) {
    const sizes = w ? `w_${w}${h ? `,h_${h}` : ''}` : `h_${h || ''}`
    return `${plain}?x-oss-process=image/resize,${mode === Fit.fill ? 'm_fill' : 'm_lfit'},${sizes}`
  }
  if (!isOn(tencent_video_is_open)) return undefined
  return mode === Fit.fill
    ? `${plain}?imageView2/1/w/${w || ''}/h/${h || ''}`
    : `${plain}?imageMogr2/thumbnail/${w || ''}x${h || ''}`
}

/** For tab screens: pictures that the phone dropped meanwhile show again when the user returns. */
export function useImageReload() {
  let wasHidden = false
  onHide(() => {
    wasHidden = true
  })
  onShow(() => {
    if (wasHidden) emitEvent('reloadImg')
    wasHidden = false
  })
}

interface Wobble {
  /** degrees */
  deg?: number
  intervalTime?: number
  maxStep?: number
  /** how much larger than itself the icon grows */
  zoom?: number
}

/** Lets a liked heart swing and grow. One runs at a time; the next like takes over. */
export function likeAnimation(
  setStyle: (style: { transform?: string }) => void,
  { deg = 15, intervalTime = 20, maxStep = 40, zoom = 0.4 }: Wobble = {},
) {
  const run = useRunStore()
  clearInterval(run.likeAnimation)
  let step = 0
  run.likeAnimation = setInterval(() => {
    const turn = (2 * Math.PI * ++step) / maxStep
    const angle = -Math.sin(turn) * deg
    const scale = 1 + (zoom * (1 - Math.cos(turn))) / 2
    setStyle({ transform: `rotate(${angle.toFixed(4)}deg) scale(${scale.toFixed(4)})` })
    if (step < maxStep) return
    clearInterval(run.likeAnimation)
    setStyle({})
  }, intervalTime) as unknown as number
}

/** The largest part of a picture with the sides 5:4, from its middle. */
export function fiveByFour(width: number, height: number) {
  const [w, h] = [Math.min(width, (height * 5) / 4), Math.min(height, (width * 4) / 5)]
  return { x: (width - w) / 2, y: (height - h) / 2, width: w, height: h }
}

/** Cuts a picture to 5:4; the screen holds a canvas with the id "clipCanvas". */
export function clipImage(path: string, width: number, height: number): Promise<string> {
  const part = fiveByFour(width, height)
  if (part.width === width && part.height === height) return Promise.resolve(path)
  return new Promise((resolve, reject) => {
    const context = uni.createCanvasContext('clipCanvas')
    context.drawImage(path, -part.x, -part.y, width, height)
    context.draw(false, () =>
      // The canvas reports too early on some phones.
      setTimeout(
        () =>
          uni.canvasToTempFilePath({
            canvasId: 'clipCanvas',
            fileType: 'jpg',
            width: part.width,
            height: part.height,
            destWidth: part.width,
            destHeight: part.height,
            success: ({ tempFilePath }) => resolve(tempFilePath),
            fail: reject,
          }),
        500,
      ),
    )
  })
}
