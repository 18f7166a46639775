import { MaskFilter, Matrix, Sprite, Texture } from 'pixi.js'
import type { DisplayNode } from './DisplayNode'
import type { Point, Rectangle } from './layout'

/** What a node is cut to: the opaque part of a picture, stretched over an area of some node's coordinates. */
interface Cut {
  texture: Texture
  area: Rectangle
  toStage(x: number, y: number): Point
}

const EVERYTHING: Cut = {
  texture: Texture.WHITE,
  area: { x: -1e4, y: -1e4, width: 2e4, height: 2e4 },
  toStage: (x, y) => ({ x, y }),
}

/** While the mask has no picture, all shows. One without a parent stands in the coordinates of what it cuts. */
export function maskCut(node: DisplayNode): Cut {
  const { mask } = node
  const texture = mask?.maskTexture
  if (!mask || !texture) return EVERYTHING
  const toStage = (x: number, y: number) => {
    if (mask.parent) return mask.toStage(x, y)
    const point = mask.toParent({ x, y })
    return node.toStage(point.x, point.y)
  }
  return { texture, area: { x: 0, y: 0, width: mask.width, height: mask.height }, toStage }
}

export function clipCut(node: DisplayNode): Cut {
  return { texture: Texture.WHITE, area: node.clip ?? EVERYTHING.area, toStage: (x, y) => node.toStage(x, y) }
}

/** Draws a node as one picture first, then what is left of that by a cut, with one alpha for all of it. */
export class CutFilter extends MaskFilter {
  private readonly place = new Matrix()

  constructor(readonly cut: (node: DisplayNode) => Cut) {
    super({ sprite: new Sprite(Texture.WHITE), channel: 'alpha', resolution: 'inherit', antialias: 'inherit' })
    this.clipToViewport = true
  }

  /** Answers whether anything looks different now. */
  follow(node: DisplayNode, alpha: number): boolean {
    const { texture, area, toStage } = this.cut(node)
    const { uniforms } = this.resources.filterUniforms
    const origin = toStage(area.x, area.y)
    const right = toStage(area.x + area.width, area.y)
    const below = toStage(area.x, area.y + area.height)
    const { width, height } = texture.orig
    this.place.set(
      (right.x - origin.x) / width,
      (right.y - origin.y) / width,
      (below.x - origin.x) / height,
      (below.y - origin.y) / height,
      origin.x,
      origin.y,
    )
    const { sprite } = this
    if (sprite.texture === texture && sprite.worldTransform.equals(this.place) && uniforms.uAlpha === alpha)
      return false
    sprite.texture = texture
    sprite.worldTransform.copyFrom(this.place)
    uniforms.uAlpha = alpha
    return true
  }
}
