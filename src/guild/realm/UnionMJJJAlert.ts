/*
 * Shows what a growing number of awakenings in the guild opens in the exchange of one special
 * boss. The stage id in adata selects the boss's name, the kind of stars and the shop rows. The
 * shared window gets the present number from awakenings and asks things what a given number opens.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { Awards } from '#ui/cells/AwardsUI'
import { BonusAlert } from '#ui/ranks/BonusAlert'
import { colors } from '#ui/theme/colors'
import { hero_names, SPECIAL_STAGES, STARS_OF_GUILD } from '../state/realm/rules'

/** What the awakened heroes of the guild open in the exchange of a special boss. */
export class UnionMJJJAlert extends BonusAlert<number> {
  static override readonly S_NAME = 'UnionMJJJAlert'
  static override readonly oz_support = () => ['api.GHSECRETSHOP', 'api.KFJJCCSJJ']

  /**
   * Fields are set in the order they are written, so place must stay above boss, and boss above
   * note.
   */
  private readonly place = SPECIAL_STAGES.indexOf(this.adata)
  private readonly boss: string = Lang.mjsf30[this.place]
  protected readonly kind = STARS_OF_GUILD[this.adata] ?? 0
  protected readonly banner = 'banner-heavens_png'
  protected readonly title = Lang.realm_tools[5]
  protected readonly stars_title = Tools.format(Lang.mjsf32, hero_names(this.adata))
  protected readonly note = Tools.setKeywordColor2(Tools.format(Lang.mjsf07, this.boss, hero_names(this.adata)), [
    colors.red,
    colors.jade,
  ])

  protected awakenings(): number {
    return retrv('UnionProxy').realm_helps(this.adata)
  }

  protected override things(count: number): Awards {
    const rows = ApiTool.getAPINodes('GHSECRETSHOP', { gonghui_secret_id: this.adata }) ?? []
    // Rows that need no awakening are left out, as no number opens them. With a count of 3, rows
    // asking for 1 to 3 stay and one asking for 4 does not; each gives its first award only.
    return rows
      .filter(({ hero_awake_ceng }) => hero_awake_ceng > 0 && hero_awake_ceng <= count)
      .flatMap(({ award }) => awards.get_award(award).slice(0, 1))
  }
}
