/*
 * Fills the shared bonus alert with the patrol's support rules and texts. The awakenings behind
 * the bonus are those the season holds, the same that the ladder's support button counts.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { arena_act } from '#pvp/state/arena_acts'
import { PATROL_SUPPORT } from '#pvp/state/duel_rules'
import { season } from '#pvp/state/seasons'
import { BonusAlert } from '#ui/ranks/BonusAlert'
import { colors } from '#ui/theme/colors'

/** What the awakened heroes of her guild add in the assessment. */
export class XBSKuaFuJJAlert extends BonusAlert {
  static override readonly S_NAME = 'XBSKuaFuJJAlert'
  static override readonly oz_support = () => ['api.KFJJCCSJJ']

  protected readonly title = Lang.xbskh10
  protected readonly kind = PATROL_SUPPORT
  protected readonly banner = 'banner-arena_png?time:dusk'
  protected readonly note = Tools.setKeywordColor2(Lang.xbskh11, [colors.green, colors.red])
  protected readonly stars_title = Lang.xbskh08
  /**
   * A function, not a value, so each call reads what the season holds by then.
   */
  protected awakenings = () => season(arena_act.patrols).awakenings
}
