import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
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

/** Some seasons send only the numbers of their servers, others their names. */
export const server_name = ({ sid, name, sid_name = name }: Row): string =>
  String(sid_name ?? retrv('GameProxy').get_serd_name(Number(sid)))

export const named_servers = (servers: readonly Row[]): ZoneServer[] =>
  servers.map((server) => ({ ...server, sid_name: server_name(server) }))
