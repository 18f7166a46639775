import { retrv } from '#core/facade/proxies'
import { players } from '#core/tools/players'
import { CITIES } from '../state/cities/rules'

/** How often she can still fight for something today, and for what the player whom she visits has. */
export function limits_of(act_id: number): { own: number; theirs: number } {
  const { steal_nums, to_lost, host_info, to_data } = retrv('Acty533Proxy')
  const [own, lost] =
    act_id === CITIES
      ? (['act_city_tc_limit', 'act_city_bt_limit'] as const)
      : (['act_pintu_tc_limit', 'act_pintu_bt_limit'] as const)
  const vip = Number({ ...to_data, ...host_info }.vip) || 0
  return {
    own: players.get_vip_limit(own) - (steal_nums[act_id]?.own ?? 0),
    theirs: players.get_vip_limit(lost, vip) - to_lost,
  }
}
