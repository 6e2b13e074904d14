import { configDeployAddress } from '@/appConstants'
import { writeText, type Measure, type PosterSheet } from '@/components/media/poster-painter/sheet'
import { useInitStore } from '@/store/init'
import type { Offer } from '@/types/mall'
import { route } from '@/util/navigation'

const [width, height, margin, code] = [650, 920, 30, 150]
const side = width - 2 * margin
const [ink, red, grey] = ['#333333', '#e31d1a', '#b8b8b8']

/** Goods as a picture to send to friends. */
export function layOutGoods(
  { goods, title, pictures, price, oldPrice }: Offer,
  measure: Measure,
): PosterSheet {
  const { agent_share_config_logo, agent_share_config_title = '', website_logo } = useInitStore().config
  const link = configDeployAddress + route('packageB/product/product', { id: goods })
  const now = `￥${price}`
  const old = oldPrice ? `￥${oldPrice}` : ''
  const oldLeft = margin + measure(now, 38) + 24
  return {
    width,
    height,
    parts: [
      { kind: 'box', colours: ['#ffffff'], x: 0, y: 0, width, height },
      { kind: 'picture', src: pictures[0] ?? '', x: margin, y: margin, width: side, height: side },
      ...writeText({ text: title, x: margin, y: 640, width: side, size: 28, colour: ink }, measure).parts,
      { kind: 'text', text: now, x: margin, y: 712, size: 38, colour: red },
      { kind: 'text', text: old, x: oldLeft, y: 716, size: 24, colour: grey },
      { kind: 'box', colours: [grey], x: oldLeft, y: 715, width: measure(old, 24), height: 2 },
      { kind: 'code', text: link, x: margin + side - code, y: 740, width: code, height: code },
      {
        kind: 'picture',
        src: agent_share_config_logo || website_logo,
        ground: '#ffffff',
        ...{ x: margin, y: 785, width: 40, height: 40 },
      },
      { kind: 'text', text: agent_share_config_title, x: margin + 56, y: 805, size: 30, colour: ink },
      {
        kind: 'text',
        text: '长按图片，保存到手机，扫码享优惠',
        ...{ x: margin, y: 852, size: 24, colour: grey },
      },
    ],
  }
}
