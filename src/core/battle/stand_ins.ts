import { get_hero } from './lookup'

/** Heroes by whom seasons, trials and realms count. As long as one of them has not come to this game, somebody stands in. */
const STAND_INS: Readonly<Record<number, number>> = {
  100: 311,
  356: 678,
  367: 136,
  375: 361,
  382: 137,
  501: 183,
  503: 318,
  521: 565,
  522: 601,
  524: 549,
  526: 678,
  638: 137,
}

export const hero_or_stand_in = (hero: number): number => (get_hero(hero) ? hero : (STAND_INS[hero] ?? hero))
