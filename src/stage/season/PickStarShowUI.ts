/*
 * Shows a season's results: the podium with its hearts and her own rank, both from the
 * PickStarProxy, and a button that requests the ranking.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { may_like, SEASON_LIKES } from '#core/tools/likes'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { like_season } from './like_season'
import skin from './PickStarShowUI.skin.xml'

export class PickStarShowUI extends widget(skin) {
  override pre_init(): void {
    this.oz_mediator(new OZSimpleMediator(this))
    this.oz_evter(this.rank_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_TOWER_JJ_PH }))
    this.fresh_cview()
  }

  fresh_cview(): void {
    // A missing jj_user_rank becomes an empty podium.
    const { jj_user_rank = [], jj_dzan_data, own_rank_info } = retrv('PickStarProxy')
    this.podium.set_data(jj_user_rank, { like: like_season, may: may_like(jj_dzan_data, SEASON_LIKES) })
    // Rank 0 counts as no rank and shows wsb.
    this.own_t.text = own_rank_info.rank ? Tools.format(Lang.rank_tier, own_rank_info.rank) : Lang.wsb
  }
}
