/*
 * Sets up the podium for the beast's ranking, with a frosty night behind it and the shop as the
 * next step.
 */
import { retrv } from '#core/facade/proxies'
import { season_view } from '#pvp/common/season_view'
import { type NextStep, shop_step, XLPHScreen } from '#pvp/common/XLPHScreen'

/**
 * A function, so the id is read when asked for and not at loading.
 */
const act_id = (): number => retrv('Acty2Proxy').act_nian_id

/** Who has struck the New Year's beast hardest, on a podium. */
export class Acty264RankEnterAlert extends season_view(XLPHScreen, act_id) {
  static override readonly S_NAME = 'Acty264RankEnterAlert'

  /**
   * Must match the S_NAME of Acty264RankAlert.
   */
  protected override readonly ranking = 'Acty264RankAlert'
  protected override readonly ground = 'scene-frost_jpg?time:night'

  protected override after(): NextStep {
    return shop_step(this.actid)
  }
}
