import type { Id } from '#core/Main'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'
import type { ZoneServer } from '#ui/ranks/ZoneRender'
import { season } from '../state/seasons'

/** On the first visit to a ranking between servers: which of them take part. */
export class XSCBFirstAlert extends ZoneAlert<{ act_id: Id; servers?: readonly ZoneServer[] }> {
  static override readonly S_NAME = 'XSCBFirstAlert'

  protected servers(): readonly ZoneServer[] {
    const { act_id, servers } = this.adata
    return servers ?? season(Number(act_id)).servers
  }
}
