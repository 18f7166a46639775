import { trialOf } from '../sim/modes/trial'
import type { Battle } from '../sim/state'

/** What the duel before a battle has left of the player's challenger, in percent of her life. */
export const challenger_left = (b: Battle): number => trialOf(b)?.left ?? 0
