/*
 * Plays one of two wordless scenes that end by themselves, without a tap. The number of earlier
 * showings picks it: even, so also the first time, pans and zooms out over a picture, and odd
 * sends a figure hopping from right to left.
 */
import { Picture } from '#engine/pictures/Picture'
import { Interlude, X, Y } from './Interlude'

const BAND = 405

/** Two steps of a story: first the eye wanders over the land, then somebody runs across it. */
export class AVGTXLUI extends Interlude {
  protected readonly scene = 'scene-dunes_jpg'

  protected play(): void {
    if (this.adata % 2) this.run_across()
    else this.look_round()
  }

  private look_round(): void {
    const txl_p = Object.assign(this.prop('scene-dunes_jpg', X + 400, Y - 300, 720, 1560), { scaleX: 2.2, scaleY: 2.2 })
    this.oz_tween(txl_p)
      .to({ x: X, y: Y + 50 }, 2000)
      .to({ scaleX: 1, scaleY: 1 }, 2000)
      .wait(2000)
      .call(() => this.finish(true))
  }

  private run_across(): void {
    this.put(new Picture('banner-dunes_png'), { x: 0, y: Y - BAND / 2, width: 720, height: BAND, fit: 'cover' })
    const running = this.oz_tween(this.prop('role1108_png', 820, Y + 30, 210, 322))
    // Six hops of 440 ms lead from x 820 to -140, where the figure, 210 wide about its middle, is
    // wholly past the left edge.
    for (let x = 820; x > -100; x -= 160) running.to({ x: x - 80, y: Y - 20 }, 220).to({ x: x - 160, y: Y + 30 }, 220)
    running.call(() => this.finish())
  }
}
