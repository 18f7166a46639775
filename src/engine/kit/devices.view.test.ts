/** The kit under input that goes through the browser, as a player's does; the other tests make their events themselves. */
import { afterEach, beforeEach, describe, expect, test } from 'vitest'
import { cdp, userEvent } from 'vitest/browser'
import type { DisplayNode } from '../display/DisplayNode'
import type { Point } from '../display/layout'
import { Rect } from '../display/Rect'
import { defineSkin } from '../skin/registry'
import { openStage, type TestStage } from '../testing'
import { TextInput } from '../text/TextInput'
import { Button } from './Button'
import { List } from './List'
import { ListItem } from './ListItem'
import { ProgressBar } from './ProgressBar'
import { Scroller } from './Scroller'
import { Slider } from './Slider'
import { TabBar } from './TabBar'
import { Toggle } from './Toggle'

type Phase = 'down' | 'move' | 'up'
type Device = (phase: Phase, point: Point) => Promise<unknown>

const TOUCH = { down: 'touchStart', move: 'touchMove', up: 'touchEnd' } as const
const MOUSE = { down: 'mousePressed', move: 'mouseMoved', up: 'mouseReleased' } as const
const devices: Record<string, Device> = {
  // A touch that ends must list no points, so the finger drops the last one; the mouse reports its
  // place in each phase.
  finger: (phase, point) =>
    cdp().send('Input.dispatchTouchEvent', { type: TOUCH[phase], touchPoints: phase === 'up' ? [] : [point] }),
  mouse: (phase, point) =>
    cdp().send('Input.dispatchMouseEvent', { type: MOUSE[phase], ...point, button: 'left', clickCount: 1 }),
}

class Row extends ListItem {
  readonly face = this.addChild(Object.assign(new Rect(), { width: 200, height: 100 }))
}

/** The middle of the knob goes from 20 to 420. */
const skin = defineSkin(
  {
    name: 'BareSlider',
    set: { width: 440, height: 100 },
    children: [
      { type: 'ProgressBar', id: 'bar', set: { left: 0, right: 0, height: 100 } },
      { type: 'Rect', id: 'knob', set: { width: 40, height: 40 } },
    ],
  },
  () => ({ ProgressBar, Rect }),
)

let view: TestStage

beforeEach(async () => {
  view = await openStage(720, 1)
  // `stroke` corrects only for the frame, so the canvas has to begin in the page's corner for
  // stage and page points to agree.
  view.renderer.canvas.style.cssText += 'position: fixed; left: 0; top: 0'
})

afterEach(() => {
  // Without a position, `left` and `top` have no effect and may stay.
  view.renderer.canvas.style.position = ''
})

function show<T extends DisplayNode>(node: T, properties: Partial<T>): T {
  view.stage.addChild(Object.assign(node, properties))
  view.step()
  return node
}

describe.each(Object.entries(devices))('with a %s', (_, device) => {
  /** Down at the first point of the stage, through the others, and up. Tests run in a frame, which may be shown smaller. */
  async function stroke(...points: [x: number, y: number][]): Promise<void> {
    // The device events count from the outermost page. In a frame at 30 shown at half size, x =
    // 100 becomes 30 + 100 * 0.5 = 80. Without a frame the fallback gives scale 1 and no offset.
    const frame = window.frameElement?.getBoundingClientRect() ?? new DOMRect(0, 0, innerWidth, innerHeight)
    const scale = frame.width / innerWidth
    const path = points.map(([x, y]) => ({ x: frame.x + x * scale, y: frame.y + y * scale }))
    // Listening starts before the first event, so that the lift cannot be missed. If the browser
    // cancelled the pointer instead, this would never settle.
    const lifted = new Promise((done) => addEventListener('pointerup', done, { once: true }))
    // Index 0 is falsy, so the first point is the 'down' and the others are moves.
    for (const [index, point] of path.entries()) await device(index ? 'move' : 'down', point)
    await device('up', path.at(-1) as Point)
    await lifted
    view.step()
  }

  test('a button is tapped once, also with a tremble, and not when it is left', async () => {
    let taps = 0
    show(new Button(), { width: 200, height: 100 }).on('touchTap', () => taps++)
    await stroke([50, 50])
    await stroke([50, 50], [54, 52])
    await stroke([50, 50], [50, 300])
    // The plain tap and the one that trembles by a few pixels count; the one lifted 200 below the
    // button does not.
    expect(taps).toBe(2)
  })

  test('a switch turns, a tab is chosen, a knob is dragged', async () => {
    const toggle = show(new Toggle(), { width: 100, height: 100 })
    const tabs = show(new TabBar(), { y: 200, renderer: Row, data: ['a', 'b', 'c'] })
    const slider = show(new Slider(), { y: 400, skin, min: 0, max: 4 })
    await stroke([50, 50])
    // Rows are 200 wide with a gap of 8, so the second covers 208 to 408.
    await stroke([300, 250])
    // It first goes sideways, which makes the drag the slider's own, and may then leave it
    // downwards. At 320 the value is (320 - 20) / 400 * 4 = 3.
    await stroke([20, 450], [150, 460], [320, 600])
    expect([toggle.selected, tabs.selectedItem, slider.value]).toEqual([true, 'b', 3])
  })

  test('a tap chooses a row, a drag scrolls the list instead', async () => {
    const scroller = show(new Scroller(), { width: 200, height: 600 })
    const list = scroller.addChild(Object.assign(new List(), { renderer: Row, data: [...'abcdefghijkl'] }))
    await stroke([100, 150])
    await stroke([100, 550], [100, 500], [100, 300])
    // Still the row from the first tap: the drag scrolled and chose nothing.
    expect(list.selectedItem).toBe('b')
    // The finger travels 250, but the exact place depends on real timing, so only a lower bound is
    // asked.
    expect(scroller.scrollV).toBeGreaterThanOrEqual(200)
  })

  test('a field that is tapped keeps the keys until a tap beside it', async () => {
    const field = show(new TextInput(), { width: 400, height: 100 })
    await stroke([50, 50])
    await userEvent.keyboard('ok')
    expect([field.text, field.focused]).toEqual(['ok', true])
    await stroke([50, 400])
    // The focus may leave after the stroke has ended, so this asks repeatedly.
    await expect.poll(() => field.focused).toBe(false)
  })
})
