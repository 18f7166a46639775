/*
 * Scores a set of gear by the points of its pieces in LDEQUIP, and answers a changed set when a
 * piece is put on, taken off, or the best is chosen for every slot. A piece's `type`, as text, is
 * the slot it fits, and 0 marks an empty one. The gear passed in stays as it was, so callers must
 * keep the answer.
 */
import type { Many } from '#core/battle/power/records'
import { all_of, total } from '#core/battle/power/sources/rules'
import type { Owned } from '#core/growth/cost'
import { item } from '#core/growth/cost'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'

/** Slot > item. */
export type SixPathsGear = Readonly<Record<string, number>>

export const SLOTS = ['1', '2', '3', '4'] as const

export const piece_of = (equip_id: number): Row<'LDEQUIP'> | undefined => ApiTool.getAPINode('LDEQUIP', { equip_id })
/**
 * An id without a row counts 0 points.
 */
const score_of = (equip_id: Cell = 0): number => piece_of(Number(equip_id))?.point ?? 0
export const score = (gear: Many<Cell> | undefined): number => total(all_of(gear), score_of)

/** What the owner has for a slot, the best first. */
export const pieces_for = (slot: string, owned: Owned): Row<'LDEQUIP'>[] =>
  ApiTool.getAPI('LDEQUIP')
    .filter(({ equip_id, type }) => String(type) === slot && owned(item(equip_id, 1)) > 0)
    .sort((a, b) => b.point - a.point)

export const with_six_paths_piece = (gear: SixPathsGear, equip_id: number): SixPathsGear => {
  // An id without a row has no slot, and the same gear comes back.
  const slot = piece_of(equip_id)?.type
  return slot ? { ...gear, [slot]: equip_id } : gear
}

/**
 * The slot stays, with 0 in it.
 */
export const without_piece = (gear: SixPathsGear, equip_id: number): SixPathsGear =>
  Object.fromEntries(Object.entries(gear).map(([slot, id]) => [slot, id === equip_id ? 0 : id]))

/** The best that there is for every slot. */
export function best_gear(gear: SixPathsGear, owned: Owned): SixPathsGear {
  const better = SLOTS.flatMap((slot) => {
    const best = pieces_for(slot, owned)[0]
    // Only a higher score replaces a piece: at 50 against 50 the worn one stays.
    return best && best.point > score_of(gear[slot]) ? [[slot, best.equip_id] as const] : []
  })
  return { ...gear, ...Object.fromEntries(better) }
}
