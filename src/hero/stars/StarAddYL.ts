/*
 * Shows a look beside the next one, both worked out by `milestones` from the preview it is opened
 * with.
 */
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { milestones, type Preview } from './previews'
import skin from './StarAddYL.skin.xml'

/** How something looks at its level, and at its next milestone. */
export class StarAddYL extends popup(skin)<Preview> {
  override init_view_by_type(): void {
    const { level, tip, now, next } = milestones(this.adata)
    this.alert_title_t.text = this.adata.dtitle ?? Lang.stary18
    this.lv_t.text = level
    this.tip_t.text = tip
    this.old.set_data(now)
    // At the top there is no next look: its place and the arrow give way to `max_t`.
    this.next.present = this.arrow_p.present = !!next
    this.max_t.present = !next
    if (next) this.next.set_data(next)
  }
}
