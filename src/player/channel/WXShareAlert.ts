import { Lang } from '#core/tables/Lang'
import { type AlertParam, AlertView } from '#ui/base/AlertView'

/** Shows where this host has its menu for sharing. The host's word that she has shared closes it. */
export class WXShareAlert extends AlertView<undefined> {
  static override readonly S_NAME = 'WXShareAlert'

  protected override get wish(): AlertParam {
    return { param: Lang.share_menu, btn_n: 1 }
  }
}
