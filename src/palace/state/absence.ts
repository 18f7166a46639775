/** Who moves into a garden leaves the palace, and comes home with all that she had. */
import { retrv } from '#core/facade/proxies'
import type { Num, Row } from '#core/names/messages/fields'
import { type Addressing, addressed } from './address'
import { gains_charm, is_grown } from './cultivation'
import { as_child, as_consort, is_child, type Person } from './records'

export function move_out(address: { type: Num; id: Num }, addressing: Addressing): Person | undefined {
  const who = addressed(address, addressing)
  if (who && is_child(who)) retrv('PalaceProxy').remove_hz_by_id(who.id)
  else if (who) retrv('PalaceProxy').del_feizi(who.mid)
  return who
}

/** Her record as a reply brings it, by its kind. */
export interface Returning {
  feizi_info?: Row | undefined
  zinv_info?: Row | undefined
}

export function move_in({ feizi_info, zinv_info }: Returning): Person | undefined {
  if (feizi_info) retrv('PalaceProxy').add_new_fz(feizi_info, true)
  else if (zinv_info) retrv('PalaceProxy').add_hzs_adult([zinv_info])
  return feizi_info ? as_consort(feizi_info) : zinv_info && as_child(zinv_info)
}

/** Only titled grown-ups live in the gardens. */
export const may_retreat = is_grown

/** Heroes and the game's own consorts do not work. */
export const may_garden = gains_charm
