/*
 * Shows the step from an old level to a new one, and both pictures if the look has changed with
 * it. The changes wait in GameProxy, one for the badge and one for the frame; each instance takes
 * one out. Closing opens the view again while a frame's change is left.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { Picture } from '#engine/pictures/Picture'
import { honour, reached_honours } from '#player/state/honours'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { JZTXUI } from '#ui/people/JZTXUI'

/** Edges, and distances from the middle. */
const ALONE = { edge: 246, aside: 0 }
const NEW = { edge: 246, aside: 120 }
const OLD = { edge: 168, aside: -160 }
const ARROW = { source: 'arrow_png', width: 44, height: 44, horizontalCenter: -40, verticalCenter: 0 }

/** Her badge or her frame has reached another level: first the one, then the other. */
export class HuiZhangRes extends ResultAlert<undefined> {
  static override readonly S_NAME = 'HuiZhangRes'
  static override readonly oz_support = () => ['api.TXNAME']

  /**
   * Settled once, at construction. `result` clears `hz_info`, so asking again later would turn a
   * badge into a frame.
   */
  private readonly kind = retrv('GameProxy').hz_info ? honour.badge : honour.frame

  protected result(): Result {
    const game = retrv('GameProxy')
    const change = this.kind === honour.badge ? game.hz_info : game.jjyk_info
    // Taken out before anything is drawn; otherwise the next instance would show the same change
    // again.
    if (this.kind === honour.badge) game.hz_info = undefined
    else game.jjyk_info = undefined
    const { old_lv = 1, new_lv = 1 } = change ?? {}
    const rows = reached_honours(this.kind, new_lv)
    // Pictures count from 1 in the order of the reached rows, so a level that has reached none
    // still shows picture 1.
    const picture = Math.max(1, rows.length)
    const old_picture = Math.max(1, reached_honours(this.kind, old_lv).length)
    const is_new = picture !== old_picture
    this.add_figure(picture, is_new ? NEW : ALONE)
    if (is_new) {
      this.add_figure(old_picture, OLD)
      this.figure_g.addChild(Object.assign(new Picture(), ARROW))
    }
    return {
      title: rows.at(-1)?.name ?? '',
      lines: [{ name: Lang.fightjs10, now: old_lv, next: new_lv }],
      note: is_new ? Lang.companion_looks : '',
    }
  }

  protected override closed(): void {
    // After a badge the frame's change may still be waiting; after a frame it has been cleared,
    // which ends the chain.
    if (retrv('GameProxy').jjyk_info) Tools.pop_view('HuiZhangRes')
    else super.closed()
  }

  private add_figure(picture: number, { edge, aside }: typeof ALONE): void {
    const place = { width: edge, height: edge, horizontalCenter: aside, verticalCenter: 0 }
    const figure = this.figure_g.addChild(Object.assign(new JZTXUI(), place))
    if (this.kind === honour.badge) figure.set_data(picture)
    else figure.set_data(1, picture)
  }
}
