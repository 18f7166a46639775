import type { SentServer } from '#core/names/messages/fields'
import { server_name } from '#core/tools/servers'
import type { AlertParam } from '#ui/base/AlertView'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'
import type { ZoneServer } from '#ui/ranks/ZoneRender'
import { season } from '../state/seasons'

/** On her first visit to a season: the servers that she will meet. A subclass says of which season. */
export abstract class SeasonZoneAlert extends ZoneAlert {
  protected abstract readonly actid: number

  /** Tells others that she is there. */
  protected entered?(): void

  protected override get wish(): AlertParam {
    return {
      success: () => {
        season(this.actid).first = false
        this.entered?.()
      },
    }
  }

  protected servers(): ZoneServer[] {
    return named_servers(season(this.actid).servers)
  }
}

export const named_servers = (servers: readonly SentServer[]): ZoneServer[] =>
  servers.map((server) => (typeof server === 'string' ? server : { ...server, sid_name: server_name(server) }))
