/** Where cells lie in the picture of a villa, measured from the back corner of its floor. */
import type { Place } from '#engine/display/depth'
import { HIGH, SIDE } from './layout'
import type { Spot } from './map'

/** A cell is 60 wide and 30 high on the floor; on a wall 30 wide. */
const CELL = 30

export type Point = readonly [x: number, y: number]

/** The back corner of a cell of the floor; of a wall, its lower corner at the back. */
export function get_pos({ x, y }: Spot, wall?: 'left' | 'right'): Point {
  if (!wall) return [CELL * (x - y), (CELL / 2) * (x + y - 2)]
  const along = CELL * x - 26
  return [wall === 'left' ? -along : along, (CELL / 2) * x - CELL * y + 17]
}

/** The middle of a cell of the floor, where somebody stands. */
export const feet_at = ({ x, y }: Spot): Point => [CELL * (x - y), (CELL / 2) * (x + y - 1)]

/** Cells from the back corner, in parts: how far a point of the floor lies along x and along y. */
const floor_at = (px: number, py: number): Spot => ({
  x: (px / CELL + (2 * py) / CELL) / 2,
  y: ((2 * py) / CELL - px / CELL) / 2,
})

/** The cell of the floor under a point; it may lie outside the room. */
export function floor_cell(px: number, py: number): Spot {
  const { x, y } = floor_at(px, py)
  return { x: Math.floor(x) + 1, y: Math.floor(y) + 1 }
}

/** The cell of a wall under a point, and which wall that is. */
export function wall_cell(px: number, py: number): Spot & { flip: number } {
  const along = Math.abs(px)
  const up = along / 2 - py
  return { x: Math.floor(along / CELL) + 1, y: Math.floor(up / CELL) + 1, flip: Number(px < 0) }
}

export const on_floor = ({ x, y }: Spot): boolean => x >= 1 && y >= 1 && x <= SIDE && y <= SIDE
export const on_wall = ({ x, y }: Spot): boolean => x >= 1 && y >= 1 && x <= SIDE && y <= HIGH

/** Is the point on what stands there, so many pixels high? */
export function is_on({ x, y, x0, y0 }: Place, high: number, px: number, py: number): boolean {
  const [left, top] = get_pos({ x, y })
  const aside = (px - left) / CELL
  const near = (py - top) / (CELL / 2)
  const far = (py - top + high) / (CELL / 2)
  const from = Math.max(near, Math.abs(aside))
  const to = Math.min(far, 2 * x0 - aside, 2 * y0 + aside)
  return from <= to
}
