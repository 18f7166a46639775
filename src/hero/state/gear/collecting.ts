/** How fruits and artifacts are won and raised. View, red dot and server share it. */
import { retrv } from '#core/facade/proxies'
import { item, multiplied, or_untold, sum } from '#core/growth/cost'
import { by_steps, by_totals, type Ladder, last_level, unlocked_by } from '#core/growth/ladder'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { gems } from '#core/tools/gems'
import { levels } from '#core/tools/levels'
import { by_next_row } from '#wardrobe/state/ladders'

export interface FruitRecord {
  fruit_id: number
  fruit_level: number
  refining: number
}

export interface ArtifactRecord {
  artifact_id: number
  level: number
  /** Its stage. */
  ds_level: number
  /** By element: fire is for fights against monsters, ice for those between players. */
  element_advance: Record<number, number>
}

export const FIRE = 1
export const ICE = 2

export const new_fruit = (fruit_id: number): FruitRecord => ({ fruit_id, fruit_level: 1, refining: 0 })
export const new_artifact = (artifact_id: number): ArtifactRecord => ({
  artifact_id,
  level: 1,
  ds_level: 0,
  element_advance: { [FIRE]: 0, [ICE]: 0 },
})

export function fruit_levels({ level_type, debris, cost }: Row<'FRUIT'>): Ladder {
  const rows = ApiTool.getAPINodes('FRUITLV', { level_type }) ?? []
  const prices = new Map(rows.map((row) => [row.level, sum([item(debris, row.debris)], row.cost)]))
  return unlocked_by(
    cost,
    by_steps(last_level(rows), (level) => prices.get(level)),
  )
}

export function fruit_refining({ quality }: Row<'FRUIT'>): Ladder {
  const factor = gems.get_fruit_jlblv(quality)
  return by_totals(ApiTool.getAPI('FRUITJL'), ({ level, cost }) => [level, multiplied(sum(cost), factor)])
}

/** The star of her own keepsake, 0 while she has none. */
export const keepsake_star = (id: number): number => retrv('XinWuProxy').get_xinwu_byid(id)?.star ?? 0

/** The `type` of ten draws; any other is one. */
export const TEN_DRAWS = 1

/** A fruit's pool, which gets better with the star of a keepsake. */
export const fruit_pool = (fruit_id: number, star_of: (keepsake: number) => number): Row<'FRUITAWARD'> | undefined => {
  const rows = ApiTool.getAPINodes('FRUITAWARD', { fruit_id }) ?? []
  const star = star_of(rows[0]?.keepsake_id ?? 0)
  return rows.find(({ keepsake_star }) => keepsake_star === star)
}

export const artifact_rows = (artifact_id: number) => ApiTool.getAPINodes('HEROARTIFACTLEVEL', { artifact_id }) ?? []

export function artifact_levels({ id, unlock_cost }: Row<'HEROARTIFACTMAIN'>): Ladder {
  const rows = artifact_rows(id)
  return unlocked_by(
    unlock_cost,
    by_steps(last_level(rows), (level) => levels.get_api(rows, level)?.cost),
  )
}

export const artifact_stages = ({ id: artifact_id }: Row<'HEROARTIFACTMAIN'>): Ladder =>
  by_next_row(ApiTool.getAPINodes('HEROACTIFACTADVANCE', { artifact_id }) ?? [], ({ stage, cost }) => [stage, cost])

export const element_rows = ({ talent }: Row<'HEROARTIFACTMAIN'>, type: number) =>
  ApiTool.getAPINodes('HEROARTIFACTELEMENT', { talent, type }) ?? []
export const artifact_element = (row: Row<'HEROARTIFACTMAIN'>, type: number): Ladder =>
  by_next_row(element_rows(row, type), ({ advance, cost }) => [advance, or_untold(cost)])

/** Whom it takes to unlock an artifact, and how far she must be awakened. */
export function artifact_keeper({ hero_id }: Row<'HEROARTIFACTMAIN'>): { hero: number; star: number } {
  const [hero = 0, star = 0] = String(hero_id).split('#').map(Number)
  return { hero, star }
}
