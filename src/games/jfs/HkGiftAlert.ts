import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RevealAlert, type Reward } from '#ui/alerts/RevealAlert'
import { FAVOUR } from '../state/jfs/rules'

/** What the queen of flowers gives in return. */
export class HkGiftAlert extends RevealAlert<{ awards: readonly Reward[]; type: number }> {
  static override readonly S_NAME = 'HkGiftAlert'

  override init_view_by_type(): void {
    const { awards, type } = this.adata
    this.reveal(awards, `${Lang.hd074}\n${Tools.format(Lang.hkxx09, FAVOUR[type])}`)
  }

  /** She says so herself, once nothing hides her. */
  override on_remove(): void {
    Tools.fresh_view(this.adata.type, 'HuaKuiScreen')
  }
}
