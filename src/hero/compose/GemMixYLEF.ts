/*
 * Shows the effects of a gem in stages, under two tabs. fresh_pop fills the tabs and the stages in
 * one go, and a tap on a tab runs it again with the same kind.
 */
import { Lang } from '#core/tables/Lang'
import { GemUI } from '#hero/common/GemUI'
import { is_cs, is_wing } from '#hero/state/gems/gem_lines'
import { gem_record } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import skin from './GemMixYLEF.skin.xml'

/** The effects of a kind of gem: its own, and those of its wings or stamp. */
export class GemMixYLEF extends widget(skin) {
  fresh_pop(kind?: { equip_gem: number }): void {
    const gem = gem_record(kind)
    if (!gem) return
    // Both must hold for the wing titles; any other gem gets the titles for its own effects and
    // its stamp.
    const wings = is_cs(gem) && is_wing(gem)
    const names = wings ? [Lang.wing02, Lang.wing03] : [Lang.gemmix10, Lang.stamp01]
    this.type_list.set_list({ data: names.map((txt, place) => ({ type: place + 1, txt })) }, () => this.fresh_pop(kind))
    const own = GemUI.get_cs_gem_effect(gem.equip_gem).map(({ limit: at, text }) => ({
      at,
      text,
      hint: `${at}${Lang.xing}`,
    }))
    // Tab 1 shows the gem's own effects, the other what mark_stages gives. The value is 0 because
    // a kind, not a grown gem, is shown.
    this.stages.set_data({ stages: this.type_list.type === 1 ? own : GemUI.mark_stages(gem), value: 0 })
  }
}
