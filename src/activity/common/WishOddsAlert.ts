import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { choices } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { pools_of } from '../state/wishes/pools'
import { PoolAlert, type PoolSection } from './PoolAlert'

/** What each place of the wheel that she has entered may hold, and how often the wheel stops there. */
export class WishOddsAlert extends PoolAlert {
  static override readonly S_NAME = 'WishOddsAlert'

  protected readonly title = Lang.wheel_odds

  protected sections(): PoolSection[] {
    return this.pool().map((api) => ({
      title: Tools.format(Lang.acty14605, Lang.numword2[api.pool]),
      prizes: choices({ api, pool: api.pool }).flatMap((text) =>
        Tools.get_award(text).map((thing) => ({ thing, rate: api.rate })),
      ),
    }))
  }

  protected pool(): readonly Row<'ACTY146_AWARD'>[] {
    return pools_of(retrv('Acty146Proxy').act_id)
  }
}
