import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { FameUI } from '#ui/ranks/FameUI'

/** Between two contests: the best of the last one. */
export class WSFMRTUI extends FameUI {
  static override readonly S_NAME = 'WSFMRTUI'

  override pre_init(): void {
    super.pre_init()
    this.empty = Lang.wsf47
    this.oz_mediator(new OZSimpleMediator(this))
    this.fresh_cview()
    Tools.cs_data({ t: OZ_NETS.CS_WSF_QS_PH })
  }

  fresh_cview(): void {
    const { fame: entries } = retrv('WSFProxy')
    this.set_data({ entries, like: () => () => {}, may: false, closed: true })
  }
}
