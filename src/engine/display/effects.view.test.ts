/*
 * Draws small scenes and reads single pixels back, to check paint, round, clip, mask and
 * fadeAsOne, alone and together. The helpers rect and group add nodes to a stage that is opened
 * anew for each test, and at reads the colours at several points. SHIFT turns red into green at
 * the first pass and into blue at the second, so a pixel tells how often a matrix was applied.
 */
import { Sprite, Texture } from 'pixi.js'
import { beforeEach, expect, test } from 'vitest'
import { openStage, type Pixel, type TestStage } from '../testing'
import { colorMatrix } from './colorMatrix'
import type { DisplayNode } from './DisplayNode'
import { Group } from './Group'
import { Rect } from './Rect'

const BLACK: Pixel = [0, 0, 0, 255]
const RED: Pixel = [255, 0, 0, 255]
const GREEN: Pixel = [0, 255, 0, 255]
const BLUE: Pixel = [0, 0, 255, 255]
/** Red becomes green, green becomes blue. */
const SHIFT = colorMatrix([0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 1, 0])

let game: TestStage

beforeEach(async () => {
  game = await openStage(400, 1)
})

function rect(parent: DisplayNode, color: number, x: number, y: number, width = 100, height = 100): Rect {
  return Object.assign(parent.addChild(new Rect()), { color, x, y, width, height })
}

/**
 * The default parent is looked up at the call, so it is the stage of the running test.
 */
function group(properties: Partial<Group> = {}, parent: DisplayNode = game.stage): Group {
  return Object.assign(parent.addChild(new Group()), properties)
}

/** The colours at these points of the stage. */
const at = (...points: [number, number][]) => points.map(([x, y]) => game.pixel(x, y))

test('a colour matrix holds for all below, also for what comes later, and adds to theirs', () => {
  const painted = group({ paint: SHIFT })
  rect(painted, 0xff0000, 0, 0)
  // Red below it passes through SHIFT twice, as combine multiplies the group's matrix with its
  // own, and comes out blue.
  const inner = group({ paint: SHIFT }, painted)
  rect(inner, 0xff0000, 100, 0)
  const free = rect(game.stage, 0xff0000, 200, 0)
  expect(at([50, 50], [150, 50], [250, 50])).toEqual([GREEN, BLUE, RED])
  painted.addChild(free)
  // Outside painted, inner keeps its own SHIFT alone, so its blue goes back to green.
  inner.moveTo(game.stage)
  expect(at([50, 50], [150, 50], [250, 50])).toEqual([GREEN, GREEN, GREEN])
  painted.paint = 0
  expect(at([50, 50], [150, 50], [250, 50])).toEqual([RED, GREEN, RED])
})

test('many painted and round pictures among others need no draw of their own', () => {
  // Even numbers get paint 0, which changes no colour, and every third is round, so the kinds are
  // mixed in drawing order.
  for (let i = 0; i < 60; i++)
    Object.assign(rect(game.stage, 0xff0000, i, 0), { paint: i % 2 && SHIFT, round: i % 3 === 0 })
  expect(game.draws()).toBe(1)
})

test('a round picture is cut to its ellipse, also mirrored and greyed', () => {
  const node = rect(game.stage, 0xff0000, 200, 0, 200, 100)
  node.round = true
  // Mirrored around x 200, the picture covers 0 to 200. The point (10, 10) is outside the ellipse,
  // as 0.9² + 0.8² = 1.45 is above 1; (100, 5) is inside with 0.81.
  node.scaleX = -1
  expect(at([100, 50], [10, 10], [190, 90], [100, 5])).toEqual([RED, BLACK, BLACK, RED])
  node.paint = SHIFT
  expect(at([100, 50], [10, 10])).toEqual([GREEN, BLACK])
})

/** Columns of red and green, a pixel each. */
class Stripes extends Group {
  protected override createView(): Sprite {
    const canvas = new OffscreenCanvas(8, 8)
    const context = canvas.getContext('2d')
    for (let x = 0; x < 8; x++) {
      if (context) context.fillStyle = x % 2 ? '#0f0' : '#f00'
      context?.fillRect(x, 0, 1, 8)
    }
    return new Sprite({ texture: Texture.from({ resource: canvas }, true), roundPixels: true })
  }
}

test('what stands on whole pixels still does when it is painted', () => {
  // The place rounds to (10, 0), so stage pixel 12 shows column 2, which is red.
  const node = Object.assign(game.stage.addChild(new Stripes()), { x: 10.4, y: 0.4 })
  expect(at([12, 4], [13, 4])).toEqual([RED, GREEN])
  node.paint = SHIFT
  expect(at([12, 4], [13, 4])).toEqual([GREEN, BLUE])
})

test('a clip cuts in the coordinates of its node: mirrored, scaled, nested, on a picture', () => {
  const outer = group({ x: 300, scaleX: -2, clip: { x: 0, y: 0, width: 100, height: 50 } })
  const inner = group({ clip: { x: 50, y: 0, width: 100, height: 100 } }, outer)
  rect(inner, 0xff0000, 0, 0, 200, 200)
  // On the stage, outer leaves x 100 to 300 and y 0 to 50, inner x 0 to 200 and y 0 to 100. Both
  // together leave x 100 to 200 and y 0 to 50.
  expect(at([150, 25], [210, 25], [90, 25], [150, 60])).toEqual([RED, BLACK, BLACK, BLACK])
  const picture = rect(game.stage, 0x00ff00, 400, 0)
  picture.clip = { x: 0, y: 20, width: 30, height: 30 }
  expect(at([415, 35], [435, 35], [415, 10])).toEqual([GREEN, BLACK, BLACK])
  picture.clip = null
  expect(at([435, 35])).toEqual([GREEN])
})

