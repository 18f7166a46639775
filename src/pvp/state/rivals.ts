/** Lists of opponents of whom some bring the points of a win several times, for client and server alike. */
import type { Id } from '#core/Main'
import type { PlayerCard } from '#core/names/messages/player'
import type { Dress } from '#core/names/messages/social'
import { ApiTool } from '#core/tables/ApiTool'

export interface Rival extends Partial<Omit<PlayerCard, 'avatar'>> {
  /** Her place in the list, from 1. */
  id: number
  to_id: number
  /** Her kind, which questions about her repeat. */
  type?: number
  /** How often the points for beating her count. */
  bx_level: number
  /** How she stands since her last battle against the player. */
  state: number
  name: string
  gh_name: string
  sid: number
  /** Her server's name; else it is looked up. */
  sid_name?: string
  zhanli: number
  avatar: Id | Id[]
  level: number
  grade_id?: number
  vip: number
  clothes: Dress
  /** The suit of space that she shows in place of her clothes, and what she holds with it. */
  suit_id?: number
  space_weapon?: { weapon_id: number; star: number }
  /** What she says to her challengers. */
  declare?: string
  /** In the empire's season: with so many stars of its hero, and far more power, nobody needs to fight her. */
  heroAwakeStar?: number
}

/** How strong she is shows only in her lineup. */
export type ContestRival = Omit<Rival, 'zhanli'>

/** What differs between the lists of the modes. */
export interface RivalRules {
  /** How often the points for beating each of them count, in the order in which they stand. */
  multipliers: readonly number[]
  /** Who counts more often hides who she is until a battle has changed her state. Without it nobody does. */
  open_up_to?: number
  /** The state of somebody whom she has not fought; by default 0. */
  untouched?: number
  /** Battles against one list. */
  battles: number
}

/** What a win against them brings, or others cost: a row of HYSZCONFIG. */
export const rivals_config = (id: number): number => ApiTool.getAPINode('HYSZCONFIG', { id })?.var || 0

export const is_masked = (
  { bx_level, state }: Pick<Rival, 'bx_level' | 'state'>,
  { open_up_to = Infinity, untouched = 0 }: RivalRules,
): boolean => bx_level > open_up_to && state === untouched

export const in_order = <T extends Pick<Rival, 'bx_level'>>(rivals: readonly T[], { multipliers }: RivalRules): T[] =>
  rivals.toSorted((one, other) => multipliers.indexOf(one.bx_level) - multipliers.indexOf(other.bx_level))
