import { EyeNum } from '#core/battle/power/sources/formations'
import { type Cost, item, silver, sum } from '#core/growth/cost'
import { by_segments, by_steps, by_totals, type Ladder } from '#core/growth/ladder'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { FormationRecord } from './records'

/** What a reset takes back: refining, the eyes, or the art. */
export enum reset {
  refining = 1,
  eyes,
  art,
}

export type FormationKind = Row<'WAR_LAYOUT'>

export const kind_of = (way_id: Cell): FormationKind | undefined => ApiTool.getAPINode('WAR_LAYOUT', { id: way_id })

const price_row = (way_id: Cell) => ApiTool.getAPINode('WAR_LAYOUT_COST', { id: way_id })
/** The fragment that a formation is composed of. */
export const fragment_of = (way_id: Cell): number => sum(price_row(way_id)?.craft_cost)[0]?.id ?? 0
/** Fragments of the highest quality come from nothing else. */
const UNIQUE = 7
export const is_convertible = ({ quality }: FormationKind): boolean => quality < UNIQUE

/** Its levels; the first one composes it. */
export function level_ladder({ id, max_level }: FormationKind): Ladder {
  const { craft_cost, upgrade_cost } = price_row(id) ?? {}
  return by_steps(max_level, (level) => (level ? upgrade_cost : craft_cost))
}

/** A formation is refined from 1 on, and no further than twice its level. */
export const refine_cap = ({ level }: Pick<FormationRecord, 'level'>): number => 2 * level
export function refine_ladder({ quality }: FormationKind): Ladder {
  const rows = ApiTool.getAPINodes('REFINING', { quality }) ?? []
  return by_steps(rows.at(-1)?.level ?? 0, (level) => {
    const { coin = 0, soul = 0 } = rows.find((row) => row.level === level) ?? {}
    return [item(OZ_ITEM.zhenhun, soul), silver(coin)]
  })
}

/** The levels of one eye, paid with its own thing. */
export function eye_ladder({ layout_eye_level }: FormationKind, eye: number): Ladder {
  const equip_id = ApiTool.getAPINode('WAR_LAYOUT_EYE', { id: eye })?.equip_id ?? 0
  const rows = ApiTool.getAPI('WAR_LAYOUT_EYELV').filter(({ level }) => level <= layout_eye_level)
  return by_totals(rows, ({ level, cost_total }) => [level, [item(equip_id, cost_total)]])
}
export const eyes_cost = (kind: FormationKind, { eye }: Pick<FormationRecord, 'eye'>): Cost =>
  sum(...Array.from({ length: EyeNum }, (_, place) => eye_ladder(kind, place + 1).cost(0, eye[place] ?? 0)))

/** The first level of its art activates it. */
const art_rows = ({ quality1 }: FormationKind) => ApiTool.getAPINodes('WAR_JUE_ADD', { type: quality1 }) ?? []
export const art_ladder = (kind: FormationKind): Ladder => by_segments(art_rows(kind))

/** The stages of a line that advances beside the formations; the first unlocks it. */
export const barrier_rows = (barrier_id: Cell) => ApiTool.getAPINodes('BARRIERADVANCEE', { barrier_id }) ?? []
export function barrier_ladder(barrier_id: Cell): Ladder {
  const rows = barrier_rows(barrier_id)
  return by_steps(rows.length, (stage) => rows[stage]?.cost)
}
