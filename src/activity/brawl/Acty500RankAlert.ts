import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_needs, season_params } from '#pvp/common/season_tabs'

const act_id = (): number => retrv('JingJiProxy').kfld_act_id

/** All places of the brawl, and what they bring. */
export class Acty500RankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'Acty500RankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(act_id())]
  static override get oz_params() {
    return season_params(act_id())
  }

  protected readonly actid = act_id()

  protected override get title(): string {
    return Tools.format(Lang.xlph04, Lang.kfld01)
  }
}
