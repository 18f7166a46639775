/** Joint gear, which the lineup fights with as a whole. View, red dot, battle and server share its rules. */
import type { Many, Side } from '#core/battle/power/records'
import type { Piece } from '#core/battle/power/sources/gear'
import { all_of } from '#core/battle/power/sources/rules'
import { by_segments, type Ladder } from '#core/growth/ladder'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { by_present_row, type StarRow, type TalentRow } from './worn_lines'

export interface JointPiece extends Omit<Piece, 'mid'> {
  quality: number
  star: number
  talent_star: number
  yunling: number
  /** Its place in the lineup, from 1; 0 while it has none. Without a place it doesn't fight, nor does an opponent's. */
  slot: number
}

/** Places that are open from the start. */
export const OPEN_SLOTS = 4

export const new_joint_piece = ({ id, quality }: Pick<Row<'HJMAIN'>, 'id' | 'quality'>): JointPiece => ({
  id,
  quality,
  level: 1,
  star: 1,
  talent_star: 0,
  yunling: 0,
  slot: 0,
})

/** Those with a place, in its order. */
export const in_use = <T extends Pick<Piece, 'slot'>>(pieces: Many<T> | undefined): T[] =>
  all_of(pieces)
    .filter(({ slot }) => slot)
    .sort((a, b) => (a.slot ?? 0) - (b.slot ?? 0))

/** These pieces take the places, in this order. */
export function set_in_use(pieces: Readonly<Record<string, JointPiece>>, ids: readonly number[]): void {
  for (const piece of Object.values(pieces)) piece.slot = ids.indexOf(piece.id) + 1
}

export const awakenings = (heji_id: number) => ApiTool.getAPINodes('HJAWAKE', { heji_id }) ?? []
export const awakening_heroes = ({ condition_val }: Row<'HJAWAKE'>): number[] =>
  String(condition_val).split('|').map(Number)

/** How many awakenings hold one after another: each asks for heroes whom its player must own. */
export function awakened(heji_id: number, { owned_units }: Pick<Side, 'owned_units'>): number {
  const rows = awakenings(heji_id)
  const missing = rows.findIndex((row) => !awakening_heroes(row).every((mid) => owned_units?.[1]?.includes(mid)))
  return missing < 0 ? rows.length : missing
}

/** Best first, for somebody who has these kinds of heroes. */
export function by_rank(heroes: readonly { mid: number }[]): (a: JointPiece, b: JointPiece) => number {
  const side = { owned_units: { 1: heroes.map(({ mid }) => mid) } }
  return (a, b) =>
    b.quality - a.quality ||
    b.star - a.star ||
    b.level - a.level ||
    awakened(b.id, side) - awakened(a.id, side) ||
    b.id - a.id
}

export const joint_stars = (heji_id: number): (StarRow & { star_add: number })[] =>
  (ApiTool.getAPINodes('HJSTAR', { heji_id }) ?? []).map(({ star, star_add, equip_cost: cost, text, text2 }) => ({
    star,
    star_add,
    cost,
    text: text2 || text,
  }))
export const joint_talents = (heji_id: number): readonly TalentRow[] =>
  ApiTool.getAPINodes('HJTALENTSTAR', { heji_id }) ?? []

export type JointTrack = 'level' | 'star' | 'talent_star' | 'yunling'

export function joint_ladder(track: JointTrack, { id: heji_id, quality }: Pick<JointPiece, 'id' | 'quality'>): Ladder {
  if (track === 'star') return by_present_row(joint_stars(heji_id))
  if (track === 'talent_star') return by_present_row(joint_talents(heji_id))
  if (track === 'level') {
    const rows = ApiTool.getAPINodes('HJLV', { heji_id }) ?? []
    return by_segments(rows, { item: rows[0]?.cost_equip_id ?? 0 })
  }
  const rows = ApiTool.getAPINodes('HJYL', { yunling_quality: quality }) ?? []
  return by_segments(rows, { item: rows[0]?.cost_equip ?? 0 })
}

/** Its star caps its spirit link. */
export const link_cap = ({ star }: Pick<JointPiece, 'star'>): number =>
  ApiTool.getAPINode('HJYLLVLOCK', { star })?.level ?? Infinity

export const slot_price = (hole: number): Row<'HJHOLE'>['cost'] | undefined =>
  ApiTool.getAPINode('HJHOLE', { hole })?.cost
