/*
 * Binds the shared alert of servers to the patrol's activity, whose main data is requested as
 * support under the same id.
 */
import { OZ_NETS } from '#core/names/nets'
import { SeasonZoneAlert } from '#pvp/common/SeasonZoneAlert'
import { arena_act } from '#pvp/state/arena_acts'

/** The servers that meet in the assessment. */
export class XBSMRTZQAlert extends SeasonZoneAlert {
  static override readonly S_NAME = 'XBSMRTZQAlert'
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_KFJJC5_MAIN}`]
  static override readonly oz_params = { [OZ_NETS.CS_KFJJC5_MAIN]: { act_id: arena_act.patrols } }

  protected readonly actid = arena_act.patrols
}
