/*
 * Draws labels on a real stage and judges them by the pixels that come back, by the calls that
 * reach the batches and the canvas, or by their measured sizes. Each test begins with a fresh
 * stage. `label` puts a text on it, `draw` runs a frame and reads the picture, and `ink` reduces
 * that picture to the box of one exact colour. Texts are therefore plain red or green on a dark
 * ground, so that their places can be compared as numbers.
 */
import latin from '@fontsource/noto-serif-sc/files/noto-serif-sc-latin-700-normal.woff2?url'
import { beforeEach, expect, test, vi } from 'vitest'
import { colorMatrix } from '../display/colorMatrix'
import { Group } from '../display/Group'
import { Rect } from '../display/Rect'
import { Scenery } from '../display/Scenery'
import { openStage, type TestStage, tap } from '../testing'
import { commonest } from './characters'
import { loadTitleFont, warmGlyphs } from './fonts'
import { glyphs } from './glyphs'
import { Label } from './Label'
import type { LinkEvent } from './LinkEvent'

const RED = 0xff0000
const GREEN = 0x00ff00
/**
 * Rows of five, one for each channel that comes out. The second row takes green from the red that
 * goes in and the fourth keeps alpha, so 0xff0000 becomes 0x00ff00.
 */
const RED_TO_GREEN = colorMatrix([0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0])

let game: TestStage

beforeEach(async () => {
  game = await openStage(200, 1, 400)
})

/**
 * `look` comes last, so a test can replace the size and the colour.
 */
const label = (look: Partial<Label>, parent: Group = game.stage): Label =>
  parent.addChild(Object.assign(new Label(), { size: 40, textColor: RED, ...look }))

/** Red, green and blue of each pixel of the stage, from the bottom up. */
function draw(): number[] {
  game.step()
  const { gl, canvas } = game.renderer
  // Rendering and reading stay in one task, because a WebGL canvas may lose its picture once the
  // browser has shown it.
  game.renderer.render(game.stage.view)
  const pixels = new Uint8Array(canvas.width * canvas.height * 4)
  gl.readPixels(0, 0, canvas.width, canvas.height, gl.RGBA, gl.UNSIGNED_BYTE, pixels)
  const words = new DataView(pixels.buffer)
  // A DataView reads the highest byte first, so the bytes 255, 0, 0, 255 give 0xff0000ff, and the
  // shift drops alpha to leave 0xff0000.
  return Array.from({ length: pixels.length / 4 }, (_, i) => words.getUint32(i * 4) >>> 8)
}

/** Left, top, right and bottom of all that is drawn fully in this colour; nothing when there is none. */
function ink(color: number): number[] {
  const { width, height } = game.renderer.canvas
  // Only exact matches count. The blended pixels at the edge of a letter are left out, so a box
  // may be slightly smaller than its letter.
  const found = [...draw().entries()].filter(([, pixel]) => pixel === color).map(([i]) => i)
  if (!found.length) return []
  const xs = found.map((i) => i % width)
  // Rows arrive from the bottom up: in a height of 400, index 0 lies in row 399. Adding 1 below
  // puts right and bottom just past the last pixel.
  const ys = found.map((i) => height - 1 - Math.floor(i / width))
  return [Math.min(...xs), Math.min(...ys), Math.max(...xs) + 1, Math.max(...ys) + 1]
}

test('is drawn as wide as it was measured in the call that set the text, each run in its colour', () => {
  const text = label({ x: 20, y: 20, textFlow: [{ text: 'HH' }, { text: 'HH', style: { textColor: '#00ff00' } }] })
  // Both runs hold the same letters, so the colours must meet halfway. The 8 pixels of tolerance
  // leave room for the blank sides of the letters.
  const middle = 20 + text.textWidth / 2
  const [left = 0, , right = 0] = ink(RED)
  const [nextLeft = 0, , nextRight = 0] = ink(GREEN)
  const misses = [left - 20, right - middle, nextLeft - middle, nextRight - 20 - text.textWidth]
  expect(Math.max(...misses.map(Math.abs))).toBeLessThan(8)
  expect(middle).toBeGreaterThan(60)
})

test('shorter, longer and empty texts leave nothing of the one before', () => {
  const text = label({ text: 'HHHHHH' })
  const long = ink(RED)
  text.text = 'H'
  expect(ink(RED)[2]).toBeLessThan(60)
  text.text = ''
  expect(ink(RED)).toEqual([])
  text.text = 'HHHHHH'
  expect(ink(RED)).toEqual(long)
})

// The endings differ by one character, 244 against 245. The first round draws the glyphs and lets
// the quads grow. After that, `build` must return false each time, so that the quads are only
// updated in place.
test('a long text that changes stays in its batches', () => {
  const text = label({ size: 16 })
  const words = 'a b '.repeat(60)
  const change = () => {
    for (const end of ['9999', '10000']) {
      text.text = words + end
      game.step()
    }
  }
  change()
  const batched = vi.spyOn(game.renderer.renderPipes.batch, 'addToBatch')
  change()
  expect(batched).not.toHaveBeenCalled()
  batched.mockRestore()
})

test('a text that is written letter by letter seldom needs new batches', () => {
  const text = label({ size: 16 })
  const batched = vi.spyOn(game.renderer.renderPipes.batch, 'addToBatch')
  for (let length = 1; length <= 100; length++) {
    text.text = 'x'.repeat(length)
    game.step()
  }
  // A hundred texts, each one glyph longer than the last, may cause fewer than ten additions.
  // Quads that were resized for every letter would fail here.
  expect(batched.mock.calls.length).toBeLessThan(10)
  batched.mockRestore()
})

