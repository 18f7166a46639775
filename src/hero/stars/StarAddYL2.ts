/*
 * Lists the looks that `glow_tiers` finds, each drawn by `StarAddYL2Render`, with the current
 * level above them.
 */
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { glow_tiers, type Preview } from './previews'
import skin from './StarAddYL2.skin.xml'
import { StarAddYL2Render } from './StarAddYL2Render'

/** All looks of a glow. It opens at the one that is reached. */
export class StarAddYL2 extends popup(skin)<Preview> {
  override init_view_by_type(): void {
    const { tier_list, adata } = this
    const tiers = glow_tiers(adata)
    const reached = tiers.findIndex(({ now }) => now)
    this.alert_title_t.text = adata.dtitle ?? Lang.stary18
    this.lv_t.text = `${Lang.stary07}：${adata.lv}`
    tier_list.renderer = StarAddYL2Render
    tier_list.data = tiers
    // Scrolling waits until the list is shown. If no look is reached yet, -1 becomes 0 and the
    // list stays at its start.
    tier_list.onceShown(() => tier_list.scrollTo(Math.max(0, reached)))
  }
}
