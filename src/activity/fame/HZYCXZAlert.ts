/*
 * Lists the servers of the tea parties; HeroProxy is read when servers is called, not when the
 * alert is built.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'

export class HZYCXZAlert extends ZoneAlert {
  static override readonly S_NAME = 'HZYCXZAlert'

  protected override readonly label = Lang.xx011
  protected servers = () => retrv('HeroProxy').hzyc_serverList
}
