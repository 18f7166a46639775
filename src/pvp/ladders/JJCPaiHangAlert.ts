/*
 * Lists the leaders of the classic or the empress ladder, whichever on_empress points to. The rows
 * come from the answer to the tab's own request, while her own row is put together here from the
 * proxies.
 */
import { retrv } from '#core/facade/proxies'
import type { LadderRank } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { team_power } from '../common/ArenaLadderUI'
import { on_empress } from './on_empress'

/**
 * What her own row and the server's rows have in common; query holds the team's power and serves
 * as the score.
 */
type Placed = Pick<LadderRank, 'name' | 'level' | 'rank' | 'query'>

/** Who leads the ladder whose screen lies below. */
export class JJCPaiHangAlert extends RankAlert<Placed, undefined, LadderRank[]> {
  static override readonly S_NAME = 'JJCPaiHangAlert'

  protected readonly title = Lang.arena_ranking

  /**
   * The rows are undefined as long as there is no answer to the request.
   */
  protected tabs([rows]: readonly (LadderRank[] | undefined)[]): RankTab<Placed>[] {
    const { classic, empress } = retrv('JingJiProxy')
    const { rank, rules } = on_empress() ? empress : classic
    const { user_name: name, user_avatar, user_txkuang, user_lv: level } = retrv('GameProxy')
    // A rank beyond the ladder's lowest place becomes 0, meaning unplaced: if lowest were 5000,
    // 5001 would give 0 and 5000 would stay. Her power is that of her defence team.
    const own = {
      name,
      avatar: [user_avatar, user_txkuang],
      level,
      rank: rank > rules.lowest ? 0 : rank,
      query: team_power(rules.defence),
    }
    return [
      {
        rows,
        own,
        score: 'query',
        heads: Lang.jjc61[3],
        ask: { t: on_empress() ? OZ_NETS.CS_NHJJC_PH : OZ_NETS.CS_JJC_PAIHANG },
      },
    ]
  }
}
