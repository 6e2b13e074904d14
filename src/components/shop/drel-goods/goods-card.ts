import { accent, mallAccent } from '@/styles/accents'
import { ColumnKind, type Column } from '@/types/column'
import type { Goods } from '@/types/mall'
import { isOn } from '@/util/flag'
import { amountOf } from '@/util/money'

/** What the card shows: an item of the mall or a knowledge column. */
export type GoodsType = 'product' | 'knowledge'
export type GoodsItem = Goods | Column

interface GoodsLook {
  picture: { width: string; height: string }
  accent: string
  price: string
  /** stands before the number sold */
  sold: string
}

export const GOODS_LOOKS: Record<GoodsType, GoodsLook> = {
  product: {
    picture: { width: '308rpx', height: '308rpx' },
    accent: mallAccent,
    price: mallAccent,
    sold: '已售',
  },
  knowledge: {
    picture: { width: '354rpx', height: '270rpx' },
    accent,
    price: 'rgba(0,0,0,0.85)',
    sold: '订阅',
  },
}

const kinds: Record<ColumnKind, string> = ['专栏', '图文', '音频', '视频']
export const columnKind = (item: GoodsItem) => kinds[('type' in item && item.type) || ColumnKind.chapters]

export const goodsName = (item: GoodsItem) => item.store_name || ('name' in item ? item.name : '')

/** Services of the goods; of a column, what it offers before and after it is bought. */
export function tagsOf(item: GoodsItem, type: GoodsType): string[] {
  if (type === 'product') return ((item as Goods).services ?? []).map(({ name }) => name)
  const { is_free, score } = item as Column
  return [isOn(is_free) && '免费试读', amountOf(score) > 0 && '返积分'].filter((tag) => tag !== false)
}

/** Points alone have no currency sign, and neither has what costs nothing. */
export function priceOf(item: GoodsItem): { sign: string; text: string; unit: string } {
  const { price, member_price, is_member_goods, is_member_discount, jifen_name = '' } = item
  const isFree = 'free_show' in item && isOn(item.is_free) && isOn(item.free_show)
  const isForMembers = (isOn(is_member_goods) || isOn(is_member_discount)) && !!member_price
  const text = isFree ? '免费' : String((isForMembers ? member_price : price) ?? '')
  const hasSign = jifen_name ? text.includes('+') : !!text && !isFree
  return { sign: hasSign ? '¥' : '', text, unit: jifen_name }
}

/** What stands below the price, before the number sold. */
export const noteOf = (item: GoodsItem) =>
  'author' in item && item.author ? item.author.nickname || '匿名' : ''
