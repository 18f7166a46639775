/*
 * Checks the running engine in a page: what a failed start leaves behind, how often frames are
 * asked for, and when the stage is laid out, drawn and restored. Each test begins with
 * `openStage`, because all work on the one shared `app`, and then changes the stage and looks at
 * positions, pixels or calls. Spies on the renderer, on `app.draw` and on browser functions count
 * calls or take their place. They sit on shared objects, so each is put back before the next test.
 */
import { BufferImageSource, Texture } from 'pixi.js'
import { expect, onTestFinished, test, vi } from 'vitest'
import { app, runFrames, start } from './app'
import { colorMatrix } from './display/colorMatrix'
import { Rect } from './display/Rect'
import { Scenery } from './display/Scenery'
import { Picture } from './pictures/Picture'
import { loseContext, openStage } from './testing'
import { glyphs } from './text/glyphs'
import { Label } from './text/Label'

/**
 * Rows of five: red is taken from green and green from red, while blue and alpha stay. So 0xff0000
 * shows as [0, 255, 0, 255].
 */
const SWAP = colorMatrix([0, 1, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0])

function lost_context(): WebGL2RenderingContext | null {
  const context = document.createElement('canvas').getContext('webgl2')
  context?.getExtension('WEBGL_lose_context')?.loseContext()
  return context
}

test.each([
  ['without WebGL', () => null],
  ['on a GPU that is lost at once', lost_context],
])('%s the engine does not start, and what is drawn already goes on', async (_, context) => {
  const { stage, step } = await openStage()
  // `context()` runs when the spy is in place but has no return value yet, so `lost_context` still
  // reaches the real `getContext`.
  const getContext = vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(context() as never)
  // `start` awaits the renderer before it calls `app.open`, so a rejection leaves `app` with the
  // stage and renderer it had.
  await expect(start({ parent: document.createElement('div') })).rejects.toThrow()
  getContext.mockRestore()
  stage.addChild(Object.assign(new Label(), { text: 'new', size: 47 }))
  glyphs.reset()
  expect(() => step()).not.toThrow()
  expect(glyphs.bytes).toBeGreaterThan(0)
})

test('a screen that nobody touches moves 30 times a second, and asks for no frames while it is still', async () => {
  await openStage()
  // `performance` is faked too, because a still screen calls `frame(performance.now())` from a
  // timer.
  vi.useFakeTimers({ toFake: ['requestAnimationFrame', 'setTimeout', 'clearTimeout', 'performance'] })
  const moves = vi.spyOn(app, 'draw').mockReturnValue(true)
  const ask = window.requestAnimationFrame
  let frames = 0
  window.requestAnimationFrame = (callback) => {
    frames++
    return ask(callback)
  }
  onTestFinished(() => {
    moves.mockRestore()
    // The real timers come back only in place of the faked ones, and the files after this one need them.
    window.requestAnimationFrame = ask
    vi.useRealTimers()
  })
  runFrames()
  const in_a_second = () => {
    moves.mockClear()
    frames = 0
    // 960 ms hold a whole number of each rhythm: 60 faked frames of 16 ms, 30 draws at every
    // second frame (16 ms is less than `APART`, 32 is not), or 32 timers of 30 ms.
    vi.advanceTimersByTime(960)
    return [moves.mock.calls.length, frames]
  }
  vi.advanceTimersByTime(6000)
  expect(in_a_second()).toEqual([30, 60])
  // An idle frame that draws nothing sets a timer instead of asking for a frame. The 100 ms let
  // the frame already asked for pass before counting.
  moves.mockReturnValue(false)
  vi.advanceTimersByTime(100)
  expect(in_a_second()).toEqual([32, 0])
  // A touch drops the waiting timer and asks for a frame. For the next 5000 ms every frame calls
  // `draw`, even though it still returns false.
  window.dispatchEvent(new Event('pointermove'))
  vi.advanceTimersByTime(100)
  expect(in_a_second()).toEqual([60, 60])
})

