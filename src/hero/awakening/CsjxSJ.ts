/*
 * Hands the shown form to two skill widgets, one for each skill, and puts the shared tier on a
 * button that opens its popup.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import skin from './CsjxSJ.skin.xml'
import type { ShownForm } from './shown_form'

/** The two skills of a form, and the tier that all the hero's forms have reached together. */
export class CsjxSJ extends widget(skin) {
  override pre_init(): void {
    // The hero is looked up at the tap, so the popup follows the current hero even if no form has
    // been shown yet.
    this.oz_evter(this.tier_b, 'touchTap', () => {
      const mid = retrv('HeroProxy').get_chero_info()?.mid ?? 0
      const level = retrv('HeroProxy').get_cs_tl()
      Tools.pop_view('EFMasterAlert', { type: 'cs', mid, level, showlv: retrv('HeroProxy').cstl2lv(level) })
    })
  }

  fresh_pop(shown?: ShownForm): void {
    if (!shown) return
    this.mount.set_show(shown, 1)
    this.river.set_show(shown, 2)
    // The tier button is hidden for a form of type 1.
    this.tier_b.visible = shown.skin.type > 1
    this.tier_b.label = Tools.format(
      Lang.awakening_tier,
      retrv('HeroProxy').cstl2lv(retrv('HeroProxy').get_cs_tl(shown.hero)),
    )
  }
}
