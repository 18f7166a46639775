import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { SeasonShowUI } from '#pvp/common/SeasonShowUI'
import { arena_act } from '#pvp/state/arena_acts'

/** After the season of the assessment. */
export class XBSKHShowUI extends SeasonShowUI {
  static override readonly S_NAME = 'XBSKHShowUI'

  protected readonly actid = arena_act.patrols

  override pre_init(): void {
    super.pre_init()
    Tools.cs_data({ t: OZ_NETS.CS_KFJJC5_MAIN, act_id: this.actid })
  }
}
