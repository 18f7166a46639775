/*
 * Turns the streak alert over to the palaces season by changing the act and the request.
 */
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { arena_act } from '../state/arena_acts'
import { JJCKuaFu2LxdlAlert } from './JJCKuaFu2LxdlAlert'

/** The same while the palaces are fought for. */
export class JJCKuaFuLxdlAlert extends JJCKuaFu2LxdlAlert {
  static override readonly S_NAME = 'JJCKuaFuLxdlAlert'

  protected override get actid(): number {
    return arena_act.palaces
  }

  /**
   * Here a gift is claimed by its award id, so the day goes unused.
   */
  protected override ask = (_day: number, award_id: number): Request => ({ t: OZ_NETS.CS_KFJJC_LXDL_AWARD, award_id })
}
