/*
 * Sets up a BonusAlert for the season's support, with SEASON_SUPPORT as its kind.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BonusAlert } from '#ui/ranks/BonusAlert'
import { colors } from '#ui/theme/colors'
import { SEASON_SUPPORT } from '../state/season_rules'

export class PickstarJJAlert extends BonusAlert {
  static override readonly S_NAME = 'PickstarJJAlert'
  static override readonly oz_support = () => ['api.KFJJCCSJJ']

  protected readonly title = Lang.starjj14
  protected readonly kind = SEASON_SUPPORT
  protected readonly banner = 'pickstarjjbanner_jpg'
  protected readonly note = Tools.setKeywordColor2(Lang.starjj13, [colors.red])
  protected readonly stars_title = Lang.starjj15
  /**
   * As a function it reads gh_awake_data at each call, while title and note are fixed when the
   * alert is built.
   */
  protected awakenings = () => retrv('PickStarProxy').gh_awake_data
}
