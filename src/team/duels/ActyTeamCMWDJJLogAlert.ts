/*
 * Lists duels under three tabs, drawn page by page by ActyTeamCMWDJJLogRender. A change of tab
 * goes through turn, which has fresh_cview pick the list from ActyTeamProxy.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import skin from './ActyTeamCMWDJJLogAlert.skin.xml'
import { ActyTeamCMWDJJLogRender, type DuelNote } from './ActyTeamCMWDJJLogRender'

/** Her duels and everybody's, the latest first; and the best of all. */
export class ActyTeamCMWDJJLogAlert extends popup(skin)<{ type?: number } | undefined> {
  static override readonly oz_support = () => ['api.CMWDUNLOCK']

  override init_view_by_type(): void {
    this.paged.empty = Lang.duels_none
    this.paged.refreshSkin()
    this.paged.list.renderer = ActyTeamCMWDJJLogRender
    const tabs = Lang.cmjj09.map((txt: string, type: number) => ({ txt, type }))
    this.tab_ui.set_list({ data: tabs }, this.turn, this)
    this.tab_ui.selectedIndex = this.adata?.type ?? 0
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { cmjj_meData, cmjj_allData, cmjj_scoreData } = retrv('ActyTeamProxy')
    const tab = Math.max(0, this.tab_ui.selectedIndex)
    // The order must match the tabs of Lang.cmjj09, since the index of the tab picks the list; tab
    // 0 holds her own duels.
    const duels = [cmjj_meData, cmjj_allData, cmjj_scoreData][tab] ?? []
    this.paged.set_data(duels.map((duel): DuelNote => ({ duel, own: tab === 0 })))
  }

  private turn(): void {
    // The new list is set before the page, so page 1 is that of the new tab.
    this.fresh_cview()
    this.paged.turn_to(1)
  }
}
