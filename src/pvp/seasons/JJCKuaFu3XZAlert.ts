/*
 * Runs the shared zone alert for the day_and_night season and, once she has entered, sends that
 * season's own first request.
 */
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { SeasonZoneAlert } from '../common/SeasonZoneAlert'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu3XZAlert extends SeasonZoneAlert {
  static override readonly S_NAME = 'JJCKuaFu3XZAlert'

  protected readonly actid = arena_act.day_and_night

  protected override entered(): void {
    Tools.cs_data({ t: OZ_NETS.CS_KFJJC3_FIRST, noback: true })
  }
}
