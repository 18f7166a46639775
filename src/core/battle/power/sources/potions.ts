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

/** These are shares themselves, so that who has none of them gets some: what 1 % of each is. */
const SHARES: Readonly<Record<string, number>> = { Accuracy: 1, Dodge: 1, Suck: 100, Esoteric: 100 }

/** They count in battles only: her power does not rise and fall with them. */
export const potions_add = (buffs?: readonly Strengthening[]): Adds =>
  sum_of(buffs, ({ type, percent = 0 }) => {
    const key = percent ? jiacheng_arr[type] : RAISED[type]
    if (!key) return undefined
    const share = percent * (SHARES[key] ?? 0)
    if (share) return { [`${key}#pvp`]: share, [`${key}#pve`]: share }
    const gain = percent ? percent / 100 : GAIN
    return { [`${key}#pvp_mul`]: gain, [`${key}#pve_mul`]: gain }
  })
