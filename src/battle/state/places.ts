import type { Figure } from '../sim/picture'
import type { Place } from './show'

const WIDTH = 720
/** The lane between the sides is much wider than any gap within one. */
const FRONT = 244
const BACK = 110
/** The middle row stands back by so much: no head covers the bars above it. */
const INDENT = 44
/** From the lowest feet to the foot of the stage. */
const FOOT = 196

/** The x of each slot on the player's side, how many rows it is above the lowest, and its size. */
const SLOTS: Readonly<Record<number, [x: number, rows: number, size?: number]>> = {
  1: [FRONT, 2],
  4: [FRONT - INDENT, 1],
  2: [FRONT, 0],
  3: [BACK, 2.2],
  6: [BACK - INDENT, 1.2],
  5: [BACK, 0.2],
  7: [177, 2.55, 0.75],
  8: [50, 2.55, 0.7],
  9: [290, 2.55, 0.7],
}

const within = (value: number, least: number, most: number): number => Math.max(least, Math.min(most, value))

/** Half the width of a body, beside its height. Who is larger than a person needs more room at the edge. */
const HALF = 0.4

/** Where a figure stands on a stage of this height, with so many times the size of a person. */
export function place_of(
  { id, pos_id, pos_info }: Pick<Figure, 'id' | 'pos_id' | 'pos_info'>,
  stage: number,
  large = 1,
): Place {
  const gap = Math.min(256, (stage - 320) / 4)
  const [x, rows, size = 1] = pos_info
    ? [within(pos_info.x + 58, 60, WIDTH / 2), within((pos_info.d - 23) / 122, 0, 2.55)]
    : (SLOTS[pos_id] ?? [FRONT - INDENT, 1])
  const height = size * Math.min(250, 0.96 * gap)
  const from_edge = large > 1 ? within(HALF * height * large, x, WIDTH / 2) : x
  return { x: id > 0 ? from_edge : WIDTH - from_edge, y: stage - FOOT - rows * gap, height }
}
