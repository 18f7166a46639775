/*
 * Sums the stars of the pieces slotted in the shown piece and sets them against the tiers for its
 * quality, each tier becoming a stage with its threshold.
 */
import { total } from '#core/battle/power/sources/rules'
import { jqpy } from '#core/names/gear'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shown } from '#hero/common/CultivateAlert'
import type { GearFront } from '#hero/common/gear_fronts'
import { slotted_in, type WornPiece } from '#hero/state/gear/wearing'
import { slot_cap } from '#hero/state/gear/worn_lines'
import { widget } from '#ui/base/view'
import skin from './GearTiersUI.skin.xml'

/** The tiers of resonance that the stars in a piece's slots reach. Where it is only looked at, all count. */
export class GearTiersUI extends widget(skin) {
  constructor(private readonly line: GearFront) {
    super()
  }

  fresh_pop(shown?: Shown<WornPiece>): void {
    if (!shown) return
    const { line } = this
    const { id, quality } = shown.info
    const { tiers, tier, tier_need } = line.texts()
    // Only slotted pieces count, not the main piece's own stars: two of 3 and 2 stars make 5.
    const stars = total(slotted_in(line.own(), id), ({ star }) => star)
    const stages = line.tiers(quality).map(({ num, des }, place) => ({
      at: num,
      text: des,
      hint: Tools.format(tier, place + 1) + Tools.format(tier_need, num),
    }))
    this.sum_t.text = Tools.format(Lang.worn_tiers, tiers, stars, slot_cap(line, quality), Lang.worn_names[line.key])
    // Infinity passes every threshold, so a piece that is merely looked at shows all tiers as
    // reached, while the sum above still tells the real stars.
    this.stages.set_data({ stages, value: shown.type === jqpy.py ? stars : Infinity, of: id })
  }
}
