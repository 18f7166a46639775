import { retrv } from '#core/facade/proxies'
import { season_needs, season_params } from '#pvp/common/season_tabs'
import { type NextStep, shop_step, XLPHScreen } from '#pvp/common/XLPHScreen'

const act_id = (): number => retrv('Acty2Proxy').swjg_act_id

/** The rankings of the siege with their podium. Once it is over, its shop is still open. */
export class ActySWJGPHScreen extends XLPHScreen {
  static override readonly S_NAME = 'ActySWJGPHScreen'
  static override readonly oz_support = () => season_needs(act_id())
  static override get oz_params() {
    return season_params(act_id())
  }

  protected override readonly actid = act_id()
  protected override readonly ranking = 'ActySWJGRankAlert'
  protected override readonly ground = 'scene-tower_jpg?time:night'

  protected override after(): NextStep {
    return shop_step(this.actid)
  }
}
