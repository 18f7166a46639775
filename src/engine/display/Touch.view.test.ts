/*
 * Plays fingers on a newly opened stage and checks which nodes hear of them, and in what order.
 * The squares and the scroller write into one shared log, which a test empties midway when only
 * the next gesture counts. Places are in pixels of the stage, and where waiting matters the test
 * steps the clock itself.
 */
import { beforeEach, expect, test } from 'vitest'
import { app } from '../app'
import { clock } from '../clock'
import { drag, finger, openStage, tap } from '../testing'
import type { DisplayNode } from './DisplayNode'
import { dispatch } from './dispatch'
import { Group } from './Group'
import { Rect } from './Rect'
import type { Stage } from './Stage'
import { ROLL, type Taker } from './Touch'
import { TouchEvent, type TouchType } from './TouchEvent'

const TYPES: TouchType[] = ['touchBegin', 'touchMove', 'touchEnd', 'touchReleaseOutside', 'touchTap']

let stage: Stage
let log: string[]

beforeEach(async () => {
  stage = (await openStage(1280)).stage
  log = []
})

/** A square of 100 that writes down what it hears. */
function square(name: string, x: number, y: number, parent: DisplayNode = stage): Rect {
  const node = Object.assign(parent.addChild(new Rect()), { name, x, y, width: 100, height: 100 })
  // These listeners are added before those of a test, so a square's line is in the log even when a
  // later listener stops the event or removes the square.
  for (const type of TYPES) node.on(type, () => log.push(`${name} ${type.slice(5)}`))
  return node
}

test('a tap goes down from the stage in the capture phase, then up, until somebody stops it', () => {
  // Mirrored and doubled, the group puts its square at stage x -20 to 180. A tap at 100 is 50 in
  // the group and 40 in the square, yet the event still tells 100.
  const group = Object.assign(stage.addChild(new Group()), { x: 200, scaleX: -2 })
  const inner = square('inner', 10, 10, group)
  group.on('touchTap', (event) => {
    log.push(`group ${event.target.name} ${event.currentTarget === group} ${event.stageX}`)
  })
  stage.on('touchTap', () => log.push('capture'), null, true)
  stage.on('touchTap', () => log.push('stage'))
  tap(100, 50)
  expect(log).toEqual(['inner Begin', 'inner End', 'capture', 'inner Tap', 'group inner true 100', 'stage'])
  log = []
  inner.on('touchTap', (event) => event.stop())
  tap(100, 50)
  expect(log.slice(-2)).toEqual(['capture', 'inner Tap'])
  log = []
  stage.on('touchTap', (event) => event.stop(), null, true)
  tap(100, 50)
  expect(log).toEqual(['inner Begin', 'inner End', 'capture'])
})

test('pressing one and releasing on another taps neither, nor what holds them', () => {
  square('a', 0, 0)
  square('b', 200, 0)
  stage.on('touchTap', () => log.push('stage'))
  // The end goes to what lies under the finger, the release outside to what was pressed. As the
  // two differ, no tap is made at all, not even for the stage that holds both.
  drag(50, 50, 250, 50, 20)
  expect(log).toEqual(['a Begin', 'a Move', 'a Move', 'b End', 'a ReleaseOutside'])
})

test('a finger that rolls a little taps what it pressed, also in a scroller and beside other parts', () => {
  const taker = stage.addChild(new DownTaker())
  const node = square('a', 0, 0, taker)
  square('b', 0, 100, taker)
  const places: number[] = []
  node.on('touchEnd', (event) => places.push(event.stageX, event.stageY))
  finger('down', 50, 90)
  finger('move', 54, 100)
  // By now the finger is 20 from where it came, less than `ROLL`, so the scroller is not asked
  // although this is its way. It also lies over `b`, but the end is told to `a`, at 50, 90.
  finger('move', 50, 110)
  finger('up', 50, 110)
  expect(log).toEqual(['halt', 'a Begin', 'a End', 'a Tap'])
  expect(places).toEqual([50, 90])
})

test('what closes at the end of a touch taps nobody behind it', () => {
  square('scene', 0, 0)
  const popup = square('popup', 0, 0)
  // The popup leaves the stage between the end and the tap. The target is not looked up again, so
  // the scene behind it hears nothing.
  popup.on('touchEnd', () => popup.removeSelf())
  tap(50, 50)
  expect(log).toEqual(['popup Begin', 'popup End'])
})

class Panel extends Group {
  protected override hitSelf(): boolean {
    return true
  }
}

test('the two switches: pass by me, pass by my children', () => {
  square('below', 0, 0)
  const holder = stage.addChild(new Panel())
  holder.on('touchTap', () => log.push('holder Tap'))
  square('child', 0, 0, holder)
  // The holder itself is no longer hit but its child is, and the child's tap still passes up
  // through the holder: two lines from one tap. With `touchChildren` off as well, the tap falls
  // through to `below`.
  holder.touchEnabled = false
  tap(50, 50)
  holder.touchChildren = false
  tap(50, 50)
  holder.touchEnabled = true
  tap(50, 50)
  expect(log.filter((line) => line.endsWith('Tap'))).toEqual(['child Tap', 'holder Tap', 'below Tap', 'holder Tap'])
})

test('hidden, masking and flattened nodes are not hit; transparent ones are, and a hit test can be replaced', () => {
  const below = square('below', 0, 0)
  // Alpha 0 stays on for the whole test: each later `below Tap` also shows that a transparent node
  // is hit.
  below.alpha = 0
  const above = square('above', 0, 0)
  const taps = () => {
    log = []
    tap(50, 50)
    return log.at(-1)
  }
  expect(taps()).toBe('above Tap')
  above.scaleX = 0
  expect(taps()).toBe('below Tap')
  above.scaleX = 1
  above.visible = false
  expect(taps()).toBe('below Tap')
  above.visible = true
  above.hitTest = () => null
  expect(taps()).toBe('below Tap')
})

