/*
 * Sets up the shared bonus alert for the asura season: its texts, its banner and the support rules
 * that apply there. The awakenings come from the same season state that the rest of the asura
 * views read.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BonusAlert } from '#ui/ranks/BonusAlert'
import { colors } from '#ui/theme/colors'
import { arena_act } from '../state/arena_acts'
import { ASURA_SUPPORT } from '../state/asura_rules'
import { season } from '../state/seasons'

export class JJCKuaFu2JJAlert extends BonusAlert {
  static override readonly S_NAME = 'JJCKuaFu2JJAlert'
  static override readonly oz_support = () => ['api.KFJJCCSJJ']

  protected readonly title = Lang.kfjjc460
  protected readonly kind = ASURA_SUPPORT
  protected readonly banner = 'banner-arena_png?time:night'
  protected readonly note = Tools.setKeywordColor2(Lang.kfjjc461, [colors.green, colors.red])
  protected readonly stars_title = Lang.kfjjc462
  /**
   * As a function it reads the season at each call, so awakenings that arrive later are seen.
   */
  protected awakenings = () => season(arena_act.asura).awakenings
}
