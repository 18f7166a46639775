/*
 * Binds the common season ranking to the brawl's act_id and gives it a title; the id is passed as
 * a function, so season_view need not read it at load.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_view } from '#pvp/common/season_view'

const act_id = (): number => retrv('JingJiProxy').kfld_act_id

/** All places of the brawl, and what they bring. */
export class Acty500RankAlert extends season_view(SeasonRankAlert, act_id) {
  static override readonly S_NAME = 'Acty500RankAlert'

  protected override get title(): string {
    return Tools.format(Lang.xlph04, Lang.kfld01)
  }
}
