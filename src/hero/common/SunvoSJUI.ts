/*
 * Shows one companion with its level and the items it can be fed, and starts the feeding.
 * `set_show` keeps the companion in `shown`, which both tap handlers read, so taps before the
 * first call do nothing. `feed` works out the line again at the tap and ends in a floating text or
 * the confirm pop-up.
 */
import { fed_level, stacks } from '#core/growth/curve'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { companion_line, type Standing } from '#hero/state/companion_rules'
import { widget } from '#ui/base/view'
import { GeneralRender } from '#ui/cells/GeneralRender'
import skin from './SunvoSJUI.skin.xml'

/** The companion of that kind, of the hero of that kind. */
export interface Companion extends Standing {
  mid: number
  type: number
}

/** One companion, and what it can be fed. */
export class SunvoSJUI extends widget(skin) {
  private shown: Companion | undefined

  override pre_init(): void {
    this.cost_list.renderer = GeneralRender
    this.oz_evter(this.detail_g, 'touchTap', () => this.shown && Tools.pop_view('SunvoXQAlert', this.shown))
    this.oz_evter(this.up_b, 'touchTap', () => this.shown && this.feed(this.shown))
  }

  set_show(companion: Companion): void {
    this.shown = companion
    this.when_ready(() => {
      const { type, level, exp } = companion
      const { curve, feeds } = companion_line(type, exp)
      const at_top = level >= curve.top
      this.figure.set_show(companion)
      // Types count from 1 and the names from 0, so type 1 takes `sunvo05[0]`; a type without a
      // name leaves the text empty.
      this.name_t.text = Lang.sunvo05[type - 1] ?? ''
      this.lv_t.text = `${level}${Lang.ji}`
      this.max_t.visible = this.up_b.dimmed = at_top
      this.cost_list.data = at_top
        ? []
        : stacks(feeds).map(({ id, num }) => ({ type: itemtype.ITEM, id, num, chicun: 88 }))
    })
  }

  /**
   * The top is tested first, so a full companion gets its own message. Below it, `fed_level` must
   * exceed the present level: at level 7 a result of 7 floats a text, and 8 opens the pop-up.
   * `item_arr` and `exp_arr` come from the same feeds, so equal indexes belong together.
   */
  private feed(companion: Companion): void {
    const { type, level, exp } = companion
    const line = companion_line(type, exp)
    const item_arr = line.feeds.map(({ id }) => id)
    const exp_arr = line.feeds.map((feed) => feed.exp)
    if (level >= line.curve.top) Tools.float(Lang.ly011)
    else if (fed_level(line) <= level) Tools.float(Lang.sunvo02)
    else Tools.pop_view('SunvoSJConfirmAlert', { ...companion, c_max: line.curve.top, item_arr, exp_arr })
  }
}
