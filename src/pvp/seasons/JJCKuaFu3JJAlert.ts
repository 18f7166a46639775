/*
 * Sets up the shared bonus alert for the day_and_night season: its texts, its banner and the
 * support rules of that season. The awakenings come from the season state, under the same act as
 * the rules.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BonusAlert } from '#ui/ranks/BonusAlert'
import { colors } from '#ui/theme/colors'
import { arena_act } from '../state/arena_acts'
import { DAY_SUPPORT } from '../state/day_rules'
import { season } from '../state/seasons'

export class JJCKuaFu3JJAlert extends BonusAlert {
  static override readonly S_NAME = 'JJCKuaFu3JJAlert'
  static override readonly oz_support = () => ['api.KFJJCCSJJ']

  protected readonly title = Lang.kfjjc661
  protected readonly kind = DAY_SUPPORT
  protected readonly banner = 'banner-arena_png?time:dusk'
  protected readonly note = Tools.setKeywordColor2(Lang.kfjjc662, [colors.green, colors.red])
  protected readonly stars_title = Lang.kfjjc663
  /**
   * Reading the season inside the function keeps the alert from holding on to an old set of
   * awakenings.
   */
  protected awakenings = () => season(arena_act.day_and_night).awakenings
}
