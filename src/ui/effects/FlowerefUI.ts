import { animations } from '#engine/motion/animations'
import { BasicUI } from '#ui/base/BasicUI'

/** Where petals come from. */
export interface Branch {
  x: number
  y: number
  /** ms until it begins. */
  delaytime?: number
  /** They are blown across the screen, away from its nearer side. */
  is_h?: boolean
  /** Degrees by which they fall to the left. */
  rotation?: number
}

const MIDDLE = 360
const ACROSS = 70
const FADE = 1000

/** A few petals on the wind. */
export class FlowerefUI extends BasicUI<readonly Branch[]> {
  constructor(adata: readonly Branch[]) {
    super(adata)
    this.width = 720
    this.height = 720
    this.touchEnabled = false
    this.touchChildren = false
  }

  override pre_init(): void {
    for (const branch of this.adata) this.oz_time(this.blow, this, branch.delaytime ?? 0, branch)
  }

  private blow({ x, y, is_h, rotation }: Branch): void {
    const petals = animations.make('huaban')
    if (!petals) return
    const side = is_h && x > MIDDLE ? -1 : 1
    const way = { x, y, rotation: is_h ? -ACROSS * side : (rotation ?? 0), scaleX: side, alpha: 0 }
    this.addChild(Object.assign(petals, way)).play('drift', 0)
    this.oz_tween(petals).to({ alpha: 1 }, FADE)
  }
}
