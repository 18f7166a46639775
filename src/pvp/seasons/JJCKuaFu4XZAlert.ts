/*
 * Binds the shared zone alert to the raids season; entering needs nothing extra here.
 */
import { SeasonZoneAlert } from '../common/SeasonZoneAlert'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu4XZAlert extends SeasonZoneAlert {
  static override readonly S_NAME = 'JJCKuaFu4XZAlert'

  protected readonly actid = arena_act.raids
}
