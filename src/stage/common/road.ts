import type { DisplayNode } from '#engine/display/DisplayNode'
import { LayoutBase } from '#engine/kit/layouts/LayoutBase'

export const MAP = { width: 720, height: 1400 }

/** From the foot of a map up to its landmark. */
const STOPS = [
  [180, 1270],
  [440, 1240],
  [590, 1085],
  [360, 990],
  [180, 890],
  [320, 735],
  [570, 690],
  [360, 510],
] as const

/** The map of a chapter; the elite line is played by night. */
export const map_picture = (chapter: number, night: boolean): string =>
  `fbmap${chapter}_jpg?road:${STOPS.join(' ')}${night ? '|time:night' : ''}`

/** Spreads the stages of a chapter along the road, the last at its end. */
export class RoadLayout extends LayoutBase {
  protected override layOut(stages: readonly DisplayNode[]): { width: number; height: number } {
    stages.forEach((stage, place) => {
      const [x = 0, y = 0] = STOPS[Math.ceil(((place + 1) * STOPS.length) / stages.length) - 1] ?? []
      stage.x = x - stage.width / 2
      stage.y = y - stage.height / 2
    })
    return MAP
  }
}
