import type { Container } from 'pixi.js'
import { Clip } from './ClipPipe'
import { CutFilter, clipShape, maskShape } from './CutFilter'
import type { DisplayNode } from './DisplayNode'
import type { Rectangle } from './layout'

const live = new Set<Effects>()

/** Before each drawing: a clip follows what is turned above it and how large its picture is. */
export function followClips(): void {
  for (const effects of live) effects.apply()
}

/** Clip, mask and fading of one node. Most nodes have none. */
export class Effects {
  clip: Rectangle | null = null
  mask: DisplayNode | null = null
  fadeAsOne = false
  private filters: CutFilter[] = []

  constructor(private readonly node: DisplayNode) {}

  /** Brings the node's view up to date. */
  apply(): void {
    const { view, alpha } = this.node
    if (!view) return
    const turned = !!this.clip && isTurned(this.node)
    this.applyClip(view, turned ? null : this.clip)
    const fades = this.fadeAsOne && alpha > 0 && alpha < 1
    this.applyFilters(view, turned, !!this.mask || fades)
    view.alpha = fades ? 1 : alpha
    const last = this.filters.at(-1)
    if (last) last.alpha = fades ? alpha : 1
    if (this.clip) live.add(this)
    else live.delete(this)
  }

  /** The view goes. */
  drop(): void {
    live.delete(this)
    for (const filter of this.filters) filter.destroy()
    this.filters = []
  }

  private applyFilters(view: Container, turned: boolean, masked: boolean): void {
    const shapes = [...(turned ? [clipShape] : []), ...(masked ? [maskShape] : [])]
    if (shapes.every((shape, i) => this.filters[i]?.shape === shape) && shapes.length === this.filters.length) return
    const old = this.filters
    this.filters = shapes.map((shape) => new CutFilter(this.node, shape))
    view.filters = this.filters
    for (const filter of old) filter.destroy()
  }

  private applyClip(view: Container, clip: Rectangle | null): void {
    const old = view.effects?.find((effect) => effect instanceof Clip)
    if (clip) {
      const { viewUnitX: unitX, viewUnitY: unitY } = this.node
      const area = { x: clip.x / unitX, y: clip.y / unitY, width: clip.width / unitX, height: clip.height / unitY }
      if (old) old.area = area
      else view.addEffect(new Clip(view, area))
    } else if (old) view.removeEffect(old)
  }
}

/** Do the sides of `node` stand anything but upright on the stage? */
function isTurned(node: DisplayNode): boolean {
  for (let each: DisplayNode | null = node; each; each = each.parent) if (each.rotation % 90) return true
  return false
}
