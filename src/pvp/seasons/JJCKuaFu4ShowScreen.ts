/*
 * Binds the shared season hall to the raids season and sends her back to JingChengScreen when its
 * time for showing runs out.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { leave_at } from '../common/leave_with_season'
import { SeasonHallScreen } from '../common/SeasonHallScreen'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu4ShowScreen extends season_view(SeasonHallScreen, arena_act.raids) {
  static override readonly S_NAME = 'JJCKuaFu4ShowScreen'

  protected readonly title = Lang.kfjjc400
  protected readonly ranking = 'JJCKuaFu4RankAlert'
  protected readonly rules = 'counter_insurgency'

  /** It closes when the results are no longer shown. */
  override init_view(): void {
    super.init_view()
    const end = retrv('Acty2Proxy').get_acty(this.actid)?.show_endTime
    // With an end of 1000 she leaves at 1001, so the last moment still counts; without an entry or
    // an end, no leaving is arranged.
    if (end) leave_at(this, end + 1, () => Tools.scene_change('JingChengScreen'))
  }
}
