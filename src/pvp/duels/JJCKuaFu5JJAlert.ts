/*
 * Configures a BonusAlert for the duel season: it supplies the texts, the banner and the
 * DUEL_SUPPORT rules, and the drawing is left to the base class.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BonusAlert } from '#ui/ranks/BonusAlert'
import { colors } from '#ui/theme/colors'
import { arena_act } from '../state/arena_acts'
import { DUEL_SUPPORT } from '../state/duel_rules'
import { season } from '../state/seasons'

export class JJCKuaFu5JJAlert extends BonusAlert {
  static override readonly S_NAME = 'JJCKuaFu5JJAlert'
  static override readonly oz_support = () => ['api.KFJJCCSJJ']

  protected readonly title = Lang.kfjjc476
  protected readonly kind = DUEL_SUPPORT
  protected readonly banner = 'banner-arena_png?time:dawn'
  protected readonly note = Tools.setKeywordColor2(Lang.kfjjc471, [colors.green, colors.red])
  protected readonly stars_title = Lang.kfjjc472
  /**
   * A function, so the awakenings are looked up in the season's state at each call and not frozen
   * when the alert is built.
   */
  protected awakenings = () => season(arena_act.duels).awakenings
}
