/*
 * Shows the hall of fame that the UnionProxy keeps for TOWER_SEASON and asks the server for it.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { FameUI } from '#ui/ranks/FameUI'
import { TOWER_SEASON } from '../state/season_rules'

/** Between two seasons: the best of the last one. */
export class PickStarMRTUI extends FameUI {
  static override readonly S_NAME = 'PickStarMRTUI'

  override pre_init(): void {
    super.pre_init()
    this.oz_mediator(new OZSimpleMediator(this))
    // The fame already held is drawn before the request goes out, so the panel does not wait for
    // the answer.
    this.fresh_cview()
    Tools.cs_data({ t: OZ_NETS.CS_UNIONJJ_MRT, act_id: TOWER_SEASON })
  }

  fresh_cview(): void {
    this.set_data(retrv('UnionProxy').fame_of(TOWER_SEASON))
  }
}
