import type { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import { type HitNumber, ozTweenObj } from '#ui/controls/ozTweenObj'

/** ms from its growing to its fading. */
const LIFE = 2000
const RISE = -80
/** The edge of the picture before a number, and the space between them. */
const EDGE = 64
const GAP = 8

export interface Hit extends HitNumber {
  /** What struck, where that was no plain blow. */
  picture?: string
}

interface Place {
  x: number
  y: number
  /** 1: full size. */
  size?: number
}

/** A number that rises over whoever is hit or healed on an event's screen. */
export class Acty264PZObj extends ozTweenObj {
  static override readonly S_NAME = 'Acty264PZObj'

  override init_param(): void {
    super.init_param()
    const { picture } = this.adata.o_param as Hit
    if (!picture) return
    const left = -(this.children[0]?.anchorX ?? 0) - EDGE - GAP
    this.addChild(Object.assign(new Picture(picture), { width: EDGE, height: EDGE, x: left, y: -EDGE / 2 }))
  }
}

/** Shows what a blow took or a remedy gave: losses are below 0. */
export function show_hit(layer: Group, hit: Hit, { x, y, size = 1 }: Place): void {
  const number = new Acty264PZObj({ o_type: 'hit', o_param: hit, t_param: { ey: RISE }, c_time: LIFE })
  number.x = x
  number.y = y
  number.scaleX = 0
  number.scaleY = 0
  number.touchEnabled = false
  number.touchChildren = false
  layer.addChild(number)
  number
    .oz_tween(number)
    .to({ scaleX: size, scaleY: size }, LIFE / 4, 'backOut')
    .wait(LIFE / 2)
    .to({ alpha: 0 }, LIFE / 4)
}
