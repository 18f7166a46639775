/*
 * Shows what the proxy holds as the fame of the race between servers, over a picture of dawn. It
 * draws this at once and then sends its request; each later call of fresh_cview reads the proxy
 * anew.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { FameUI } from '#ui/ranks/FameUI'
import { WORLD_RACE } from '../state/stables/rules'

/** Between two races of the servers. */
export class HorseMRTUI extends FameUI {
  static override readonly S_NAME = 'HorseMRTUI'

  override pre_init(): void {
    super.pre_init()
    this.bg_p.source = 'race-dawn_jpg'
    this.oz_mediator(new OZSimpleMediator(this))
    this.fresh_cview()
    Tools.cs_data({ t: OZ_NETS.CS_UNIONJJ_MRT, act_id: WORLD_RACE })
  }

  fresh_cview(): void {
    this.set_data(retrv('UnionProxy').fame_of(WORLD_RACE))
  }
}
