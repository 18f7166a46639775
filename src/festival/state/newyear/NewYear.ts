import { retrv } from '#core/facade/proxies'
import { NEW_YEAR_WHEELS } from '#core/names/activity'

export class NewYear {
  /** The wheel that is listed, or 0. */
  get act_newyear(): number {
    return retrv('Acty2Proxy').current_act(NEW_YEAR_WHEELS) ?? 0
  }
}
