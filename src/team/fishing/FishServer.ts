/*
 * Gives ZoneAlert its label and a function that reads the fishing servers from TeamFishProxy
 * whenever it is called.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'

/** The servers that fish together. */
export class FishServer extends ZoneAlert {
  static override readonly S_NAME = 'FishServer'

  protected override readonly label = Lang.xx011
  protected servers = () => retrv('TeamFishProxy').fishing_servers
}
