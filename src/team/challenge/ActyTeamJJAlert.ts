/*
 * Fills the general bonus popup with the texts, banner and support kind of the running challenge.
 * The number of awakenings comes from the opener if it passed one, even 0, and otherwise from the
 * proxy.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BonusAlert } from '#ui/ranks/BonusAlert'
import { colors } from '#ui/theme/colors'
import { stages_of_run } from '../state/challenge/stages'
import { CAREER_ACT, variant_of } from '../state/challenge/variants'

/** What awakened heroes add to a challenge: the player's own, or those of the whole room. */
export class ActyTeamJJAlert extends BonusAlert<{ csjj_num: number } | undefined> {
  static override readonly S_NAME = 'ActyTeamJJAlert'
  static override readonly oz_support = () => ['api.KFJJCCSJJ', 'api.ACTZUDUISTAGE']

  /**
   * Has to stay above kind and note: fields are initialised from top to bottom, and both of them
   * read it.
   */
  private readonly act_id = retrv('ActyTeamProxy').act_id
  protected readonly title = Lang.zdtz006
  protected readonly kind = variant_of(this.act_id).support
  protected readonly banner = 'banner-kitchen_png'
  protected readonly note = this.explanation()
  protected readonly stars_title = Lang.zdtz009
  protected awakenings = () => this.adata?.csjj_num ?? retrv('ActyTeamProxy').csjj_num

  private explanation() {
    // Only the first stage lends its boss name to the text.
    const [first] = stages_of_run()
    const text = this.act_id === CAREER_ACT ? Lang.zdtz0081 : Tools.format(Lang.zdtz008, first?.boss_name ?? '')
    return Tools.setKeywordColor2(text, [colors.red])
  }
}
