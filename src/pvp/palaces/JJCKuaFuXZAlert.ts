import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { arena_act } from '#pvp/state/arena_acts'
import { season } from '#pvp/state/seasons'
import type { AlertParam } from '#ui/base/AlertView'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'

/** The servers whose guilds contend for the palaces: she sees them once a season. */
export class JJCKuaFuXZAlert extends ZoneAlert {
  static override readonly S_NAME = 'JJCKuaFuXZAlert'

  protected servers = () =>
    season(arena_act.palaces).servers.map(({ sid }) => retrv('GameProxy').get_serd_name(Number(sid)))

  protected override get wish(): AlertParam {
    return {
      success() {
        season(arena_act.palaces).first = false
        Tools.cs_data({ t: OZ_NETS.CS_KFJJC_INIT })
      },
    }
  }
}
