import { Lang } from '#core/tables/Lang'
import { type AlertParam, AlertView } from '#ui/base/AlertView'

/** The host knows her friends there, and shows their ranking itself. */
export class ZiYuView extends AlertView<undefined> {
  static override readonly S_NAME = 'ZiYuView'

  protected override get wish(): AlertParam {
    return { title: Lang.host_rank, param: Lang.host_rank_text, btn_n: 1 }
  }
}
