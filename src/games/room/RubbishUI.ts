import { chance } from '#core/chance'
import { rubbish_type } from '#core/names/activity'
import { Picture } from '#engine/pictures/Picture'
import { ground } from '../state/villa/layout'
import type { BYUIMap, Spot } from '../state/villa/map'
import { feet_at, get_pos } from '../state/villa/spots'

/** Of the picture, from where the piece lies. */
const ANCHORS = { [rubbish_type.fall_leaf]: [33, 18], [rubbish_type.spider_web]: [-1, 43] } as const
const PICTURES = { [rubbish_type.fall_leaf]: 'fallleaf_png', [rubbish_type.spider_web]: 'spiderweb_png' } as const

/** Furniture hides what lies up to so many cells behind it; cobwebs hang above it. */
const HIDDEN = 4
const ABOVE = 4

interface Litter extends Spot {
  type: rubbish_type
  /** A cobweb on the left wall. */
  flip: number
}

/** A leaf or a cobweb, which she sweeps away. */
export class RubbishUI extends Picture {
  constructor(readonly litter: Litter) {
    super(PICTURES[litter.type])
    const { type, flip } = litter
    const web = type === rubbish_type.spider_web
    const [x, y] = web ? get_pos(litter, flip ? 'left' : 'right') : feet_at(litter)
    const [left, top] = ANCHORS[type]
    this.name = 'rubbish'
    this.x = flip ? x + left : x - left
    this.y = y - top
    this.scaleX = flip ? -1 : 1
  }
}

/** Where the next piece comes to lie: in sight, and not on another one. */
export function blown_in(map: BYUIMap, others: readonly Litter[]): Litter {
  const type = chance.next() < 0.5 ? rubbish_type.fall_leaf : rubbish_type.spider_web
  const apart = (spot: Spot & { flip?: number }) =>
    others.every(({ x, y, flip, type: kind }) => {
      const near = Math.abs(x - spot.x) < 2 && Math.abs(y - spot.y) < 2
      return !(near && kind === type && flip === (spot.flip ?? 0))
    })
  if (type === rubbish_type.spider_web) {
    const corners = [0, 1].flatMap((flip) =>
      map
        .free(flip ? ground.left_wall : ground.right_wall)
        .filter(({ x, y }) => y === ABOVE && x < 17)
        .map((spot) => ({ ...spot, flip })),
    )
    const corner = chance.pick(corners.filter(apart))
    if (corner) return { ...corner, type }
  }
  const seen = ({ x, y }: Spot) =>
    Array.from({ length: HIDDEN }, (_, step) => map.get_cell(x + step, y + step)).every((taken) => !taken)
  const free = map.free().filter(apart)
  const spot = chance.pick(free.filter(seen)) ?? chance.pick(free) ?? { x: 9, y: 9 }
  return { ...spot, type: rubbish_type.fall_leaf, flip: 0 }
}
