import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'

/** The servers that play together in a dig, the jigsaw or the cities. */
export class Acty533Server extends ZoneAlert<{ act_id: number }> {
  static override readonly S_NAME = 'Acty533Server'

  protected override readonly label = Lang.xx011
  protected servers = () => retrv('Acty533Proxy').kg_server_list[this.adata.act_id] ?? []
}
