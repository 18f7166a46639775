import { MaskFilter, Sprite, Texture } from 'pixi.js'
import type { DisplayNode } from './DisplayNode'
import type { Point, Rectangle } from './layout'

/** A picture, stretched over an area of the coordinates that `toStage` takes. */
interface Shape {
  texture: Texture
  area: Rectangle
  toStage(x: number, y: number): Point
}

const EVERYTHING: Rectangle = { x: -1e4, y: -1e4, width: 2e4, height: 2e4 }

/** The opaque part of `node.mask`; all while it has no picture. A mask without a parent stands in the coordinates of what it cuts. */
export function maskShape(node: DisplayNode): Shape {
  const { mask } = node
  const texture = mask?.maskTexture
  if (!mask || !texture) return { texture: Texture.WHITE, area: EVERYTHING, toStage: (x, y) => ({ x, y }) }
  const toStage = (x: number, y: number) => {
    if (mask.parent) return mask.toStage(x, y)
    const point = mask.toParent({ x, y })
    return node.toStage(point.x, point.y)
  }
  return { texture, area: { x: 0, y: 0, width: mask.width, height: mask.height }, toStage }
}

/** `node.clip`, for nodes that are turned. */
export function clipShape(node: DisplayNode): Shape {
  return { texture: Texture.WHITE, area: node.clip ?? EVERYTHING, toStage: (x, y) => node.toStage(x, y) }
}

/** Draws a node as one picture first, then only what lies under a shape, with one alpha for all of it. */
export class CutFilter extends MaskFilter {
  constructor(
    private readonly node: DisplayNode,
    readonly shape: (node: DisplayNode) => Shape,
  ) {
    super({ sprite: new Sprite(Texture.WHITE), channel: 'alpha', resolution: 'inherit', antialias: 'inherit' })
  }

  set alpha(value: number) {
    this.resources.filterUniforms.uniforms.uAlpha = value
  }

  override apply(...[system, input, output, clear]: Parameters<MaskFilter['apply']>): void {
    const { texture, area, toStage } = this.shape(this.node)
    const origin = toStage(area.x, area.y)
    const right = toStage(area.x + area.width, area.y)
    const below = toStage(area.x, area.y + area.height)
    const { width, height } = texture.orig
    this.sprite.texture = texture
    this.sprite.worldTransform.set(
      (right.x - origin.x) / width,
      (right.y - origin.y) / width,
      (below.x - origin.x) / height,
      (below.y - origin.y) / height,
      origin.x,
      origin.y,
    )
    super.apply(system, input, output, clear)
  }
}
