/*
 * Fills the bonus window for the war that UnionProxy has selected: the names of the helping heroes
 * go into the note and the title of the stars, and the season supplies the awakenings.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { season } from '#pvp/state/seasons'
import { BonusAlert } from '#ui/ranks/BonusAlert'
import { colors } from '#ui/theme/colors'
import { GUILD_WARS, helpers_of } from '../state/seasons/wars'

/** How the members' awakened heroes strengthen all who fight for the guild. */
export class UnionPVPJJAlert extends BonusAlert {
  static override readonly S_NAME: string = 'UnionPVPJJAlert'
  static override readonly oz_support = () => ['api.KFJJCCSJJ']

  /**
   * Read once, when the window is made. The fields below build on each other (act, war, heroes,
   * then the texts), so their order must stay.
   */
  private readonly act = retrv('UnionProxy').pvp_act_id
  private readonly war = GUILD_WARS.get(this.act)
  private readonly heroes = this.war ? helpers_of(this.war).map(hero_name).join('、') : ''

  protected readonly title = Tools.format(Lang.uniontrail125, Lang.uniontrail160[this.act])
  /**
   * A war missing from GUILD_WARS gives 0 here and an empty list of names above.
   */
  protected readonly kind = this.war?.support ?? 0
  protected readonly banner = 'banner-camp_png'
  protected readonly note: string | TextRun[] = Tools.setKeywordColor2(Tools.format(Lang.uniontrail126, this.heroes), [
    colors.green,
    colors.red,
  ])
  protected readonly stars_title = Tools.format(Lang.uniontrail157, this.heroes)
  protected awakenings = () => season(this.act).awakenings
}
