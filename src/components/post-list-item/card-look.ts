/** Where a card stands: the home feed, the lists that look like it, and all the others. */
export type CardKind = 'home' | 'list' | 'standard'

interface CardLook {
  /** what stands between body and goods, in this order */
  parts: ('voice' | 'mentions' | 'pictures')[]
  /** first replies: the author's name and cut text, rich text, or none */
  replies: 'tokens' | 'html' | 'none'
  /** news have a layout of their own here; elsewhere their lists bring one */
  news: boolean
  /** activities can be collected from the foot */
  activityFoot: boolean
  topicIcon: string
  topicIconSize: number
}

const feed: CardLook = {
  parts: ['voice', 'mentions', 'pictures'],
  replies: 'html',
  news: true,
  activityFoot: true,
  topicIcon: 'number-symbol-square-24-filled.png',
  topicIconSize: 34,
}

export const CARD_LOOKS: Record<CardKind, CardLook> = {
  home: { ...feed, replies: 'tokens' },
  list: feed,
  standard: {
    parts: ['mentions', 'pictures', 'voice'],
    replies: 'none',
    news: false,
    activityFoot: false,
    topicIcon: 'topic.svg',
    topicIconSize: 28,
  },
}
