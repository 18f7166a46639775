/*
 * Shows the battles of the day_and_night season as one list, drawn by JJCKuaFu3LogRender.
 */
import { Lang } from '#core/tables/Lang'
import { FightLogAlert } from '#ui/fights/FightLogAlert'
import { arena_act } from '../state/arena_acts'
import { season } from '../state/seasons'
import { JJCKuaFu3LogRender } from './JJCKuaFu3LogRender'

export class JJCKuaFu3LogAlert extends FightLogAlert {
  static override readonly S_NAME = 'JJCKuaFu3LogAlert'

  protected readonly title = Lang.nwsjjc01
  protected override readonly renderer = JJCKuaFu3LogRender
  /**
   * The tab carries no request, so the fights must be in the season beforehand.
   */
  protected tabs = () => [{ list: season(arena_act.day_and_night).fights }]
}
