/*
 * Shows the quality a hero would reach and what that costs, both worked out by plan_advance when
 * the popup opens. Confirming sends no request from here: it raises a notice, and the advance
 * itself is left to whoever listens for it.
 */
import { hero_name } from '#core/battle/lookup'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { quality_name } from '#hero/common/quality_name'
import { plan_advance } from '#hero/state/outfit'
import type { HeroRecord } from '#hero/state/record'
import { popup } from '#ui/base/view'
import skin from './HeroYJJJAlert.skin.xml'

/** Asks before a hero advances as far as its level and the bag allow. */
export class HeroYJJJAlert extends popup(skin)<HeroRecord> {
  override init_view_by_type(): void {
    const hero = this.adata
    const { quality, cost } = plan_advance(hero)
    const name = hero_name(hero.mid)
    this.str_t.text = Tools.format(Lang.training_advance_ask, name, quality_name(hero.quality), quality_name(quality))
    // A plan that costs nothing hides the whole cost block, so only the question remains.
    this.cost_s.present = cost.length > 0
    this.cost.set_data(cost)
  }

  override btn_click(event: TouchEvent): void {
    super.btn_click(event)
    if (event.currentTarget === this.ok_b) Tools.notice(OZ_NOTICE.HERO_YJJINJIE)
  }
}
