import type { Member } from '../content/members'
import { pointKinds } from '../content/points'
import type { StoredPost } from '../content/posts/write'
import type { World } from '../world'
import { change, type Purse } from './ledger'

/** What bounties are paid from, by the number that questions are sent with. */
const purses: Record<number, Purse> = { 1: 'points', 2: 'work', 10000: 'tokens' }
export const purseOf = (kind: number): Purse | undefined => purses[kind]

const kindsIn = ({ config }: Pick<World, 'config'>) => [
  ...pointKinds,
  { id: 10000, name: String(config.token_name) },
]
/** What a bounty is counted in, and the other way round. */
export const unitOf = (world: Pick<World, 'config'>, kind: number) =>
  kindsIn(world).find(({ id }) => id === kind)?.name ?? ''
export const bountyKind = (world: Pick<World, 'config'>, unit = '') =>
  kindsIn(world).find(({ name }) => name === unit)?.id ?? 1

/** Whoever answered best earns the bounty; the asker gets back what nobody did. */
export function payOut(
  world: World,
  question: Pick<StoredPost, 'bounty'> | undefined,
  to: Member | undefined,
  info: string,
  type: number,
) {
  const { bounty } = question ?? {}
  const purse = bounty && purseOf(bountyKind(world, bounty.unit))
  if (to && purse && bounty.amount) change(to, purse, bounty.amount, { info, type })
}
