/*
 * Shows the battles of the asura season as one list with no tab label, each row drawn by
 * JJCAsuraLogRender.
 */
import { Lang } from '#core/tables/Lang'
import { FightLogAlert } from '#ui/fights/FightLogAlert'
import { arena_act } from '../state/arena_acts'
import { season } from '../state/seasons'
import { JJCAsuraLogRender } from './JJCAsuraLogRender'

export class JJCAsuraLogAlert extends FightLogAlert {
  static override readonly S_NAME = 'JJCAsuraLogAlert'

  protected readonly title = Lang.nwsjjc01
  protected override readonly renderer = JJCAsuraLogRender
  /**
   * No request goes with this list, so the season must already hold its fights.
   */
  protected tabs = () => [{ list: season(arena_act.asura).fights }]
}
