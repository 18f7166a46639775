/** The two lines of gear that single heroes wear, as their tables have them. */
import { type Cost, sum } from '#core/growth/cost'
import { by_segments, by_steps, type Ladder, type Segment } from '#core/growth/ladder'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'

export interface GearKind {
  id: number
  quality: number
  talent: number
  name: string
  unlock_cost: string
}

/** A star or a talent star. Its cost pays the step to the next one. */
interface Step {
  star: number
  cost: Cell
}
export type StarRow = Step & { text: string }
export type TalentRow = Step & { add: string; battle_add: Cell }

export interface WornLine {
  key: 'jq' | 'zf'
  item: itemtype
  /** The quality from which a piece has resonance slots. */
  slots_from: number
  kinds(): readonly GearKind[]
  levels(id: number): readonly Segment[]
  stars(id: number): readonly StarRow[]
  talents(id: number): readonly TalentRow[]
  /** The tiers of resonance of a main piece of that quality; `cap` is the best quality that its slots take. */
  tiers(quality: number): readonly { num: number; des: string; cap: number }[]
  slot_price(slot: number): Cost
}

export const JQ: WornLine = {
  key: 'jq',
  item: itemtype.JQ,
  slots_from: 5,
  kinds: () => ApiTool.getAPI('URGENTMAIN'),
  levels: (urgent_id) => ApiTool.getAPINodes('URGENTLV', { urgent_id }) ?? [],
  stars: (urgent_id) =>
    (ApiTool.getAPINodes('URGENTSTAR', { urgent_id }) ?? []).map((row) => ({
      ...row,
      cost: [row.equip_type, row.equip_id, row.equip_cost].join('#'),
    })),
  talents: (urgent_id) => ApiTool.getAPINodes('URGENTTALENTSTAR', { urgent_id }) ?? [],
  tiers: (type) =>
    (ApiTool.getAPINodes('URGENT_RESONATE', { type }) ?? []).map((row) => ({ ...row, cap: row.urgent_quality_need })),
  slot_price: (id) => sum(ApiTool.getAPINode('URGENT_RESONATE_UNLOCK', { id })?.cost),
}

export const ZF: WornLine = {
  key: 'zf',
  item: itemtype.ZF,
  slots_from: 6,
  kinds: () => ApiTool.getAPI('ZHANFAMAIN'),
  levels: (zhanfa_id) => ApiTool.getAPINodes('ZHANFALV', { zhanfa_id }) ?? [],
  stars: (zhanfa_id) => ApiTool.getAPINodes('ZHANFASTAR', { zhanfa_id }) ?? [],
  talents: (zhanfa_id) =>
    (ApiTool.getAPINodes('ZHANFATFSTAR', { zhanfa_id }) ?? []).map((row) => ({ ...row, battle_add: row.effect })),
  tiers: (type) =>
    (ApiTool.getAPINodes('ZHANFA_RESONATE', { type }) ?? []).map((row) => ({ ...row, cap: row.zhanfa_quality_need })),
  slot_price: (id) => sum(ApiTool.getAPINode('ZHANFA_RESONATE_UNLOCK', { id })?.cost),
}

export const kind_of = (line: WornLine, id: Cell): GearKind | undefined =>
  line.kinds().find((kind) => kind.id === Number(id))

export const slot_cap = (line: WornLine, quality: number): number => line.tiers(quality)[0]?.cap ?? 0

/** Stars and talent stars of gear: the present row pays the step. */
export const by_present_row = (rows: readonly Step[]): Ladder =>
  by_steps(rows.at(-1)?.star ?? 0, (at) => rows.find(({ star }) => star === at)?.cost)

export type Track = 'level' | 'star' | 'talent_star'

export function ladder_of(line: WornLine, track: Track, id: number): Ladder {
  if (track === 'level') return by_segments(line.levels(id))
  return by_present_row(track === 'star' ? line.stars(id) : line.talents(id))
}
