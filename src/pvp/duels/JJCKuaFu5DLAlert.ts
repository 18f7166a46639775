/*
 * Shows the podium of the running season, duels or patrols; `shown` picks both the season and its
 * ranking screen.
 */
import { retrv } from '#core/facade/proxies'
import type { ViewName } from '#core/views/names'
import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

/** While both seasons run, the patrol's has to wait for its turn. */
const shown = (): arena_act =>
  retrv('Acty2Proxy').current_act([arena_act.duels, arena_act.patrols]) ?? arena_act.patrols

export class JJCKuaFu5DLAlert extends season_view(SeasonPodiumAlert, shown) {
  static override readonly S_NAME = 'JJCKuaFu5DLAlert'

  /**
   * Asked anew for each alert. When neither act runs, patrols stands in and XBSKHPHShowScreen is
   * the ranking.
   */
  protected readonly ranking: ViewName = shown() === arena_act.duels ? 'JJCKuaFu5ShowScreen' : 'XBSKHPHShowScreen'
  protected override readonly ground = 'scene-arena_jpg?time:dawn'
}
