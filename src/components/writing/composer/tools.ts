import type { glyphs } from '@/components/common/drel-icon/glyphs'

/** What the writer may do, and where. */
export interface Desk {
  /** a long text, which has its own order of tools */
  article?: boolean
  /** it takes formats and pictures */
  rich?: boolean
  /** pictures stand in a grid below the text */
  grid?: boolean
  /** only the text is on the screen */
  full?: boolean
  attaches?: boolean
  /** may mention people; in an organisation that shows its departments, people and departments */
  mentions?: boolean
  inDepartments?: boolean
  speaks?: boolean
  sells?: boolean
}

export type Tool = 'style' | 'size' | 'align' | 'picture' | 'attach' | 'user' | 'scope' | 'emoji' | 'more'
export type MoreTool = 'voice' | 'goods' | 'columns' | 'scope'

interface Look {
  name: string
  icon: keyof typeof glyphs
}

export const tools: Record<Tool, Look> = {
  style: { name: '样式', icon: 'fluent--text-more-24-regular' },
  size: { name: '字号', icon: 'fluent--text-font-24-regular' },
  align: { name: '对齐', icon: 'fluent--list-24-regular' },
  picture: { name: '图片', icon: 'fluent--image-multiple-24-regular' },
  attach: { name: '附件', icon: 'fluent--attach-24-regular' },
  user: { name: '提醒谁看', icon: 'fluent--mention-24-regular' },
  scope: { name: '提醒谁看', icon: 'fluent--mention-24-regular' },
  emoji: { name: '表情', icon: 'fluent--emoji-smile-slight-24-regular' },
  more: { name: '更多', icon: 'fluent--more-horizontal-24-regular' },
}

export const moreTools: Record<MoreTool, Look> = {
  voice: { name: '语音', icon: 'fluent--mic-24-regular' },
  goods: { name: '商城商品', icon: 'fluent--cart-24-regular' },
  columns: { name: '学堂商品', icon: 'fluent--book-star-24-regular' },
  scope: { name: '@部门成员', icon: 'fluent--mention-24-regular' },
}

const offers = <Name extends string>(order: Name[], offered: Record<Name, unknown>) =>
  order.filter((name) => offered[name])

/** The sheet behind "more". */
export const moreToolsOf = ({ article, speaks, sells, mentions, inDepartments }: Desk) =>
  offers<MoreTool>(['voice', 'goods', 'columns', 'scope'], {
    voice: speaks,
    goods: sells,
    columns: sells,
    scope: article && mentions && inDepartments,
  })

const orders: Record<'article' | 'note', Tool[]> = {
  article: ['style', 'size', 'align', 'picture', 'attach', 'user', 'emoji', 'more'],
  note: ['picture', 'scope', 'user', 'emoji', 'attach', 'more'],
}

/** The buttons above the text, from left to right. */
export const toolsOf = (desk: Desk) =>
  offers(orders[desk.article ? 'article' : 'note'], {
    style: desk.rich,
    size: desk.rich,
    align: desk.rich,
    picture: desk.rich || desk.grid,
    attach: desk.attaches && !desk.full,
    user: desk.mentions && !desk.inDepartments && !desk.full,
    scope: desk.mentions && desk.inDepartments,
    emoji: true,
    more: !desk.full && moreToolsOf(desk).length,
  })
