import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { hz_zt } from '#core/names/palace'
import { BEST_GIFT, least_gift, why_no_match } from '#palace/state/childhood'
import { type ChildRecord, check_hz_sbing } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { FRIENDS_PAGE } from '#social/state/friends'
import type { Handlers, Visit } from '../define'
import { entry_of, friends_of, tied } from '../friendships'
import { take } from '../give'
import { free_seats, household } from '../household'
import { departed, married, settle_marriages } from '../marriages'

/** The kind by which a treasure names a child. */
const CHILD = 2

function whereabouts(visit: Visit, id: unknown) {
  settle_marriages(visit)
  const is_it = (child: ChildRecord): boolean => child.id === String(id)
  return { child: household(visit.player).children.find(is_it), is_wed: married(visit.player).some(is_it) }
}

/** The state that refuses to propose her; 0 also for anybody who is not a grown-up with a title. */
function hindrance({ player, now }: Visit, child: ChildRecord): number | undefined {
  const treasures = Object.values(household(player).treasures)
  if (check_hz_sbing(child.zhuangtai)) return 9
  if (child.zhuangtai === hz_zt.yhy) return 14
  if (child.zhuangtai !== hz_zt.adult || !child.fenghao) return 0
  if (Math.max(child.res, child.hei_res, child.heishi_appoint_res) > now) return 3
  if (child.is_associated[0]) return 10
  if (treasures.some(({ type, zinv_id }) => type === CHILD && zinv_id === Number(child.id))) return 15
  if (child.hy_state) return 16
  return why_no_match(child) && 12
}

export const handlers: Handlers = {
  CS_HZ_LIANYIN(ask, visit) {
    const { world, player, now } = visit
    const id = Number(ask.id)
    const pinli = Number(ask.pinli)
    const to_id = Math.max(0, Number(ask.to_id) || 0)
    const { child, is_wed } = whereabouts(visit, id)
    if (!child) return { state: is_wed ? 6 : 0, id }
    const state = hindrance(visit, child)
    if (state !== undefined) return { state }
    if (!Number.isInteger(pinli) || pinli < least_gift(child) || pinli > BEST_GIFT) return { state: 4 }
    const friend = friends_of(world, player).find(({ user_id }) => user_id === to_id)
    if (to_id && !friend) return { state: 5 }
    child.res = now + OZ_COMMON.TIME_LY
    child.pinli = pinli
    child.to_name = friend?.name ?? ''
    departed(player).proposals[id] = { time: now, to_id }
    return { state: 2, id, pinli, to_name: child.to_name, choose: Number(ask.choose) }
  },

  CS_HZS_LIANYIN_STOP({ id }, visit) {
    const { child, is_wed } = whereabouts(visit, id)
    if (!child) return { state: is_wed ? 2 : 0, id: Number(id) }
    child.res = 0
    child.pinli = 0
    child.to_name = ''
    return { state: 1, id: Number(id) }
  },

  CS_SHUHUI_ZINV({ id }, visit) {
    const { child: at_home } = whereabouts(visit, id)
    const child = departed(visit.player).away.find((each) => each.id === String(id))
    if (!child) return { state: at_home ? 7 : 1 }
    if (child.hunpei) return { state: 6, zhuangtai: child.zhuangtai }
    if (!free_seats(household(visit.player), SEATS.child, child.palace_id))
      return { state: 8, palace_id: child.palace_id }
    if (!child.shuhui_res && !take(visit, [{ type: itemtype.ZIJIN, id: 0, num: child.jiage }])) return { state: 3 }
    child.shuhui_res ||= visit.now
    return { state: 4, redeemTime: child.shuhui_res }
  },

  /** The married keep up with the palace's in-laws. */
  CS_HZS_HYZJ({ zinv_id, page }, visit) {
    const { is_wed } = whereabouts(visit, zinv_id)
    const all = is_wed ? tied(visit.world, visit.player, ({ in_laws }) => in_laws) : []
    const end = Math.max(1, Number(page)) * FRIENDS_PAGE
    const data = all.slice(end - FRIENDS_PAGE, end).map((other) => ({ ...entry_of(visit, other), type: 1 }))
    return { zinv_id: Number(zinv_id), tot: all.length, data }
  },
}
