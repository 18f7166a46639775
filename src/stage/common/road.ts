import type { DisplayNode } from '#engine/display/DisplayNode'
import { LayoutBase } from '#engine/kit/layouts/LayoutBase'

export const MAP = { width: 720, height: 1400 }

type Road = readonly (readonly [x: number, y: number])[]

/** From the foot of a map up to its landmark. The empress stands to the left of a stop and needs 140 there. */
const FROM_THE_LEFT: Road = [
  [180, 1270],
  [440, 1240],
  [590, 1085],
  [360, 990],
  [180, 890],
  [320, 735],
  [570, 690],
  [360, 510],
]
const FROM_THE_RIGHT: Road = [
  [580, 1250],
  [350, 1190],
  [180, 1090],
  [250, 920],
  [490, 980],
  [590, 800],
  [330, 710],
  [360, 510],
]

/** Two chapters that follow each other have different roads. */
const road_of = (chapter: number): Road => (chapter % 2 ? FROM_THE_LEFT : FROM_THE_RIGHT)

/** The map of a chapter; the elite line is played by night. */
export const map_picture = (chapter: number, night: boolean): string =>
  `fbmap${chapter}_jpg?road:${road_of(chapter).join(' ')}${night ? '|time:night' : ''}`

/** A road with at least so many stops: where it has too few, others come halfway between those that lie farthest apart. */
function with_stops(road: Road, count: number): Road {
  if (road.length >= count) return road
  const legs = road.slice(1).map(([x, y], start) => {
    const [from_x, from_y] = road[start] ?? [x, y]
    return { start, length: Math.hypot(x - from_x, y - from_y), middle: [(x + from_x) / 2, (y + from_y) / 2] as const }
  })
  const [longest] = legs.toSorted((one, other) => other.length - one.length)
  if (!longest) return road
  return with_stops(road.toSpliced(longest.start + 1, 0, longest.middle), count)
}

/** Spreads the stages of a chapter along its road, the last at the road's end. */
export class RoadLayout extends LayoutBase {
  private stops = road_of(1)

  set chapter(chapter: number) {
    this.stops = road_of(chapter)
    this.changed()
  }

  protected override layOut(stages: readonly DisplayNode[]): { width: number; height: number } {
    const stops = with_stops(this.stops, stages.length)
    stages.forEach((stage, place) => {
      const [x = 0, y = 0] = stops[Math.ceil(((place + 1) * stops.length) / stages.length) - 1] ?? []
      stage.x = x - stage.width / 2
      stage.y = y - stage.height / 2
    })
    return MAP
  }
}
