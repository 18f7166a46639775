/*
 * Turns the news of a new leader into the parameter of an alert, with a color for each name.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type AlertParam, AlertView } from '#ui/base/AlertView'
import { colors } from '#ui/theme/colors'

export interface LeaderNews {
  /** With a slot for each name. */
  text: string
  /**
   * Colors go by place: the first name, the former leader, is red and the second, the successor,
   * jade.
   */
  names: readonly string[]
}

/** The guild has another leader. */
export class TanheAlert extends AlertView<LeaderNews> {
  static override readonly S_NAME = 'TanheAlert'

  protected override get wish(): AlertParam {
    const { text, names } = this.adata
    return { title: Lang.qbbx, param: Tools.setStrColor(text, names, [colors.red, colors.jade]), btn_n: 1 }
  }
}
