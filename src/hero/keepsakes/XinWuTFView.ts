/*
 * Lists what the talent stars of a keepsake bring and offers the next one. The list and the step
 * are both worked out from one record by the functions of XinWuSXUI.
 */
import { retrv } from '#core/facade/proxies'
import { growth_of } from '#hero/stars/HeroTFView'
import type { KeepsakeRecord } from '#hero/state/awakening/records'
import { TFYLRender } from '#ui/alerts/TFYLRender'
import { popup } from '#ui/base/view'
import { talent_step, talents_of } from './XinWuSXUI'
import skin from './XinWuTFView.skin.xml'

/** What each talent star of a keepsake brings, with the next one to buy. */
export class XinWuTFView extends popup(skin)<KeepsakeRecord> {
  override init_view_by_type(): void {
    // The record in the proxy comes first, as the one passed in may be out of date by now.
    const own = retrv('XinWuProxy').get_hero_xinwu_info(this.adata.hero_id) ?? this.adata
    const { talent_star } = own
    const { ad_api } = growth_of(talents_of(own))
    this.step_list.renderer = TFYLRender
    // `place` is 1 for a star she has, 0 for the next and -1 for later ones: with 3 talent stars,
    // star 3 gives 1, star 4 gives 0 and star 5 gives -1.
    this.step_list.data = ad_api.map((step) => ({ ...step, place: Math.sign(talent_star + 1 - Number(step.star)) }))
    this.step_list.onceShown(() => this.step_list.scrollTo(talent_star))
    this.step.set_data(talent_step(own))
  }
}
