/*
 * Sets up a FameAlert for the contest between servers: its hall of famous players, the likes, the
 * rules and the way to the full ranking. The entries and the number of likes given come from
 * HeroProxy, while the ranking comes from the season's state. CONTEST is the act number
 * throughout.
 */
import { FameAlert, type HallTab } from '#activity/common/FameAlert'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Famous } from '#hero/state/Halls'
import { zone_mark } from '../state/arena/Contest'
import { CONTEST } from '../state/contest_rules'
import { season } from '../state/seasons'

/** The best of the arena between servers. */
export class JJCMRTAlert extends FameAlert<undefined> {
  static override readonly S_NAME = 'JJCMRTAlert'

  protected readonly flag = 'jjc_mrt'
  protected readonly ground = 'scene-arena_jpg?time:dusk'
  /**
   * Worked out once, when the alert is created.
   */
  protected readonly visited = zone_mark()
  protected readonly act_id = CONTEST
  protected readonly zone = 'JJCXZAlert'
  protected readonly rules = 'txdykf_jjc_rank'
  /**
   * The ranking is read at the tap and passed along, as JJCKFRankAlert shows what it is given and
   * asks for nothing.
   */
  protected readonly ranking = (): void =>
    Tools.pop_view('JJCKFRankAlert', { act_id: CONTEST, personalListMsg: season(CONTEST).user_rank })

  protected tabs(): HallTab[] {
    const { wjgzmingrent: entries, wjgz_mrt_like_num: given } = retrv('HeroProxy')
    return [{ entries, given, empty: Lang.jjc109 }]
  }

  /**
   * A like names both the player and the contest's act.
   */
  protected like = ({ user_id }: Famous): Request => ({ t: OZ_NETS.CS_XBS_SMKH_ZAN, to_id: user_id, act_id: CONTEST })
}
