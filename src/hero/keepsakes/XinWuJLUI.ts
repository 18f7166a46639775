/*
 * Fills the refining panel from one keepsake record. The hero's talent picks the ladder, and the
 * attributes are worked out twice, for the present level and the next. The step control then gets
 * both ways on: a request for a level, and a dialog for several levels at once.
 */
import { get_talent } from '#core/battle/lookup'
import { get_keepsake_attr } from '#core/battle/power/sources/awakening'
import { plus_percent } from '#core/battle/power/sources/rules'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { all_gains } from '#hero/common/GainRender'
import { LadderUI } from '#hero/common/LadderUI'
import { refining_ladder } from '#hero/state/awakening/keepsake_rules'
import type { KeepsakeRecord } from '#hero/state/awakening/records'

/** Refines a keepsake with the souls of others: all that it has by itself grows. */
export class XinWuJLUI extends LadderUI {
  fresh_pop(own?: KeepsakeRecord): void {
    // A call without a record leaves the panel as it was.
    if (!own) return
    const { id, hero_id, refining: level } = own
    const talent = get_talent(hero_id)
    const ladder = refining_ladder(talent)
    // The refining level itself is passed as the percentage, so level 3 hands over 3, on the same
    // base attributes each time.
    const at = (refining: number) => plus_percent(get_keepsake_attr(own), refining)
    this.level_t.text = Tools.format(Lang.keepsake_refining, level)
    // At the top of the ladder both sides use the same level, so no level beyond it is promised.
    this.attr_list.data = all_gains(at(level), at(Math.min(level + 1, ladder.top)))
    this.note_t.text = Tools.format(Lang.keepsake_refined, level)
    this.step.set_data({
      ladder,
      level,
      label: Lang.keepsake_tabs.xinwu_jl,
      top: Lang.xinwujl09,
      request: (refining) => ({ t: OZ_NETS.CS_XINWU_JL, id, refining }),
      // The dialog builds its ladder anew from `talent`, so it must be the same value as here.
      pick: (c_max) => Tools.pop_view('XinWuJLConfirmAlert', { id, level, talent, c_max }),
      beside: { label: Lang.keepsake_break, act: () => Tools.scene_change('XinWuJHunScreen') },
    })
  }
}
