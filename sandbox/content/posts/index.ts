import { building } from './building'
import { films } from './films'
import { houses } from './houses'
import { news } from './news'
import { practical } from './practical'
import { variations } from './variations'
import { waiting } from './waiting'
import { write, type StoredPost } from './write'
import { yards } from './yards'

/** All posts, the latest first. */
export const posts = (): StoredPost[] =>
  [
    ...[...news, ...building, ...houses, ...yards, ...practical, ...waiting, ...films].map(write),
    ...variations(1000),
  ].sort((one, other) => other.time - one.time)
