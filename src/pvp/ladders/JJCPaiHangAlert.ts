import { retrv } from '#core/facade/proxies'
import type { LadderPlace } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { on_empress } from './on_empress'

type Placed = Pick<LadderPlace, 'name' | 'level' | 'rank'>

/** Who leads the ladder whose screen lies below. */
export class JJCPaiHangAlert extends RankAlert<Placed, undefined, LadderPlace[]> {
  static override readonly S_NAME = 'JJCPaiHangAlert'

  protected readonly title = Lang.arena_ranking

  protected tabs([rows]: readonly (LadderPlace[] | undefined)[]): RankTab<Placed>[] {
    const { classic, empress } = retrv('JingJiProxy')
    const { rank, rules } = on_empress() ? empress : classic
    const { user_name: name, user_avatar, user_txkuang, user_lv: level } = retrv('GameProxy')
    const own = { name, avatar: [user_avatar, user_txkuang], level, rank: rank > rules.lowest ? 0 : rank }
    return [
      {
        rows,
        own,
        score: 'level',
        heads: Lang.jjc61[2],
        ask: { t: on_empress() ? OZ_NETS.CS_NHJJC_PH : OZ_NETS.CS_JJC_PAIHANG },
      },
    ]
  }
}
