import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { name_things } from '#core/tools/things'
import { BonusAlert } from '#ui/ranks/BonusAlert'
import { colors } from '#ui/theme/colors'
import { BOSS_HERO, BOSS_SUPPORT, boss_bonus } from '../state/bosses/boss_rules'

/** What the stars of her own hero add to each battle. */
function own_bonus(): string {
  const stars = retrv('HeroProxy').get_hero_csstar(BOSS_HERO)
  const things = name_things(boss_bonus(stars))
  return `\n${Tools.format(Lang.boss_bonus, hero_name(BOSS_HERO), stars, things || Lang.wu)}`
}

/** How awakened heroes of her guild strengthen her against the bosses of the reading room. */
export class WSFJJAlert extends BonusAlert {
  static override readonly S_NAME = 'WSFJJAlert'
  static override readonly oz_support = () => ['api.KFJJCCSJJ']

  protected readonly title = Lang.wsf38
  protected readonly kind = BOSS_SUPPORT
  protected readonly banner = 'banner-study_png?time:night'
  protected readonly note = [...Tools.setKeywordColor2(Lang.wsf36, [colors.green, colors.red]), { text: own_bonus() }]
  protected readonly stars_title = Lang.wsf37
  protected awakenings = () => retrv('WSFProxy').awakenings
}
