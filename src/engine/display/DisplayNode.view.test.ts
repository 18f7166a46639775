/*
 * Checks nodes through what reaches the screen or comes out of their methods: drawing order by the
 * colour of one pixel, tolerance of foreign properties, conversion of points, and views left
 * behind. Every test gets a fresh stage.
 */
import { beforeEach, expect, test } from 'vitest'
import { findLeaks } from '../leaks'
import { openStage, type TestStage } from '../testing'
import { Group } from './Group'
import { Rect } from './Rect'

let game: TestStage

beforeEach(async () => {
  game = await openStage(400)
})

const RED = 0xff0000
const GREEN = 0x00ff00
const BLUE = 0x0000ff

const square = (color: number, properties: object = {}) =>
  Object.assign(new Rect(), { color, width: 100, height: 100 }, properties)

/** The colour on top at (50, 50). */
function top(): number {
  const [red, green, blue] = game.pixel(50, 50)
  return (red << 16) | (green << 8) | blue
}

test('later children are drawn over earlier ones, whatever was hidden, shown and moved between', () => {
  const { stage } = game
  const red = stage.addChild(square(RED))
  const green = stage.addChild(square(GREEN, { visible: false }))
  const blue = stage.addChild(square(BLUE))
  expect(top()).toBe(BLUE)
  // Now green, blue, red. Green is hidden and has no view yet, so red's index is 2 among the nodes
  // but 1 among the views.
  red.zIndex = 2
  expect(top()).toBe(RED)
  green.visible = true
  expect(top()).toBe(RED)
  red.visible = false
  // 5 is cut to the last index, 2.
  green.zIndex = 5
  expect(top()).toBe(GREEN)
  blue.moveTo(stage.addChild(new Group()))
  expect(top()).toBe(BLUE)
})

test('a record copied field by field sets what the node knows and harms nothing else', () => {
  const record = {
    x: 0,
    scale: 3,
    _scale: 2,
    uid: 7,
    position: 'top',
    effects: [1],
    listeners: 2,
    type: 'png',
    id: 1,
    skew: 9,
  }
  const node = game.stage.addChild(square(RED))
  // Several of these keys are also members of PixiJS containers. They do no harm because a node
  // holds its view instead of being one.
  Object.assign(node, record, { right: undefined })
  node.on('change', () => {})
  expect(top()).toBe(RED)
  expect(node.x).toBe(0)
})

test('points go to the stage and back through whatever turns, mirrors and shrinks', () => {
  const outer = Object.assign(game.stage.addChild(new Group()), { x: 100, y: 50, rotation: 90, scaleX: 2 })
  const inner = Object.assign(outer.addChild(new Group()), { x: 10, scaleX: -1, anchorX: 5, width: 20 })
  const point = inner.toStage(0, 0)
  // Inner: (0 - 5) * -1 + 10 = 15. Outer doubles that to 30, turns it by 90 degrees to (0, 30) and
  // adds (100, 50).
  expect([Math.round(point.x), Math.round(point.y)]).toEqual([100, 80])
  const back = inner.toLocal(point.x, point.y)
  expect(back.x).toBeCloseTo(0)
  expect(back.y).toBeCloseTo(0)
})

test('hidden, masking and moved nodes leave no drawn object behind', async () => {
  const leaks = await findLeaks(() => {
    const view = game.stage.addChild(new Group())
    const hidden = view.addChild(new Group())
    const moved = view.addChild(square(RED))
    hidden.visible = false
    const neverShown = Object.assign(new Group(), { visible: false })
    // `neverShown` has no view, so the view of `moved` is destroyed on the way instead of carried
    // over.
    view.addChild(neverShown).addChild(moved)
    // The mask gets a view that hangs in no parent, so destroying the views above would not reach
    // it.
    view.mask = hidden.addChild(square(GREEN))
    game.step()
    game.stage.removeChild(view)
  })
  expect(leaks).toEqual({})
})
