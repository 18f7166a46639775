import { AppConfig } from '#core/config/AppConfig'
import type { LadderPlace } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

/** Who leads the ladder whose screen lies below. */
export class JJCPaiHangAlert extends RankAlert<LadderPlace, undefined, LadderPlace[]> {
  static override readonly S_NAME = 'JJCPaiHangAlert'

  protected readonly title = Lang.arena_ranking

  protected tabs([rows]: readonly (LadderPlace[] | undefined)[]): RankTab<LadderPlace>[] {
    const of_empress = AppConfig.CURR_SCENE_ID === 'NHJJCMainScreen'
    return [{ rows, score: 'level', ask: { t: of_empress ? OZ_NETS.CS_NHJJC_PH : OZ_NETS.CS_JJC_PAIHANG } }]
  }
}
