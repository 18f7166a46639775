/** The trial of the palaces' season: one boss for all, fought for damage. For client and server alike. */
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { tier_of } from '#core/tools/tier_of'
import { PALACE_SUPPORT } from './palace_rules'
import { star_bonus } from './season_rules'

/** What a fight of so much damage brings. */
export function trial_award(damage: number): AwardEntry[] {
  const rows = ApiTool.getAPI('KFJJCPVEAWARD')
  return awards.get_award((tier_of(rows, damage, { below: 'max_damage' }) ?? rows.at(-1))?.award)
}

/** What so many awakening stars of the season's hero add to each fight. */
export const trial_bonus = (stars: number): AwardEntry[] =>
  awards.get_award(star_bonus(PALACE_SUPPORT, stars)?.extra_item)

interface TrialTier {
  /** So many tiers she has passed: each of them has given her a fight. */
  passed: number
  /** The points of the next one, and how much of the way she has come, from 0 to 1; nothing behind the last one. */
  next?: number
  share: number
}

export function trial_tier(points: number): TrialTier {
  const rows = ApiTool.getAPI('KFJJCCOUNT')
  const passed = rows.filter((row) => row.equip_num2 <= points).length
  const row = rows[passed]
  if (!row) return { passed, share: 1 }
  return { passed, next: row.equip_num2, share: 1 - (row.equip_num2 - points) / row.equip_num1 }
}
