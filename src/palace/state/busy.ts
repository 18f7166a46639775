/** Why somebody cannot be moved, sent or seated just now. */
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { fz_zt } from '#core/names/palace'
import { is_systemFZ } from '#core/tools/pictures'
import { server_clock } from '#core/tools/server_clock'
import { type ConsortRow, check_fz_sbing, check_hz_sbing, is_child, is_small, type Person } from './records'

/** Seconds left of a child's proposal, listing or appointed deal. */
export const check_hz_jieyuan = (who: Person): number =>
  is_child(who) ? Math.max(0, Math.max(who.res, who.hei_res, who.heishi_appoint_res) - server_clock.s_time) : 0

/** The item id of the treasure that she carries, or 0. */
export const treasure_of = (who: Person | ConsortRow): number =>
  is_child(who) ? retrv('PalaceProxy').get_equip_bj(who.id, 2) : retrv('PalaceProxy').get_equip_bj(who.mid, 1)

export const BUSY = {
  rest: (who) => !is_child(who) && who.status === fz_zt.zyz,
  offer: (who) => check_hz_jieyuan(who) > 0,
  ill: (who) => (is_child(who) ? check_hz_sbing(who.zhuangtai) : check_fz_sbing(who.status)),
  linked: (who) => Boolean(who.is_associated[0]),
  race: (who) => Boolean(find_proxy('RacingProxy')?.check_in_horse(who)),
  treasure: (who) => treasure_of(who) > 0,
  district: (who) => who.hy_state > 0,
} satisfies Record<string, (who: Person) => boolean>

export type Reason = keyof typeof BUSY

/** The first of the heeded reasons that holds. */
export const why_busy = <R extends Reason>(who: Person, heeded: readonly R[]): R | undefined =>
  heeded.find((reason) => BUSY[reason](who))

/** Her companions of the first day never leave her side. */
const COMPANIONS: readonly number[] = [301, 302]

/** Is she one of those who are sent anywhere at all? */
export const is_listed = (who: Person): boolean =>
  is_child(who)
    ? Boolean(who.fenghao) && !is_small(who)
    : !COMPANIONS.includes(who.mid) && (who.mid >= OZ_COMMON.SC_MID_BASE || is_systemFZ(who.mid))