test('a clip turns with what holds it, and back', () => {
  const holder = group({ x: 200, y: 100 })
  rect(group({ clip: { x: 0, y: 0, width: 50, height: 50 } }, holder), 0xff0000, 0, 0)
  holder.rotation = 45
  // The lowest corner of the turned square is at y = 100 + 50 * √2, about 171, between the first
  // two points.
  expect(at([200, 160], [200, 180], [225, 105])).toEqual([RED, BLACK, BLACK])
  holder.rotation = 0
  expect(at([225, 125], [255, 125])).toEqual([RED, BLACK])
})

test('a clip of width 0 shows nothing; a clip holds around and inside what is drawn on its own', () => {
  rect(group({ clip: { x: 0, y: 0, width: 0, height: 50 } }), 0xff0000, 0, 0)
  expect(at([0, 10])).toEqual([BLACK])
  const fading = group({ clip: { x: 0, y: 0, width: 50, height: 50 }, fadeAsOne: true, alpha: 0.5 })
  rect(group({ clip: { x: 0, y: 0, width: 100, height: 20 } }, fading), 0xff0000, 0, 0)
  rect(game.stage, 0x00ff00, 300, 0)
  const [shown, ...rest] = at([25, 10], [25, 30], [75, 10], [350, 50])
  // Half of 255 on black; the precision of -1 allows a difference below 5.
  expect(shown?.[0]).toBeCloseTo(128, -1)
  expect(rest).toEqual([BLACK, BLACK, GREEN])
})

test('a fading group does not show its parts through each other', () => {
  const fading = group({ alpha: 0.5 })
  rect(fading, 0xff0000, 0, 0)
  rect(fading, 0x00ff00, 0, 0)
  // Drawn one by one, green at half alpha lets half of the faded red through: 255 / 4, about 64.
  expect(game.pixel(50, 50)[0]).toBeGreaterThan(50)
  fading.fadeAsOne = true
  expect(game.pixel(50, 50)[0]).toBe(0)
  expect(game.pixel(50, 50)[1]).toBeCloseTo(128, -1)
  fading.alpha = 1
  expect(at([50, 50])).toEqual([GREEN])
})

/** Opaque black on its left half, nothing on the right. */
class HalfMask extends Rect {
  /**
   * Made once, since CutFilter.follow compares textures by identity and would report a change at
   * each new one.
   */
  private readonly half = halfTexture()
  override get maskTexture(): Texture {
    return this.half
  }
}

function halfTexture(): Texture {
  const canvas = new OffscreenCanvas(20, 20)
  canvas.getContext('2d')?.fillRect(0, 0, 10, 20)
  return Texture.from({ resource: canvas }, true)
}

test('a mask cuts to its opaque part, whatever its colour, and follows where it stands', () => {
  const masked = rect(game.stage, 0xff0000, 0, 0, 400, 100)
  const holder = group({ x: 100 })
  const mask = Object.assign(holder.addChild(new HalfMask()), { width: 100, height: 100 })
  masked.mask = mask
  expect(at([125, 50], [175, 50], [50, 50])).toEqual([RED, BLACK, BLACK])
  holder.x = 300
  // Mirrored around 300, the mask covers 200 to 300, and its opaque half is 250 to 300.
  holder.scaleX = -1
  expect(at([275, 50], [225, 50], [125, 50])).toEqual([RED, BLACK, BLACK])
  masked.mask = null
  expect(at([50, 50])).toEqual([RED])
})

test('a mask without a parent stands in what it cuts, and is no child of it', () => {
  const masked = group({ x: 200 })
  rect(masked, 0xff0000, 0, 0)
  masked.mask = Object.assign(new HalfMask(), { x: 10, width: 40, height: 100 })
  expect(masked.numChildren).toBe(1)
  // maskCut goes through the masked group here, so the opaque half, 10 to 30 in the group, is 210
  // to 230 on the stage.
  expect(at([220, 50], [240, 50], [205, 50])).toEqual([RED, BLACK, BLACK])
})

class Framed extends Rect {
  private made = 0
  protected override createView(): Sprite {
    // Red at first, green when made again. Through SHIFT that reads green, then blue, which proves
    // both a new view and the old paint.
    return new Sprite({ texture: Texture.WHITE, tint: this.made++ ? 0x00ff00 : 0xff0000 })
  }
  remake(): void {
    this.renewView()
  }
}

test('a node that needs another object keeps its place, paint and clip', () => {
  const node = Object.assign(game.stage.addChild(new Framed()), { width: 100, height: 100, paint: SHIFT })
  node.clip = { x: 0, y: 0, width: 50, height: 100 }
  // Added later, it lies over node; were the renewed view put on top, (5, 5) would turn blue.
  rect(game.stage, 0xff0000, 0, 0, 10, 10)
  expect(at([30, 50], [70, 50], [5, 5])).toEqual([GREEN, BLACK, RED])
  node.remake()
  expect(at([30, 50], [70, 50], [5, 5])).toEqual([BLUE, BLACK, RED])
})
