import { PoolAlert, type PoolSection } from '#activity/common/PoolAlert'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { sure_odds, total_rate } from '#core/tools/odds'
import { Tools } from '#core/tools/Tools'
import { type AnniversaryPrize, anniversary_pool, SURE } from '../state/anniversary/pool'

/** It comes with every draw. */
const BOX = 11_769

/** What the anniversary's draw holds. */
export class ActyZNQLQSMing extends PoolAlert {
  static override readonly S_NAME: string = 'ActyZNQLQSMing'
  static override readonly oz_support = () => ['api.ZNQAWARD', 'api.ZNQVIP']
  protected readonly title: string = Lang.blood_pool

  protected sections(): PoolSection[] {
    const { onceAward: won } = retrv('ZNQ3Proxy')
    const shown = (wanted: (prize: AnniversaryPrize) => boolean) =>
      anniversary_pool()
        .filter(wanted)
        .map((thing) => ({ thing, rate: thing.rate, won: thing.once && won.includes(thing.row) }))
    const sure = Tools.format(Lang.znq_pool_sure, SURE, (100 * this.great_odds).toFixed(2))
    const box = ApiTool.getAPINode('EQUIP', { id: BOX })
    return [
      { title: Lang.acty7507[139], text: `${Lang.znq_lq_sm_tip}\n${sure}`, prizes: shown(({ once }) => once) },
      { title: Lang.znq00036, prizes: shown(({ great, once }) => great && !once) },
      {
        title: Lang.acty7510,
        text: `${Lang.znq_box_note} ${box?.Description ?? ''}`,
        prizes: shown(({ great }) => !great),
      },
    ]
  }

  /** What she has won does not make the others likelier. */
  protected pool(): AnniversaryPrize[] {
    return anniversary_pool()
  }

  /** Great prizes come more often than their chances say, since one is sure now and then. */
  private get great_odds(): number {
    const pool = this.pool()
    return sure_odds(total_rate(pool.filter(({ great }) => great)) / total_rate(pool), SURE)
  }
}
