import { jiacheng_arr } from '../../derived'
import { type Adds, sum_of } from './rules'

/** The attribute that each type of potion raises, and by what fraction. */
const RAISED: Readonly<Record<number, string>> = { 1: 'AD', 2: 'AD_Armor', 3: 'HP' }
const GAIN = 0.1

/** A potion, or a skill of a consort's line, which says by how many percent it raises its attribute. */
interface Strengthening {
  type: number
  percent?: number
}

/** They count in battles only: her power does not rise and fall with them. */
export const potions_add = (buffs?: readonly Strengthening[]): Adds =>
  sum_of(buffs, ({ type, percent }) => {
    const [key, gain] = percent ? [jiacheng_arr[type], percent / 100] : [RAISED[type], GAIN]
    return key ? { [`${key}#pvp_mul`]: gain, [`${key}#pve_mul`]: gain } : undefined
  })
