/*
 * Places elements by a pattern chosen by name, which turns an element's index into a point. All
 * points are worked out first, then set on the elements, which keep their own size. The farthest
 * point also gives the size of the content.
 */
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Point } from '#engine/display/layout'
import { LayoutBase, type Size } from '#engine/kit/layouts/LayoutBase'

interface ArithmeticOptions {
  type: string
  width?: number
  height?: number
  desc?: number
  gap?: number
}

/** Places of a block of the story's map; blocks follow each other downwards. */
const STORY: readonly Point[] = [
  { x: 194, y: 133 },
  { x: 451, y: 290 },
  { x: 247, y: 408 },
  { x: 451, y: 571 },
  { x: 386, y: 828 },
  { x: 145, y: 734 },
]
const BLOCK = 864
const STORY_START = 411
const ROOM_BELOW = 200

type Pattern = (place: number, count: number, options: Required<ArithmeticOptions>) => Point

/**
 * An element's index counts from 0. With width 90 and desc 46, `desc` puts places 0 to 3 at x 0,
 * 70, 136 and 206, the odd ones at y 61.
 */
const PATTERNS: Record<string, Pattern> = {
  /** Two lines, the lower one shifted. */
  desc: (place, _, { width, desc }) =>
    place % 2 ? { x: width - 20 + ((place - 1) / 2) * (width + 46), y: 61 } : { x: (place / 2) * (desc + width), y: 0 },
  /** A line whose last element stands closer and a little higher. */
  spe(place, count, { width, desc }) {
    const last = place === count - 1
    return { x: place * (width + desc) + 30 - (last ? desc : 0), y: last ? -5 : 0 }
  },
  hor: (place, _, { width, gap }) => ({ x: place * (gap + width), y: 0 }),
  juqing(place) {
    // Place 0 finds no slot at index -1 and takes the start point instead. Place 7 is slot 0
    // again, one block lower: y 133 + 864 = 997.
    const slot = STORY[(place - 1) % STORY.length]
    return slot ? { x: slot.x, y: slot.y + BLOCK * Math.floor((place - 1) / STORY.length) } : { x: STORY_START, y: 0 }
  },
}

/** Elements in one of four fixed patterns. */
export class OZArithmeticLayout extends LayoutBase {
  private readonly options: Required<ArithmeticOptions>

  constructor(options: ArithmeticOptions) {
    super()
    this.options = { width: 0, height: 0, desc: 0, gap: 0, ...options }
  }

  protected override layOut(elements: readonly DisplayNode[]): Size {
    const { type, width, height } = this.options
    // An unknown type puts every element at 0, 0.
    const places = elements.map((_, place) => PATTERNS[type]?.(place, elements.length, this.options) ?? { x: 0, y: 0 })
    elements.forEach((each, index) => {
      const { x = 0, y = 0 } = places[index] ?? {}
      each.setBox(x, y, each.boxWidth, each.boxHeight)
    })
    // The 0 keeps the maximum finite for an empty list.
    const farthest = (axis: 'x' | 'y') => Math.max(0, ...places.map((place) => place[axis]))
    return { width: farthest('x') + width, height: farthest('y') + height + ROOM_BELOW }
  }
}
