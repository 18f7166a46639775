import { type Adds, sum_of } from './rules'

/** The attribute that each type of potion raises, and by what fraction. */
const RAISED: Readonly<Record<number, string>> = { 1: 'AD', 2: 'AD_Armor', 3: 'HP' }
const GAIN = 0.1

/** Potions count in battles only: her power does not rise and fall with them. */
export const potions_add = (buffs?: readonly { type: number }[]): Adds =>
  sum_of(buffs, ({ type }) => {
    const key = RAISED[type]
    return key ? { [`${key}#pvp_mul`]: GAIN, [`${key}#pve_mul`]: GAIN } : undefined
  })
