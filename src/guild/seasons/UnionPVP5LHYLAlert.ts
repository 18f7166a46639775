/*
 * Turns the EMPIRESOUL rows into the tiers of one tab and marks the one that the hero's stars have
 * reached. Each tier lists what star_gains yields at its stars, and the note beneath tells the
 * present state.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { star_gains } from '../state/seasons/star_gains'
import { GUILD_WARS, guild_war } from '../state/seasons/wars'

/** What awakening the season's hero brings: seats, and more from each battle. */
export class UnionPVP5LHYLAlert extends RankAlert {
  static override readonly S_NAME = 'UnionPVP5LHYLAlert'
  static override readonly oz_support = () => ['api.EMPIRESOUL', 'api.KFJJCCSJJ']
  protected readonly title = Lang.xzjj25

  protected tabs(): RankTab[] {
    const hero = GUILD_WARS.get(guild_war.xzjj)?.hero ?? 0
    const own = retrv('HeroProxy').get_hero_csstar(hero)
    const rows = ApiTool.getAPI('EMPIRESOUL')
    // This takes the last row that fits, so the rows have to be in rising order of stars. With
    // rows at 0, 2 and 4 and a hero at 3, it is the row at 2. Below the first row it is undefined:
    // no tier is marked and the note shows zeros.
    const now = rows.findLast(({ stars }) => stars <= own)
    const tiers = rows.map((row) => {
      const { boss, duel } = star_gains(guild_war.xzjj, row.stars)
      return {
        bottom: 0,
        label: Tools.format(Lang.xzjj22, row.stars, row.jijie_num),
        award: [...duel, ...boss],
        mine: row === now,
        note: Lang.war_reached,
      }
    })
    const name = hero_name(hero)
    return [{ tiers, note: Tools.format(Lang.war_soul, own, now?.jijie_num ?? 0, now?.effect ?? 0, name) }]
  }
}
