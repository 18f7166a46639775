/** The pools of worship, of which each gives the award that she has chosen. View and server share it. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { jb2star, WORSHIPPER } from '../guardians/adds'

/** Pool > the award text that she has chosen. */
export type Chosen = Record<string, string>

const pools_of_stars = (): string => ApiTool.getAPINode('GUARD', { id: WORSHIPPER })?.guardian_award ?? ''

/** How many pools are open while the beast of worship has this star; without it none. */
export const open_pools = (star = 0): number => jb2star(pools_of_stars(), star)

/** The star that opens a pool. */
export const star_for = (pool: number): number =>
  pools_of_stars()
    .split('|')
    .findIndex((open) => Number(open) >= pool) + 1

export const offered = ({ awards }: Row<'GUARD_AWARD'>): string[] => awards.split('|')

/** The hero whom one must have for an award; 0 for none. */
export const hero_for = (award: string): number => Number(award.split('#')[3]) || 0

/** What the pools still offer of her choices. */
export function valid_choices(chosen: Chosen): Chosen {
  const valid: Chosen = {}
  for (const pool of ApiTool.getAPI('GUARD_AWARD')) {
    const award = chosen[pool.id]
    if (award && offered(pool).includes(award)) valid[pool.id] = award
  }
  return valid
}

/** What a worship gives at a rank, before the pools. */
export const rank_awards = (level: number): string =>
  (ApiTool.getAPINodes('TMJL', { level }) ?? []).map(({ type, item_id, num }) => `${type}#${item_id}#${num}`).join('|')
