import type { DisplayNode } from '#engine/display/DisplayNode'

/** How an animation is wanted. */
export interface FigureOptions {
  /** Atlas parts. */
  num?: number
  /** Armature; the animation's own name when absent. */
  ani?: string
  /** Colour variant. */
  cor?: string | number
}

/** An animation on the stage. */
export interface Figure extends DisplayNode {
  /** Plays a clip so many times, 0 without end. */
  play(clip?: string, times?: number): unknown
  stop(): unknown
}

/** Where views get their animations. What cannot be had is nothing: every caller lives without it. */
export const figures = {
  /** Waits for what the animation needs. False when it cannot be had. */
  load: async (_name: string, _options: FigureOptions): Promise<boolean> => false,

  /** Made at once of what is in memory. */
  make: (_name: string, _options: FigureOptions): Figure | null => null,
}