test('the stage follows the page and tells', async () => {
  const { stage } = await openStage(1280)
  const right = Object.assign(stage.addChild(new Rect()), { width: 10, right: 0, bottom: 0 })
  const heights: number[] = []
  stage.on('resize', () => heights.push(stage.height))
  app.resize({ width: 960, height: 1400, resolution: 0.25 })
  // `resize` sets both sizes before it tells, so the listener reads 1400. Reading `right.x`
  // settles the layout without a frame: 960 - 0 - 10 = 950.
  expect([heights, right.x, right.y]).toEqual([[1400], 950, 1400])
})

test('a still stage is not drawn again; whatever changes is', async () => {
  const { stage, renderer, step } = await openStage(1280)
  const rect = Object.assign(stage.addChild(new Rect()), { width: 100, height: 100 })
  const mask = Object.assign(new Rect(), { width: 50, height: 50 })
  const draws = vi.spyOn(renderer, 'render')
  // The first `step` uses up what is still pending. Of the two after the change only one may draw,
  // so 1 also proves that the stage came to rest again.
  const drawsAfter = (change: () => void) => {
    step()
    draws.mockClear()
    change()
    step()
    step()
    return draws.mock.calls.length
  }
  // The changes add up in this order: `maskMoved` needs the mask set before it, and `hiddenMoved`
  // needs the node already hidden.
  const changes: Record<string, () => void> = {
    nothing: () => {},
    x: () => Object.assign(rect, { x: 5 }),
    size: () => Object.assign(rect, { width: 50 }),
    color: () => Object.assign(rect, { color: 0xffffff }),
    paint: () => Object.assign(rect, { paint: SWAP }),
    clip: () => Object.assign(rect, { clip: { x: 0, y: 0, width: 10, height: 10 } }),
    clipMoved: () => Object.assign(rect, { clip: { x: 5, y: 0, width: 10, height: 10 } }),
    mask: () => Object.assign(rect, { mask }),
    maskMoved: () => Object.assign(mask, { x: 20 }),
    fading: () => Object.assign(rect, { fadeAsOne: true, alpha: 0.5 }),
    faded: () => Object.assign(rect, { alpha: 0.4 }),
    hidden: () => Object.assign(rect, { visible: false }),
    hiddenMoved: () => Object.assign(rect, { x: 50 }),
  }
  const counts = Object.entries(changes).map(([name, change]) => [name, drawsAfter(change)])
  draws.mockRestore()
  expect(Object.fromEntries(counts)).toEqual({
    ...Object.fromEntries(Object.keys(changes).map((name) => [name, 1])),
    nothing: 0,
    hiddenMoved: 0,
  })
})

test('after the GPU forgot everything the stage looks as before', async () => {
  const { stage, pixel } = await openStage(400, 1)
  const green = Object.assign(stage.addChild(new Rect()), { width: 100, height: 100, color: 0xff0000, paint: SWAP })
  green.clip = { x: 0, y: 0, width: 50, height: 100 }
  const look = () => [pixel(25, 50), pixel(75, 50)]
  const before = look()
  await loseContext(() => app.draw())
  expect(before).toEqual([
    [0, 255, 0, 255],
    [0, 0, 0, 255],
  ])
  expect(look()).toEqual(before)

  // More pictures than are drawn at once, in what is built only now.
  const scenery = stage.addChild(new Scenery())
  // The pictures cover each other from x 100 to 200. Only the last, with `left` 0, is pure blue,
  // so blue at 150 proves that all were drawn in order, each with its own texture.
  for (let left = 17; left >= 0; left--) {
    const resource = new Uint8Array([left ? 255 : 0, 0, 255, 255])
    const texture = new Texture({ source: new BufferImageSource({ resource, width: 1, height: 1 }) })
    scenery.addChild(Object.assign(new Picture(texture), { x: 100, width: 100, height: 100 }))
  }
  expect(pixel(150, 50)).toEqual([0, 0, 255, 255])
})