test('letters look the same wherever the label stands', () => {
  const text = label({ text: 'WeHg', size: 23 })
  const shapes = [0, 0.1, 0.25, 0.5, 0.75, 0.9].map((x) => {
    text.x = 20 + x
    const pixels = draw()
    // Cutting the blank pixels before and after the letters removes their position. The gaps
    // between rows stay the same when a shape moves sideways by whole pixels, so equal shapes give
    // equal strings.
    return pixels
      .slice(pixels.findIndex(Boolean))
      .join()
      .replace(/(,0)+$/, '')
  })
  expect(new Set(shapes).size).toBe(1)
})

test.each([
  ['group', Group],
  ['scenery', Scenery],
])('is as sharp in a scaled %s as a larger text, once the scale rests', (_, Scaled) => {
  const group = game.stage.addChild(Object.assign(new Scaled(), { scaleX: 1.5, scaleY: 1.5 }))
  const scaled = label({ text: 'WeHg' }, group)
  game.step()
  // Scales are looked at every 20 frames, and a view draws for a new one only when two looks in a
  // row agree. The step must be long enough for both.
  game.step(1000)
  const pixels = draw().join()
  scaled.removeSelf()
  label({ text: 'WeHg', size: 60 })
  // Size 40 at scale 1.5 must equal size 60 pixel for pixel. Comparing to `true` keeps a failure
  // from printing both pictures.
  expect(draw().join() === pixels).toBe(true)
})

test('is drawn together with the pictures around it', () => {
  for (let i = 0; i < 3; i++) {
    game.stage.addChild(Object.assign(new Rect(), { width: 10, height: 10, x: i * 50 }))
    label({ text: 'Hg', x: i * 50, stroke: 2, strokeColor: GREEN, underline: true })
  }
  // Rectangles, outlines, letters and underlines alternate, yet one draw call must do for all of
  // them.
  expect(game.draws()).toBe(1)
})

test('takes the colours of the matrix of a group above', () => {
  const group = game.stage.addChild(new Group())
  label({ text: 'H' }, group)
  const place = ink(RED)
  group.paint = RED_TO_GREEN
  expect(ink(GREEN)).toEqual(place)
})

test('finds its glyphs again after the pages were dropped, also one that was hidden then', () => {
  const hidden = label({ text: 'H' })
  const place = ink(RED)
  hidden.visible = false
  label({ text: 'H', x: 100 })
  game.step()
  glyphs.reset()
  // The hidden label would begin left of 100, so this also shows that it is not drawn.
  expect(ink(RED)[0]).toBeGreaterThan(100)
  hidden.visible = true
  // Only left and top are compared, as the second label now stretches the red box to the right.
  expect(ink(RED).slice(0, 2)).toEqual(place.slice(0, 2))
})

test('needs no drawing of characters that were drawn ahead', () => {
  game.step()
  // 花 occurs three times in five, so it alone is drawn ahead. The size must match that of the
  // labels, because glyphs are kept by size.
  warmGlyphs(commonest('花开花落花', 1), { size: 33 })
  game.step(20)
  const drawn = vi.spyOn(CanvasRenderingContext2D.prototype, 'fillText')
  label({ text: '花花', size: 33 })
  game.step()
  label({ text: '花落', size: 33 })
  game.step()
  expect(drawn.mock.calls.map(([character]) => character)).toEqual(['落'])
  drawn.mockRestore()
})

test('is drawn again after the GPU has forgotten everything', async () => {
  label({ text: 'H' })
  const place = ink(RED)
  const restored = new Promise((resolve) =>
    game.renderer.canvas.addEventListener('webglcontextrestored', resolve, { once: true }),
  )
  game.renderer.context.forceContextLoss()
  await restored
  expect(ink(RED)).toEqual(place)
})

test('stands as tall as its text when constraints give it its width, and so does the group around it', () => {
  const group = game.stage.addChild(Object.assign(new Group(), { width: 120 }))
  const text = label({ text: 'one two three', size: 20, left: 10, right: 10, top: 5, bottom: 5 }, group)
  // The label gets 120 - 10 - 10 = 100, which breaks the text into two lines of 24, and the group
  // adds 5 above and below: 48 + 10 = 58. At 400 one line fits, and 24 + 10 = 34.
  expect([text.numLines, text.height, group.height]).toEqual([2, 48, 58])
  group.width = 400
  expect([text.numLines, text.height, group.height]).toEqual([1, 24, 34])
})

test('a tap on a link tells its text and can be kept from what is beneath', () => {
  const told: string[] = []
  const group = game.stage.addChild(new Group())
  group.on('touchTap', () => told.push('row'))
  const text = label({ textFlow: [{ text: 'HH' }, { text: 'HH', style: { href: 'event:7' } }] }, group)
  text.on('link', (event: LinkEvent) => {
    told.push(event.text)
    event.stop()
  })
  // The first tap meets the run without a link and reaches the group. The second meets the link,
  // whose stopped event stops the tap too, so "row" is told once.
  tap(10, 20)
  tap(text.width - 10, 20)
  expect(told).toEqual(['row', '7'])
})

test('titles change to their font when it arrives, unless neither it nor another with it has a character', async () => {
  const able = label({ text: 'Wagh', fontFamily: 'title' })
  const unable = label({ text: 'Waghs', fontFamily: 'title' })
  const widths = [able.width, unable.width]
  // The same file serves throughout, so what counts is the list of characters declared for it. The
  // "s" keeps the second label in its old font until a face that lists it is loaded.
  await loadTitleFont([{ url: latin, characters: 'Wagh' }])
  expect(able.width).not.toBe(widths[0])
  expect(unable.width).toBe(widths[1])
  await loadTitleFont([
    { url: latin, characters: 'Wagh' },
    { url: latin, characters: 's' },
  ])
  expect(unable.width).not.toBe(widths[1])
})
