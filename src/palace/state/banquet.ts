/** The banquet of the palatial garden. The server judges by the same rules. */
import { by_steps, type Ladder, last_level } from '#core/growth/ladder'
import { ApiTool, type Row } from '#core/tables/ApiTool'

/** The first step is paid by the first row's total. */
function ladder_of(rows: readonly (Row<'GARDENSJ'> | Row<'GARDENEF'>)[]): Ladder {
  return by_steps(last_level(rows), (level) =>
    level ? rows.find((row) => row.level === level)?.cost : rows[0]?.cost_sum,
  )
}

export const banquet_levels = (): Ladder => ladder_of(ApiTool.getAPI('GARDENSJ'))
export const banquet_stars = (): Ladder => ladder_of(ApiTool.getAPI('GARDENEF'))

/** The hero who has to sit at the table before there are stars. */
export const host = (): number => ApiTool.getAPI('GARDENSJLOCK')[0]?.hero_id ?? 0

/** What a player has of what the stars ask for; a keepsake that she lacks has star 0. */
export interface Guests {
  owns(hero: number): boolean
  /** Of that hero's keepsake. */
  star_of(hero: number): number
}

/** All conditions are about the host. */
export function is_met({ keepsake_star }: Row<'GARDENSJLOCK'>, { owns, star_of }: Guests): boolean {
  const [, star = 0] = String(keepsake_star).split('#').map(Number)
  return owns(host()) && (!star || star_of(host()) >= star)
}

/** The highest star that the conditions allow. */
export const star_cap = (guests: Guests): number =>
  ApiTool.getAPI('GARDENSJLOCK').findLast((row) => is_met(row, guests))?.unlock_level ?? 0
