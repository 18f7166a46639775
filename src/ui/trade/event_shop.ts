import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { popup, type Way } from '../base/ways'

/** The way to the shop of an event. It stays open as long as the results are shown. */
export function event_shop(act_id: number): Way {
  const act_open_id = retrv('Acty2Proxy').check_acty_by_type(act_id)
  return popup('ActyTeamShopAlert', { act_id, act_open_id, net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }] })
}
