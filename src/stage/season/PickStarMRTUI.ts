import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { may_like } from '#core/tools/likes'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { FameUI } from '#ui/ranks/FameUI'
import { like_season } from './like_season'

/** Between two seasons: the best of the last one. */
export class PickStarMRTUI extends FameUI {
  static override readonly S_NAME = 'PickStarMRTUI'

  override pre_init(): void {
    super.pre_init()
    this.oz_mediator(new OZSimpleMediator(this))
    this.fresh_cview()
    Tools.cs_data({ t: OZ_NETS.CS_TOWER_JJ_PH, last: 1 })
  }

  fresh_cview(): void {
    const { jj_mingrent: entries, jj_dzan_data } = retrv('PickStarProxy')
    this.set_data({ entries, like: like_season, may: may_like(jj_dzan_data) })
  }
}
