/*
 * Offers two guides and reports which one the player taps. The names and buttons start
 * transparent; the `SHOW` path given to `fresh_cview` fades them in one after the other, and only
 * then do the buttons take a tap, which goes out with `NEXT_GUIDE`. Fetching starts in `init_view`
 * and runs alongside, without holding up the choice.
 */
import { OZ_NOTICE } from '#core/names/notices'
import { SystemTool } from '#core/system/SystemTool'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Tween } from '#engine/motion/tween'
import { view } from '#ui/base/view'
import { fetch_features, fetch_rest, home_support } from '#ui/home/support'
import skin from './GuideSelectScreen.skin.xml'

const LEFT = 301
const RIGHT = 302
/** The step of the guide that lets the player choose. */
const SHOW = 'j|hf'
const QUESTION = 2000
const ANSWERS = 500

/** A new player chooses who goes with her. Meanwhile everything is fetched that her palace needs. */
export class GuideSelectScreen extends view(skin) {
  static override readonly oz_support = home_support

  override init_view(): void {
    const { name_g, button_g } = this
    this.title_t.text = Tools.shh ? Lang.shh005 : Lang.guideselect
    for (const [id, button, name_t, text_t] of [
      [LEFT, this.left_b, this.left_name_t, this.left_t],
      [RIGHT, this.right_b, this.right_name_t, this.right_t],
    ] as const) {
      const person = ApiTool.getAPINode('SYSFZINFO', { id })
      // An id without a record leaves the name and text empty, but its button can still be chosen.
      name_t.text = person?.hero_name ?? ''
      text_t.text = person?.text ?? ''
      this.oz_evter(button, 'touchTap', () => this.choose(id))
    }
    for (const group of [name_g, button_g]) group.alpha = 0
    // Taps must not reach the buttons before `show_answers` has faded them in.
    button_g.touchChildren = false
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: this.name })
    void this.fetch()
  }

  private async fetch(): Promise<void> {
    // One after the other: if either fetch rejects, the monitor is not started.
    await fetch_features()
    await fetch_rest()
    SystemTool.init_data_monitor()
  }

  /** The path of a step, or another background. */
  override fresh_cview(body?: string | { change_bg?: string }): void {
    // Any other string changes nothing, and neither does an object without `change_bg`.
    if (body === SHOW) this.ask()
    else if (typeof body === 'object' && body?.change_bg) this.bg_p.source = body.change_bg
  }

  /** While a store reviews the game nobody has to wait. */
  private ask(): void {
    if (Tools.shh) this.show_answers(0)
    else this.fade_in(this.name_g, QUESTION).call(this.show_answers, this, ANSWERS)
  }

  private show_answers(ms: number): void {
    this.fade_in(this.button_g, ms).call(() => {
      this.button_g.touchChildren = true
    })
  }

  private fade_in(group: DisplayNode, ms: number): Tween {
    return this.oz_tween(group).to({ alpha: 1 }, ms)
  }

  private choose(slt: number): void {
    // Closed before the notices go out, so that a second tap cannot send a second choice.
    this.button_g.touchChildren = false
    Tools.notice(OZ_NOTICE.REPORT_GUIDE_KEY, { key: 'step6' })
    Tools.notice(OZ_NOTICE.NEXT_GUIDE, { slt })
  }
}
