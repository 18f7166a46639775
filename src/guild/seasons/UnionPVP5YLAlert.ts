/*
 * Lists the EMPIRERELEASE rows as tiers of one tab and marks those for which the guild has enough
 * supports. The note repeats the count.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import { season } from '#pvp/state/seasons'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { GUILD_WARS, guild_war } from '../state/seasons/wars'

/** What the captured may leave, by the supports that the guild's awakened heroes give. */
export class UnionPVP5YLAlert extends RankAlert {
  static override readonly S_NAME = 'UnionPVP5YLAlert'
  static override readonly oz_support = () => ['api.EMPIRERELEASE', 'api.KFJJCCSJJ']
  protected readonly title = Lang.xzjj09

  protected tabs(): RankTab[] {
    const count = support_count(season(guild_war.xzjj).awakenings, GUILD_WARS.get(guild_war.xzjj)?.support)
    // Each tier within the count is marked, not just the highest: with needs of 0, 100 and 300 and
    // a count of 150, the first two are. A need of 0 gets its own label instead of a number.
    const tiers = ApiTool.getAPI('EMPIRERELEASE').map(({ num_need, awards }) => ({
      bottom: 0,
      label: num_need ? Tools.format(Lang.xzjj12, num_need) : Lang.war_always,
      award: awards,
      mine: num_need <= count,
      note: Lang.war_reached,
    }))
    return [{ tiers, note: `${Tools.format(Lang.xzjj11, count)}\n${Lang.xzjj10}` }]
  }
}
