import type { Id } from '#core/Main'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'
import type { ZoneServer } from '#ui/ranks/ZoneRender'
import { season } from '../state/seasons'
import { named_servers } from './SeasonZoneAlert'

/** On the first visit to a ranking between servers: which of them take part. */
export class XSCBFirstAlert extends ZoneAlert<{ act_id: Id }> {
  static override readonly S_NAME = 'XSCBFirstAlert'

  protected servers(): readonly ZoneServer[] {
    return named_servers(season(Number(this.adata.act_id)).servers)
  }
}
