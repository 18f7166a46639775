import { get_hero } from '#core/battle/lookup'

/** Heroes whose awakening counts for a guild. As long as one of them has not come to this game, somebody stands in. */
const STAND_INS: Readonly<Record<number, number>> = { 524: 549, 526: 678, 638: 137 }

export const hero_or_stand_in = (hero: number): number => (get_hero(hero) ? hero : (STAND_INS[hero] ?? hero))
