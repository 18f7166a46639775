import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type AlertParam, AlertView } from '#ui/base/AlertView'

/** The host has recorded the screen, and asks by this text whether to share it. */
export class ZjShareConfirmAlert extends AlertView<string> {
  static override readonly S_NAME = 'ZjShareConfirmAlert'

  protected override get wish(): AlertParam {
    return { param: this.adata, setqueding: Lang.share_button, success: () => Tools.ts_share_game('share_video') }
  }
}
