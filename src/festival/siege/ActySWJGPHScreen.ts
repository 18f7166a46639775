import { retrv } from '#core/facade/proxies'
import { sm_type } from '#core/names/views'
import { season_view } from '#pvp/common/season_view'
import { type NextStep, shop_step, XLPHScreen } from '#pvp/common/XLPHScreen'

const act_id = (): number => retrv('Acty2Proxy').swjg_act_id

/** The rankings of the siege with their podium. Once it is over, its shop is still open. */
export class ActySWJGPHScreen extends season_view(XLPHScreen, act_id) {
  static override readonly S_NAME = 'ActySWJGPHScreen'

  protected override readonly ranking = 'ActySWJGRankAlert'
  protected override readonly rules = `${sm_type.act_swjg_rank}${act_id()}`
  protected override readonly ground = 'scene-tower_jpg?time:night'

  protected override after(): NextStep {
    return shop_step(this.actid)
  }
}
