/*
 * Keeps the ship's state from the main reply and books what sending it costs. Until that reply has
 * come there is no ship, and a successful sending changes nothing.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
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
    [ship_sending.done]: ({ cost = [] }, { request }) => {
      if (!this.huangyu_ship) return
      // Marrow is counted by HYProxy and the other costs go through awards, so they are split;
      // otherwise marrow would be booked in the wrong place.
      const marrow = cost.filter(({ id }) => id === OZ_ITEM.dsui)
      for (const { shuliang } of marrow) retrv('HYProxy').change_ds_num(-shuliang)
      awards.check_xh(cost.filter((entry) => !marrow.includes(entry)))
      // The reply does not tell the new state; a type other than 0 in the request means laden.
      this.huangyu_ship.state = Number(request.type) ? voyage.laden : voyage.sent
      fronts.close_pop('HYJYAlert')
      fronts.notice(OZ_NOTICE.SHOW_AWARD)
    },
    [ship_sending.away]: 'hyalert18.4',
  })
}
