/*
 * Builds the help text of a race from three sources: the written rules of the mode, a line on its
 * limits, and the award table. The text is put together whenever explained is read, so it follows
 * the VIP level and the servers held by the proxies at that moment.
 */
import { retrv } from '#core/facade/proxies'
import { horse_mode } from '#core/names/activity'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import type { Entry } from '#ui/text/ExplainUI'

const RULES = { [horse_mode.hjms]: 'horserace', [horse_mode.wgms]: 'horse_race281' }

/** How a race goes, and what each time brings. */
export class HorseSMAlert extends GeneralExplainAlert<{ type: horse_mode }> {
  static override readonly S_NAME = 'HorseSMAlert'
  static override readonly oz_support = () => ['api.FUNCTIONDESC', 'api.HORSE_RACE_AWARD', 'api.VIP']

  protected override get explained(): Explanation {
    const { type } = this.adata
    const { user_vip } = retrv('GameProxy')
    // A VIP level without a row in the table counts as 0 races and 0 purchases.
    const { horse_race_num = 0, horse_race_buy = 0 } = ApiTool.getAPINode('VIP', { id: user_vip }) ?? {}
    // An hjms race tells her daily numbers by VIP level; a wgms race names the servers instead.
    const limits =
      type === horse_mode.hjms
        ? Tools.format(Lang.racing106, user_vip, horse_race_num, horse_race_buy)
        : Lang.wgms07 + retrv('RacingProxy').servers.join('、')
    // A type without award rows leaves the title racing107 with no entries beneath it.
    const tiers = ApiTool.getAPINodes('HORSE_RACE_AWARD', { type }) ?? []
    const awards = tiers.map(
      ({ shortest_time, longest_time, award }): Entry => ({
        type2: 'award',
        title: Tools.format(Lang.racing105, shortest_time, longest_time),
        arr: Tools.get_award(award),
      }),
    )
    return {
      textFlow: [
        ...read_rules(RULES[type]).flat(),
        { text: limits },
        { type2: 'title', text: Lang.racing107 },
        ...awards,
        { text: Lang.racing108 },
      ],
    }
  }
}
