/*
 * Shows what refining gives and offers its next step, a choice of several levels, and a reset.
 * Refining counts from 1, so level 1 means that nothing has been paid yet. ask_reset also serves
 * the other lines of a formation, each of which tells it by its own measure whether there is
 * anything to give back.
 */
import { get_way_attr } from '#core/battle/power/sources/formations'
import { HEROES, SPIRITS } from '#core/battle/power/sources/rules'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { sums_text } from '#hero/common/attr_text'
import { refine_cap, refine_ladder, reset } from '#hero/state/awakening/formation_rules'
import { widget } from '#ui/base/view'
import type { ShownWay } from './shown_way'
import skin from './ZFRefineUI.skin.xml'

/** Asks before a line of a formation begins anew; it gives back what was paid. */
export function ask_reset(way_id: number, type: reset, started: boolean): void {
  // A line that has not been started gets only a toast; otherwise the request is handed to the
  // question.
  if (!started) Tools.float(Lang.zhenfa31)
  else Tools.ask_first(Lang.zhenfa30[type], { t: OZ_NETS.CS_ZHENFA_CHONGZHI, way_id, type })
}

/** Refines a formation with the souls of others. */
export class ZFRefineUI extends widget(skin) {
  /**
   * The listener is set up once, before any formation is shown, so it reads this field at the
   * moment of the tap. fresh_pop keeps it current.
   */
  private way_id = 0

  override pre_init(): void {
    this.oz_evter(this.souls_b, 'touchTap', () => Tools.scene_change('ZhenFaZHunScreen', { way_id: this.way_id }))
  }

  fresh_pop(shown?: ShownWay): void {
    if (!shown?.own) return
    const { kind, own } = shown
    const { id: way_id } = kind
    const { refine_level: level } = own
    // When refining gives nothing yet, the sum is empty text and the fallback words take its
    // place.
    const gains = (unit: number): string => sums_text(get_way_attr(own, unit, ['jl'])) || Lang.zhenfa13
    this.way_id = way_id
    this.level_t.text = `${Lang.zhenfa12}${level}`
    this.heroes_t.text = `${Lang.zhenfa14[0]}：${gains(HEROES)}`
    this.spirits_t.text = `${Lang.zhenfa14[1]}：${gains(SPIRITS)}`
    this.step.set_data({
      ladder: refine_ladder(kind),
      level,
      label: Lang.zhenfa15[1],
      top: Lang.zhenfa16,
      short: Lang.zhenfa19[1],
      gate: { cap: refine_cap(own), text: Lang.zhenfa19[0] },
      request: (target) => ({ t: OZ_NETS.CS_ZHENFA_JINGLIAN_SHENGJI, way_id, level: target }),
      // Type 2 marks refining; the level tab opens the same popup with type 1.
      pick: (c_max) => Tools.pop_view('ZhenFaSJConfirmAlert', { way_info: own, type: 2, level, c_max }),
      beside: { label: Lang.zhenfa28[0], dimmed: level <= 1, act: () => ask_reset(way_id, reset.refining, level > 1) },
    })
  }
}
