/*
 * Lists the effect of one fed line at each level up to the top of its curve, with the current
 * level passed along as the value to mark.
 */
import { get_fl_val } from '#core/battle/power/sources/equipment'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { fl_curve } from '#hero/state/gear/fed_lines'
import { popup } from '#ui/base/view'
import skin from './FLEFAlert.skin.xml'
import { type FlLine, percent } from './fl_line'

/** By how much each level of the shadow lessens what hits the hero. */
export class FLEFAlert extends popup(skin)<FlLine> {
  override init_view_by_type(): void {
    const { type, level } = this.adata
    this.alert_title_t.text = Lang.fl02[type - 1] + Lang.fl04
    // Places count from 0 and levels from 1: a top of 3 gives rows for levels 1, 2 and 3, and none
    // for level 0.
    const stages = Array.from({ length: fl_curve(type).top }, (_, place) => ({
      at: place + 1,
      hint: `${place + 1}${Lang.ji}`,
      text: Tools.format(Lang.fl_shadow, percent(get_fl_val(type, place + 1))),
    }))
    this.stages.set_data({ stages, value: level })
  }
}
