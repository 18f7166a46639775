import type { Box } from '#engine/pictures/drawing'
import { at, dark, fill } from '../paper'

export interface Effect {
  /** The two colours its parts are drawn in; another pair makes a variant. */
  tones: [a: string, b: string]
  /** Where the parts lie. */
  view: Box
  /** Width of the ivory edge of each part. */
  edge?: number
  parts: Record<string, (a: string, b: string) => string>
}

/** Folded paper from its right half: light left, shade right. */
export const folded = (half: string, colour: string, shade = 0.24) =>
  at(0, 0, fill(half, colour), 0, -1, 1) + fill(half, dark(colour, shade))
