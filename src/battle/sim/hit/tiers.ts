import { fconfig } from '#core/battle/fconfig'
import type { Battle, Role } from '../state'

/** A tier of boss damage. */
const TIER = 1e18
const LEAST = -10000

type Tiers = readonly (readonly [tier: number, factor: number])[]

/** By how much later damage is divided once a tier is full: the last row reached, 1 past the table. */
function get_jsadd(tier: number, tiers: Tiers): number {
  if (tier > (tiers.at(-1)?.[0] ?? 0)) return 1
  return tiers.findLast(([from]) => from <= tier)?.[1] ?? 1
}

/**
 * Damage to a boss whose damage is counted in tiers: each tier that fills up divides what is left of the hit, and later hits.
 * Tiers are counted in whole numbers: sums of this size no longer change by one.
 */
export function check_wlmjs(b: Battle, role: Role, damage: number, factor: number, tiers: Tiers): number {
  const before = b.boss_damage - role.shenweidmg * fconfig.swtj
  const first = tiers[0]?.[0] ?? 0
  const last = tiers.at(-1)?.[0] ?? 0
  let left = Math.abs(damage) * Math.min(factor / role.wlmjs, 1)
  let tier = Math.floor(before / TIER)
  if (before + left < Math.max(tier + 1, first) * TIER) return Math.min(-left, LEAST)
  let room = (tier + 1) * TIER - before
  let dealt = 0
  let divisor = 1
  while (tier < last && left > room * divisor) {
    dealt += room
    left -= room * divisor
    tier++
    divisor *= get_jsadd(tier, tiers)
    room = TIER
  }
  role.wlmjs *= divisor
  return Math.min(-(dealt + left / divisor), LEAST)
}