test('two fingers at a time, each with its number', () => {
  const ids: number[] = []
  square('a', 0, 0).on('touchBegin', (event) => ids.push(event.touchId))
  // The third finger comes while two are down and is not kept, so its lifting finds nothing
  // either.
  for (const id of [5, 6, 7]) finger('down', 50, 50, id)
  for (const id of [5, 6, 7]) finger('up', 50, 50, id)
  expect(ids).toEqual([5, 6])
})

test('who has heard a finger come hears it leave, also when what it pressed is gone', () => {
  const outer = stage.addChild(new Group())
  const inner = square('inner', 0, 0, outer)
  outer.on('touchReleaseOutside', () => log.push('outer left'))
  finger('down', 50, 50)
  // The pressed node can hear nothing once it is off the stage. The finger remembers what stood
  // around it, and the innermost of those still on the stage is told.
  outer.removeChild(inner)
  finger('up', 50, 50)
  expect(log).toEqual(['inner Begin', 'outer left'])
})

test('touches switched off for the player still pass when code makes them; a pressed button is let go', () => {
  const node = square('a', 0, 0)
  finger('down', 50, 50)
  app.touch.enabled = false
  // With the switch off, lifting counts as a cancel: the square is let go without an end or a tap.
  // The tap after it is ignored from its start, while the dispatched one goes straight to the
  // node.
  finger('up', 50, 50)
  tap(50, 50)
  dispatch(node, new TouchEvent('touchTap', 50, 50))
  expect(log).toEqual(['a Begin', 'a ReleaseOutside', 'a Tap'])
})

/**
 * The least a scroller can be: it takes only fingers that go down, and logs only y.
 */
class DownTaker extends Group implements Taker {
  wants(_dx: number, dy: number): boolean {
    return dy > 0
  }
  dragStart(_x: number, y: number): void {
    log.push(`from ${y}`)
  }
  dragMove(_x: number, y: number): void {
    log.push(`to ${y}`)
  }
  dragEnd(): void {
    log.push('end')
  }
  halt(): void {
    log.push('halt')
  }
}

test('a scroller takes over a finger that goes its way, from where it no longer taps', () => {
  const taker = stage.addChild(new DownTaker())
  square('a', 0, 0, taker)
  // The first move, to 60, is 30 from the start. The drag begins 22 along that way, at 52, and the
  // same move is then passed on as `to 60`.
  drag(50, 30, 50, 90, 20)
  expect(log).toEqual(['halt', 'a Begin', 'a ReleaseOutside', `from ${30 + ROLL}`, 'to 60', 'to 90', 'end'])
  log = []
  // Sideways `dy` is 0, so the scroller refuses, and it is asked only once per finger. The finger
  // ends on the square it pressed and still taps, however far it went.
  drag(30, 50, 90, 50, 20)
  expect(log).toEqual(['halt', 'a Begin', 'a Move', 'a Move', 'a End', 'a Tap'])
})

test('a scroller follows one finger; a second one on it does nothing', () => {
  const taker = stage.addChild(new DownTaker())
  square('a', 0, 0, taker)
  finger('down', 50, 10, 1)
  finger('down', 50, 20, 2)
  log = []
  // At 50 finger 1 has gone 40 and gets the scroller. Finger 2 has gone 30 and finds it taken, so
  // it is dropped, and its move to 70 and its lifting leave no trace.
  for (const y of [50, 70]) for (const id of [1, 2]) finger('move', 50, y, id)
  for (const id of [1, 2]) finger('up', 50, 70, id)
  expect(log).toEqual(['a ReleaseOutside', `from ${10 + ROLL}`, 'to 50', 'a ReleaseOutside', 'to 70', 'end'])
})

test('the tap that closes a window does not reach what lies under it; elsewhere she may go on', () => {
  const window = square('window', 0, 0)
  window.on('touchTap', () => {
    stage.removeChild(window)
    app.touch.uncover()
  })
  square('under', 0, 0)
  square('beside', 200, 0)
  // The window was added first and would lie at the bottom; it has to be on top to be tapped.
  stage.setChildIndex(window, stage.numChildren - 1)
  const taps = (...places: number[]): string[] => {
    log = []
    for (const x of places) tap(x, 50)
    return log.filter((line) => line.endsWith('Tap'))
  }
  // 55 is within 40 of the tap that closed the window, so it is swallowed. 250 is not, and it
  // becomes the new last place, which is why the next tap at 50 gets through without a wait.
  expect(taps(50, 55, 250)).toEqual(['window Tap', 'beside Tap'])
  expect(taps(50)).toEqual(['under Tap'])
})

// Each row gives the pauses before the taps, then the times since the closing at which a tap
// reached the square. A swallowed tap puts the end off to 300 ms after itself, but never past
// 1000. Taps at 200 and 400 move it to 500 and 700, so one at 700 gets through.
test.each([
  ['without a pause, she means it after a second', [200, 200, 200, 200, 200, 200], [1000, 1200]],
  ['after a pause, she has seen it', [200, 200, 300], [700]],
])('who taps on where a window has closed does not reach what lay under it; %s', (_, pauses, reached) => {
  square('under', 0, 0)
  // This tap sets the last place; without it, closing would hold back nothing here.
  tap(50, 50)
  app.touch.uncover()
  const closed = clock.now()
  const heard = pauses.flatMap((pause) => {
    clock.step(pause)
    log = []
    tap(50, 50)
    return log.includes('under Tap') ? clock.now() - closed : []
  })
  expect(heard).toEqual(reached)
})
