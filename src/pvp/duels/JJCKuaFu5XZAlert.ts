/*
 * Sets the shared SeasonZoneAlert to the duel act; the act number is its whole setup.
 */
import { SeasonZoneAlert } from '../common/SeasonZoneAlert'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu5XZAlert extends SeasonZoneAlert {
  static override readonly S_NAME = 'JJCKuaFu5XZAlert'

  protected readonly actid = arena_act.duels
}
