import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { SeasonZoneAlert } from '../common/SeasonZoneAlert'
import { arena_act } from '../state/arena_acts'

/** The servers whose guilds contend for the palaces: she sees them once a season. */
export class JJCKuaFuXZAlert extends SeasonZoneAlert {
  static override readonly S_NAME = 'JJCKuaFuXZAlert'

  protected readonly actid = arena_act.palaces

  protected override entered(): void {
    Tools.cs_data({ t: OZ_NETS.CS_KFJJC_INIT })
    // Her place has paid since the season began.
    if (retrv('JingJiProxy').kf_award.length) Tools.pop_view('JJCKuaFuView')
  }
}
