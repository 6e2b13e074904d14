import type { World } from '../world'
import { pointKinds } from '../content/points'
import type { Purse } from './ledger'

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
