/*
 * Sets the attributes from a hero's equipment beside the same attributes with the watch counted
 * in, and names the share that the watch gives at this level.
 */
import { get_fl_val, get_quality_add } from '#core/battle/power/sources/equipment'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { all_gains, GainRender } from '#hero/common/GainRender'
import { WATCH } from '#hero/state/gear/fed_lines'
import { popup } from '#ui/base/view'
import skin from './FLSXAlert.skin.xml'
import { type FlLine, percent } from './fl_line'

/** What a hero's equipment gives, and what the watch adds to it. */
export class FLSXAlert extends popup(skin)<FlLine> {
  override init_view_by_type(): void {
    const { hero, level, type } = this.adata
    this.alert_title_t.text = Lang.fl02[type - 1] + Lang.fl04
    this.bonus_t.text = `${Lang.fl05}  ${Tools.format(Lang.fl19, percent(get_fl_val(WATCH, level)))}`
    this.attr_list.renderer = GainRender
    // The level comes from the popup's own data and goes into a copy, so the hero's record is not
    // changed.
    this.attr_list.data = all_gains(get_quality_add(hero, false), get_quality_add({ ...hero, sw_level: level }))
  }
}
