import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { arena_act } from '#pvp/state/arena_acts'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { FameUI } from '#ui/ranks/FameUI'

/** Between two seasons of the assessment: the best of the last one. */
export class XBSKFKHMRTUI extends FameUI {
  static override readonly S_NAME = 'XBSKFKHMRTUI'

  override pre_init(): void {
    super.pre_init()
    this.oz_mediator(new OZSimpleMediator(this))
    this.fresh_cview()
    Tools.cs_data({ t: OZ_NETS.CS_XBS_MRT, act_id: arena_act.patrols })
  }

  fresh_cview(): void {
    const { fame: entries } = retrv('XBSProxy')
    this.set_data({ entries, like: () => () => {}, may: false, closed: true })
  }
}
