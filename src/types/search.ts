import type { Column } from './column'
import type { Forum } from './forum'
import type { Goods } from './mall'
import type { Post } from './post'
import type { Topic } from './topic'
import type { User } from './user'

/** One page of what was found, by kind; a search answers with the kinds that it looks for. */
export interface Found {
  /** posts of every kind */
  thread_content?: Post[]
  thread?: Post[]
  forum?: Forum[]
  user?: User[]
  topic?: Topic[]
  thread_news?: Post[]
  thread_weibo?: Post[]
  thread_video?: Post[]
  thread_answer?: Post[]
  /** posts that ask people to fill in a questionnaire */
  question?: Post[]
  product?: Goods[]
  /** columns */
  zg_goods?: Column[]
}
