/** The palace's treasures and their lines of growth. The server judges by the same rules. */
import { by_segments, by_totals, type Ladder } from '#core/growth/ladder'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import type { BaoJuRecord } from './records'

export const treasure_row = (id: number) => ApiTool.getAPINode('BAOJU', { id })

export const unseal_cost = (id: number) => awards.get_award(treasure_row(id)?.unlock_cost)

/** In place of whom it is given to: it comes back. */
export const TAKEN_BACK = 3

/** It is raised with copies of itself. */
export function level_ladder(id: number): Ladder {
  const { type = 0, quality = 0 } = treasure_row(id) ?? {}
  const rows = ApiTool.getAPINodes('BAOJUADD', { type, quality }) ?? []
  return by_segments(rows, { item: rows[0]?.cost_equip_id ?? id })
}

export const star_ladder = (id: number): Ladder =>
  by_totals(ApiTool.getAPINodes('BAOJUSTAR', { quality: treasure_row(id)?.quality ?? 0 }) ?? [], ({ star, cost }) => [
    star,
    cost,
  ])

export const unsealed = (noble: number): BaoJuRecord => ({ noble, level: 1, star: 0, type: 0, zinv_id: 0 })

/** The next thing that copies of it are for. */
export const next_cost = (id: number, own: BaoJuRecord | undefined) =>
  own ? level_ladder(id).cost(own.level, own.level + 1) : unseal_cost(id)

/** One ticket of its kind. */
export const ticket_of = (type: number) => awards.get_award(ApiTool.getAPINode('BAOJUTYPE', { type })?.award)
