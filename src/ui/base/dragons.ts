import { screen } from '#core/tools/screen'
import { ViewTool } from '#core/views/ViewTool'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Point } from '#engine/display/layout'
import type { List } from '#engine/kit/List'
import { Animation } from '#engine/motion/Animation'

/** Where an animation stands, and how it plays. */
export interface DragonPlace {
  /** By default the foot of the stage, in its middle. */
  x?: number
  y?: number
  scale?: number
  timeScale?: number
  /** Among the container's children; by default above them. */
  index?: number
  play?: boolean
  /** -1 without end. */
  playTimes?: number
  name?: string
}

/** Puts an animation into the container and plays its first clip. */
function add_dragon(figure: Animation, place: DragonPlace, container: DisplayNode): void {
  // biome-ignore lint/plugin: whoever says no place has one that is as high as the stage
  const { x = 360, y = screen.screen_height, scale = 1, timeScale = 1, name = '' } = place
  figure.x = x
  figure.y = y
  figure.scaleX = scale
  figure.scaleY = scale
  figure.timeScale = timeScale
  figure.name = name
  container.addChildAt(figure, place.index ?? container.numChildren)
  if (place.play ?? true) figure.play(undefined, place.playTimes ?? -1)
}

const RISE = 'fasj'
/** ms between one gleam and the next. */
const APART = 300
/** From a point to the middle of its gleam. */
const MIDDLE: Point = { x: 20, y: 24 }

/** A gleam at one point after the other, for what has just risen. */
async function show_jl_ef(
  view: DisplayNode,
  container: DisplayNode,
  points: readonly Point[],
  index = 0,
): Promise<void> {
  const point = points[index]
  const gleam = point && (await ViewTool.as_dragon(view, { name: RISE }))
  if (!gleam) return
  gleam.on('complete', () => ViewTool.oz_remove_dragon(view, gleam))
  add_dragon(gleam, { x: point.x + MIDDLE.x, y: point.y + MIDDLE.y, playTimes: 1 }, container)
  ViewTool.setTimeout(view, show_jl_ef, null, APART, view, container, points, index + 1)
}

const animations_in = (node: DisplayNode): Animation[] =>
  node instanceof Animation ? [node] : node.children.flatMap(animations_in)

/** While a finger moves the list, the animations of its rows stand still. */
function show_lis(view: DisplayNode, list: List): void {
  const { scroller } = list
  if (!scroller) return
  const still = new Map<Animation, number>()
  const halt = (): void => {
    for (const each of animations_in(list)) {
      still.set(each, each.timeScale)
      each.timeScale = 0
    }
  }
  const go_on = (): void => {
    for (const [each, speed] of still) each.timeScale = speed
    still.clear()
  }
  ViewTool.addEventListener(view, scroller, 'changeStart', halt, null)
  ViewTool.addEventListener(view, scroller, 'changeEnd', go_on, null)
}

/** Animations outside of what a view's class names itself. */
export const dragons = { add_dragon, show_jl_ef, show_lis, jl_show_lis_xqian: show_lis, jl_show_lis_zb: show_lis }
