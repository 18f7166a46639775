/*
 * Keeps a node's view in step with its clip, mask and fading. `apply` chooses the means: a scissor
 * for an upright clip, filters for a turned clip, a mask or fading as one. Nodes with a clip or
 * mask and a view stay in `live` and are applied again before each drawing, until `drop`.
 */
import type { Container } from 'pixi.js'
import { Clip } from './ClipPipe'
import { CutFilter, clipCut, maskCut } from './cuts'
import type { DisplayNode } from './DisplayNode'
import type { Rectangle } from './layout'

const live = new Set<Effects>()

/** Before each drawing: clips and masks follow whatever moved. */
export function followEffects(): void {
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
    this.mask?.standBy()
    const turned = !!this.clip && isTurned(this.node)
    // At 0 or 1 no overlap can show through, so the extra drawing is saved.
    const fades = this.fadeAsOne && alpha > 0 && alpha < 1
    this.useFilters(view, [...(turned ? [clipCut] : []), ...(this.mask || fades ? [maskCut] : [])])
    view.alpha = fades ? 1 : alpha
    const last = this.filters.at(-1)
    // When fading as one, only the last filter carries the alpha and the view has 1; at 0.5 on
    // both, the result would be 0.25.
    const moved = this.filters.map((filter) => filter.follow(this.node, fades && filter === last ? alpha : 1))
    // `applyClip` stands first because `||` would skip it after a moved filter.
    if (this.applyClip(view, turned ? null : this.clip) || moved.includes(true)) view._onUpdate()
    if (this.clip || this.mask) live.add(this)
    else live.delete(this)
  }

  /** The view goes. */
  drop(): void {
    live.delete(this)
    for (const filter of this.filters) filter.destroy()
    this.filters = []
    this.mask?.standDown()
  }

  private useFilters(view: Container, cuts: CutFilter['cut'][]): void {
    if (cuts.length === this.filters.length && cuts.every((cut, i) => this.filters[i]?.cut === cut)) return
    const old = this.filters
    this.filters = cuts.map((cut) => new CutFilter(cut))
    // The view gets the new filters before the old ones are destroyed, so it holds no dead one.
    view.filters = this.filters
    for (const filter of old) filter.destroy()
  }

  /** Answers whether the clip moved. */
  private applyClip(view: Container, clip: Rectangle | null): boolean {
    const old = view.effects?.find((effect) => effect instanceof Clip)
    if (!clip) {
      if (old) view.removeEffect(old)
      return false
    }
    const { viewUnitX: unitX, viewUnitY: unitY } = this.node
    // From node pixels to view units: with a unit of 2, x 40 and width 200 become 20 and 100.
    const area = { x: clip.x / unitX, y: clip.y / unitY, width: clip.width / unitX, height: clip.height / unitY }
    if (old) return old.move(area)
    view.addEffect(new Clip(view, area))
    return true
  }
}

/** Do the sides of `node` stand anything but upright on the stage? */
function isTurned(node: DisplayNode): boolean {
  // Rotations are looked at one by one: 180 and -90 pass, while 45 within 45 counts as turned
  // although the sum is upright.
  for (let each: DisplayNode | null = node; each; each = each.parent) if (each.rotation % 90) return true
  return false
}
