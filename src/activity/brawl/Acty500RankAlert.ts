import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'

/** All places of the brawl, and what they bring. */
export class Acty500RankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'Acty500RankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', `data.${OZ_NETS.CS_KFLD_MAIN}`]

  protected readonly actid = retrv('JingJiProxy').kfld_act_id

  protected override get title(): string {
    return Tools.format(Lang.xlph04, Lang.kfld01)
  }
}
