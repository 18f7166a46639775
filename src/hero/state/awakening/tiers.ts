import { ApiTool, type Row } from '#core/tables/ApiTool'

/** The tiers that a hero's awakening stars lead to, in order. Some also ask for a partner's. */
export const get_cstl = (hero_id: number): readonly Row<'CSTL'>[] => ApiTool.getAPINodes('CSTL', { hero_id }) ?? []

/** How many tiers in a row are reached. */
export function awakening_tier(mid: number, stars: number, stars_of: (partner: number) => number): number {
  const rows = stars > 0 ? get_cstl(mid) : []
  const missed = rows.findIndex(
    ({ star, hero_id2, star2 }) => stars < star || (!!hero_id2 && stars_of(hero_id2) < star2),
  )
  return missed < 0 ? rows.length : missed
}
