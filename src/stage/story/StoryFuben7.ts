/*
 * Adds five sprites to the scene of its base class and walks them sideways in endless loops
 * between two edges.
 */
import { Picture } from '#engine/pictures/Picture'
import { StoryFuben } from './StoryFuben'

// biome-ignore format: a pair a wanderer
const WANDERERS = [[190, 1], [393, -1], [76, 1], [657, -1], [524, -1]] as const
const LEFT = -88
const RIGHT = 808
const MS_A_PIXEL = 60

/** Small lanterns wander up and down before its bosses. */
export class StoryFuben7 extends StoryFuben {
  override pre_init(): void {
    super.pre_init()
    for (const [place, [x, way]] of WANDERERS.entries()) {
      const look = { x, y: 5 * place, width: 72, height: 110, anchorX: 36, scaleX: -way }
      const [first, second] = way > 0 ? [RIGHT, LEFT] : [LEFT, RIGHT]
      // From x 190, heading right, the legs last 37,080, 53,760 and 16,680 ms. Every loop thus
      // takes 107,520 ms, and the last flip restores the facing the next round starts with.
      this.oz_tween(this.walk_g.addChild(Object.assign(new Picture('role1104_png'), look)), { loop: true })
        .to({ x: first }, Math.abs(first - x) * MS_A_PIXEL)
        .set({ scaleX: way })
        .to({ x: second }, (RIGHT - LEFT) * MS_A_PIXEL)
        .set({ scaleX: -way })
        .to({ x }, Math.abs(second - x) * MS_A_PIXEL)
    }
  }
}
