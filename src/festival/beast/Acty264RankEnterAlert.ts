import { retrv } from '#core/facade/proxies'
import { season_needs, season_params } from '#pvp/common/season_tabs'
import { type NextStep, shop_step, XLPHScreen } from '#pvp/common/XLPHScreen'

const act_id = (): number => retrv('Acty2Proxy').act_nian_id

/** Who has struck the New Year's beast hardest, on a podium. */
export class Acty264RankEnterAlert extends XLPHScreen {
  static override readonly S_NAME = 'Acty264RankEnterAlert'
  static override readonly oz_support = () => season_needs(act_id())
  static override get oz_params() {
    return season_params(act_id())
  }

  protected override readonly actid = act_id()
  protected override readonly ranking = 'Acty264RankAlert'
  protected override readonly ground = 'scene-frost_jpg?time:night'

  protected override after(): NextStep {
    return shop_step(this.actid)
  }
}
