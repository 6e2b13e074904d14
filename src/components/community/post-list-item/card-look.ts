import { PostKind } from '@/types/post'

/** Where a card stands: the home feed, the lists that look like it, and all the others. */
export type CardKind = 'home' | 'list' | 'standard'

interface CardLook {
  /** what stands between body and goods, in this order */
  parts: ('voice' | 'mentions' | 'pictures')[]
  /** a tap on a mentioned department opens the post */
  departmentsOpen: boolean
  /** kinds without counts and buttons */
  footless: PostKind[]
  /** news have a layout of their own here; elsewhere their lists bring one */
  news: boolean
  topicIcon: string
  topicIconSize: number
}

const feed: CardLook = {
  parts: ['voice', 'mentions', 'pictures'],
  departmentsOpen: false,
  footless: [],
  news: true,
  topicIcon: 'number-symbol-square-24-filled.png',
  topicIconSize: 34,
}

export const CARD_LOOKS: Record<CardKind, CardLook> = {
  home: { ...feed, departmentsOpen: true },
  list: feed,
  standard: {
    parts: ['mentions', 'pictures', 'voice'],
    departmentsOpen: false,
    footless: [PostKind.news, PostKind.activity],
    news: false,
    topicIcon: 'topic.svg',
    topicIconSize: 28,
  },
}
