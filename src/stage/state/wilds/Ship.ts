import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { answer } from '#core/system/answer'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { ship_sending } from './outcomes'
import { voyage } from './voyage'

/** The ship of the wild domain, which sails once a day. */
export class Ship {
  huangyu_ship: Replies['SC_HY_MAIN']['huangyu_ship'] | undefined

  init_ship({ huangyu_ship }: Replies['SC_HY_MAIN']): void {
    this.huangyu_ship = huangyu_ship
  }

  readonly jy_cb = answer<'SC_HY_JY'>({
    [ship_sending.bad]: 'hyalert18.0',
    [ship_sending.no_marrow]: 'hyalert18.1',
    [ship_sending.too_poor]: 'hyalert18.2',
    [ship_sending.done]: ({ type, cost, cost_ds = 0, awards: cargo }) => {
      if (!this.huangyu_ship || !cargo) return
      awards.check_xh(cost)
      retrv('HYProxy').change_ds_num(-cost_ds)
      this.huangyu_ship.state = Number(type) ? voyage.laden : voyage.sent
      fronts.close_pop('HYJYAlert')
      fronts.pop_view('PRewardAlert', { item: cargo })
    },
    [ship_sending.away]: 'hyalert18.4',
  })
}
