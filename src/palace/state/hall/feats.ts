import { ApiTool, type Row } from '#core/tables/ApiTool'
import { levels } from '#core/tools/levels'

type Star = Row<'CHENGJIU'>

/** The count that a star asks for, and what must be counted: a quality, a number of stars, a charm. */
export function target_of({ target }: Pick<Star, 'target'>): [count: number, least: number] {
  const [count = 0, least = 0] = String(target).split('|').map(Number)
  return [count, least]
}

/** Of each kind the first star that is not claimed yet. */
export function next_stars(rows: readonly Star[], claimed: readonly number[]): Star[] {
  const next = new Map<number, Star>()
  for (const row of rows) {
    const known = next.get(row.type)
    if (!claimed.includes(row.id) && (!known || row.stars < known.stars)) next.set(row.type, row)
  }
  return [...next.values()]
}

/** Bonuses grow with the level that all achievements together have reached. */
export function achievement_level(exp: number): number {
  const row = ApiTool.getAPI('ACHIEVEMENTADD').findLast(({ level_need_sum }) => level_need_sum <= exp)
  if (!row) return 0
  return row.level + (row.level_need ? Math.floor((exp - row.level_need_sum) / row.level_need) : 0)
}

/** How far she is within her level, and how much the level takes. The last one is full. */
export function achievement_progress(exp: number): { into: number; need: number } {
  const rows = ApiTool.getAPI('ACHIEVEMENTADD')
  const level = achievement_level(exp)
  const row = levels.cal_fd_api(rows, Math.max(1, level))
  const need = row?.level_need || Number(rows.at(-2)?.level_need)
  return { into: row?.level_need ? exp - level * need : need, need }
}
