/*
 * Lists the fights in the proxy's tower_pvp_log under a single tab, each row drawn by
 * PickStarJJLogRender; the log is read anew whenever tabs is called.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { FightLogAlert } from '#ui/fights/FightLogAlert'
import { PickStarJJLogRender } from './PickStarJJLogRender'

export class PickStarJJLogAlert extends FightLogAlert {
  static override readonly S_NAME = 'PickStarJJLogAlert'

  protected readonly title = Lang.starjj04
  protected override readonly renderer = PickStarJJLogRender
  protected tabs = () => [{ list: retrv('PickStarProxy').tower_pvp_log }]
}
