import { OZ_COMMON } from '#core/names/common'

/** Height of a stage without room to spare. */
const COMPACT = 1280

const state = { stage: OZ_COMMON.GS_HEIGHT as number, scene: OZ_COMMON.GS_HEIGHT as number }

const capped = (): number => Math.min(state.stage, OZ_COMMON.GS_HEIGHT)

/** The stage became this high, in design pixels at a width of 720. */
export function fit_stage(height: number): void {
  state.stage = height
  state.scene = capped()
}

/** Measures of the fitted stage, in design pixels. */
export const screen = {
  /** Height of the area that the current scene uses. */
  get screen_height(): number {
    return state.scene
  },
  /** Height of the whole stage. */
  get screen_height2(): number {
    return state.stage
  },
  /** What the scene has more than a compact stage. */
  get screen_dif(): number {
    return Math.max(0, state.scene - COMPACT)
  },
  /** Is there room to spare? */
  get s_all(): boolean {
    return state.stage > COMPACT
  },
  /** Margins that a view gives its content at the top and at the bottom. */
  get sy(): number {
    return screen.s_all ? 40 : 0
  },
  get sbottom(): number {
    return screen.s_all ? 26 : 0
  },
  /** Where the design stage begins on a higher one. */
  get sy2(): number {
    return Math.max(0, (state.stage - OZ_COMMON.GS_HEIGHT) / 2)
  },
}

/** A scene is entered: 1 an ordinary one, 2 one of full height. Its height. */
export function set_screen_height(mode: 1 | 2): number {
  state.scene = mode === 2 ? state.stage : capped()
  return state.scene
}
