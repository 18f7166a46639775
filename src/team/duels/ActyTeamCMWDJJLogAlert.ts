import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { EmptyUI } from '#ui/text/EmptyUI'
import skin from './ActyTeamCMWDJJLogAlert.skin.xml'
import { ActyTeamCMWDJJLogRender } from './ActyTeamCMWDJJLogRender'

/** Her duels, the latest first. */
export class ActyTeamCMWDJJLogAlert extends popup(skin) {
  override init_view_by_type(): void {
    this.list.renderer = ActyTeamCMWDJJLogRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const duels = retrv('ActyTeamProxy').cmjj_meData
    this.list.data = duels
    EmptyUI.check_no_tip(this, duels.length ? null : { lang: Lang.duels_none })
  }
}
