import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { FameUI } from '#ui/ranks/FameUI'

/** Between two seasons: the best of the last one, of whom one gets a heart a day. A subclass says of which. */
export abstract class SeasonFameUI extends FameUI {
  protected abstract readonly actid: number

  override pre_init(): void {
    super.pre_init()
    this.oz_mediator(new OZSimpleMediator(this))
    this.fresh_cview()
    Tools.cs_data({ t: OZ_NETS.CS_UNIONJJ_MRT, act_id: this.actid })
  }

  fresh_cview(): void {
    this.set_data(retrv('UnionProxy').fame_of(this.actid))
  }
}
