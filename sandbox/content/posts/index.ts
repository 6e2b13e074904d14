import { variations } from './variations'
import { write, type StoredPost } from './write'
import { news } from './news'

/** All posts, the latest first. */
export const posts = (): StoredPost[] =>
  [...news.map(write), ...variations(1000)].sort((one, other) => other.time - one.time)
