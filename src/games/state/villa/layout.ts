/** How a furnished villa is written and measured. For client and server alike. */

import { unit_type } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Place } from '#engine/display/depth'

/** Cells of the floor each way, and cells of a wall upwards. */
export const SIDE = 18
export const HIGH = 6

export type Piece = Row<'FURNITURE'>

/** What stands on a cell, counted from 1: from the back corner, on walls from below. Papers have no cell. */
export interface Unit {
  id: number
  x: number
  y: number
  /** Mirrored; on a wall: it hangs on the left one. */
  flip: number
}

/** Where things can be in each other's way. */
export enum ground {
  none = 0,
  furniture = 1,
  rugs = 2,
  right_wall = 3,
  left_wall = 4,
}

export const piece_of = (id: number): Piece | undefined => ApiTool.getAPINode('FURNITURE', { id })

export const is_paper = ({ type }: Piece): boolean => type === unit_type.qiangzhi || type === unit_type.diban
export const hangs = ({ type }: Piece): boolean => type === unit_type.qiangshi
export const lies = ({ type }: Piece): boolean => type === unit_type.dishi

export function ground_of(piece: Piece, flip: number): ground {
  if (is_paper(piece)) return ground.none
  if (hangs(piece)) return flip ? ground.left_wall : ground.right_wall
  return lies(piece) ? ground.rugs : ground.furniture
}

/** The cells that it covers: turned with the piece, unless it hangs. */
export function cells_of(piece: Piece, { x, y, flip }: Unit): Place {
  const turned = !!flip && !hangs(piece)
  return { x, y, x0: turned ? piece.width : piece.length, y0: turned ? piece.length : piece.width }
}

const top_of = (piece: Piece): number => (hangs(piece) ? HIGH : SIDE)

/** The nearest cell on which all of it is inside the room. */
export function clamped(piece: Piece, unit: Unit): Unit {
  const { x0, y0 } = cells_of(piece, unit)
  const within = (cell: number, most: number) => Math.max(1, Math.min(cell, most))
  return { ...unit, x: within(unit.x, SIDE + 1 - x0), y: within(unit.y, top_of(piece) + 1 - y0) }
}

const number_of = (text = ''): number => Number.parseInt(text, 10) || 0

/** "id|x|y|flip", joined by "#". What is no text furnishes nothing. */
export function read_layout(text?: unknown): Unit[] {
  if (typeof text !== 'string') return []
  return text
    .split('#')
    .filter(Boolean)
    .map((entry) => {
      const [id, x, y, flip] = entry.split('|')
      return { id: number_of(id), x: number_of(x), y: number_of(y), flip: number_of(flip) }
    })
}

export const write_layout = (units: readonly Unit[]): string =>
  units.map(({ id, x, y, flip }) => [id, x, y, flip].join('|')).join('#')

/** Its decor value. */
export const worth_of = (units: readonly Unit[]): number =>
  units.reduce((sum, { id }) => sum + (piece_of(id)?.stylish ?? 0), 0)

export function count_units(units: readonly Unit[]): Record<number, number> {
  const counts: Record<number, number> = {}
  for (const { id } of units) counts[id] = (counts[id] ?? 0) + 1
  return counts
}

/** How the thing is called in lists of awards. */
export const furniture = (id: number, num = 1) => ({ type: itemtype.UNIT, id, num })
