/** What a player has brought home from the wild domain. */
import { starting } from './accounts'
import { corner } from './World'

/** Guoyun to trade with, and the last battle that she has won there. */
const BEGUN = { guoyun: 0, won: 0 }
const PLAYED = { guoyun: 12_000, won: 5 }
const VETERAN = { guoyun: 80_000, won: 9 }
const TOP = { guoyun: 400_000, won: 12 }

export const wilds = corner('wilds', (player) => ({
  ...starting(player, { fresh: BEGUN, played: PLAYED, veteran: VETERAN, top: TOP }),
}))
