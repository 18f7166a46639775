import { NetLoader } from '#core/net/NetLoader'
import { state_changed } from '#core/views/changed'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { ListItem } from '#engine/kit/ListItem'
import { Scroller } from '#engine/kit/Scroller'
import { Slider } from '#engine/kit/Slider'
import { running } from '#engine/motion/tween'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import { TextInput } from '#engine/text/TextInput'
import { around, within } from '../member/screen'
import { path } from './flaws'

/** Differences that are told; the others mostly follow from them. */
const TOLD = 4
/** In ms of the game: a step of the clock, and longer than a slide takes. */
const STEP = 50
const SLIDE = 1000

/** Rows of a list get new records, and begin anew. */
const in_row = (node: DisplayNode): boolean => around(node).some((outer) => outer instanceof ListItem)

function frame(): void {
  clock.step(0)
  app.stage.update()
}

/** What turns by itself may be on its way just now: how much time has passed depends on the machine. */
function end_slides(): void {
  const end = clock.now() + SLIDE
  while (clock.now() < end && [...running].some(({ isPassing }) => isPassing)) clock.step(STEP)
}

/** What a player has done before an answer comes: scrolled, moved a slider, written something. */
function busy_hands(): void {
  for (const node of within(app.stage)) {
    if (node instanceof Scroller && node.enabled && !in_row(node)) {
      node.scrollV = node.endV / 2
      node.scrollH = node.endH / 2
    } else if (node instanceof TextInput && !node.text) node.acceptTyped('7', '')
    else if (node instanceof Slider && node.enabled && node.max > node.min) {
      node.value = node.value > node.min ? node.min : node.max
      node.emit('change')
    }
  }
  // What follows her hand by itself has a frame to do so.
  frame()
}

function look_of(node: DisplayNode): string {
  const { x, y } = node.toStage(0, 0)
  const shown: unknown[] = [x, y, node.width, node.height].map(Math.round)
  if (node instanceof Label) shown.push(node.text)
  if (node instanceof Picture) shown.push(node.source)
  return `${path(node)} ${shown.join(' ')}`
}

function redraw(): void {
  state_changed()
  frame()
}

const drawn = (): string[] => within(app.stage).map(look_of)

/** What is written and pictured, wherever it has moved meanwhile. */
const content = (): string[] =>
  within(app.stage).flatMap((node) => {
    if (node instanceof Label) return `${path(node)} ${node.text}`
    return node instanceof Picture ? `${path(node)} ${node.source}` : []
  })

function differences(before: readonly string[], after: readonly string[]): string[] {
  const lost = before.filter((line) => !after.includes(line))
  const found = after.filter((line) => !before.includes(line))
  return [...lost.slice(0, TOLD).map((line) => `- ${line}`), ...found.slice(0, TOLD).map((line) => `+ ${line}`)]
}

/**
 * Open views are drawn again after any answer. What that changes although nothing is different, a line each: such a view
 * loses what she is choosing, and needs to keep it or to say `by_name`.
 */
export function restless(): string[] {
  end_slides()
  frame()
  const asked = new Set(NetLoader.busy)
  const chosen = content()
  redraw()
  const forgotten = differences(chosen, content())
  const requests = [...NetLoader.busy].filter((order) => !asked.has(order)).map(() => 'it asks the server')
  busy_hands()
  const before = drawn()
  redraw()
  return [...requests, ...forgotten, ...differences(before, drawn())]
}
