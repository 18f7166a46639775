import type { Camp } from '#core/battle/record'
import type { Battle } from '../state'

/** The part before a battle. Features read it for their reports, so this file brings no rules along. */
export interface Trial {
  /** -1 while it is fought. */
  result: -1 | Camp
  /** By how many of the named heroes the player's side is ahead. */
  lead: number
  /** What the duel has left of the player's challenger, in percent of her life. */
  left?: number
}
export const trialOf = (b: Battle): Trial | undefined => b.own.trial as Trial | undefined
