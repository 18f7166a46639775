/*
 * Sets up the shared bonus alert for the palaces season: its texts, its banner and the support
 * rules of that season. The awakenings are taken from the season state, under the same act as the
 * rules.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BonusAlert } from '#ui/ranks/BonusAlert'
import { colors } from '#ui/theme/colors'
import { arena_act } from '../state/arena_acts'
import { PALACE_SUPPORT } from '../state/palace_rules'
import { season } from '../state/seasons'

export class JJCKuaFuJJAlert extends BonusAlert {
  static override readonly S_NAME = 'JJCKuaFuJJAlert'
  static override readonly oz_support = () => ['api.KFJJCCSJJ']

  protected readonly title = Lang.kfjjc161
  protected readonly kind = PALACE_SUPPORT
  protected readonly banner = 'banner-palace_png?time:day'
  protected readonly note = Tools.setKeywordColor2(Lang.kfjjc162, [colors.green, colors.red])
  protected readonly stars_title = Lang.kfjjc163
  /**
   * Called afresh by whoever needs the awakenings, so the list is never fixed when the alert is
   * made.
   */
  protected awakenings = () => season(arena_act.palaces).awakenings
}
