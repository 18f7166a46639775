/*
 * Proposes children for marriage, ends proposals, asks departed children back and lists the
 * in-laws of the married. Each handler begins with whereabouts(), which settles marriages before
 * it looks for the child. A proposal is written in two places, on the child herself and among the
 * proposals of departed(), and end_proposal() is what takes it back.
 */
import { zijin } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { hz_zt } from '#core/names/palace'
import { BEST_GIFT, least_gift, why_no_match } from '#palace/state/childhood'
import { asking_back, child_proposal, proposal_end } from '#palace/state/children/outcomes'
import { type ChildRecord, check_hz_sbing } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { FRIENDS_PAGE } from '#social/state/friends'
import type { Handlers, Visit } from '../define'
import { entry_of, friends_of, tied } from '../friendships'
import { take } from '../give'
import { free_seats, household } from '../household'
import { departed, end_proposal, married, propose_to, settle_marriages } from '../marriages'
import { is_resident } from '../others'

/** The kind by which a treasure names a child. */
const CHILD = 2

function whereabouts(visit: Visit, id: unknown) {
  // This has to come before the lists are read, or a child whose marriage is due could still be
  // found at home.
  settle_marriages(visit)
  const is_it = (child: ChildRecord): boolean => child.id === String(id)
  return { child: household(visit.player).children.find(is_it), is_wed: married(visit.player).some(is_it) }
}

/** Why she can't be proposed. Only a grown-up with a title can. */
function hindrance({ player, now }: Visit, child: ChildRecord): keyof typeof child_proposal | undefined {
  const treasures = Object.values(household(player).treasures)
  if (check_hz_sbing(child.zhuangtai)) return 'ill'
  if (child.zhuangtai === hz_zt.yhy) return 'in_garden'
  if (child.zhuangtai !== hz_zt.adult || !child.fenghao) return 'bad'
  // The latest of the three times decides: a single one that is still ahead of now is enough to
  // block her.
  if (Math.max(child.res, child.hei_res, child.heishi_appoint_res) > now) return 'twice'
  if (child.is_associated[0]) return 'linked'
  // Both type and id are compared, because the id alone doesn't say that a child is meant.
  if (treasures.some(({ type, zinv_id }) => type === CHILD && zinv_id === Number(child.id))) return 'with_treasure'
  if (child.hy_state) return 'in_district'
  return why_no_match(child) && 'related'
}

export const handlers: Handlers = {
  CS_HZ_LIANYIN(ask, visit) {
    const { world, player, now } = visit
    const id = Number(ask.id)
    const pinli = Number(ask.pinli)
    // A missing, unreadable or negative id becomes 0, which stands for a proposal to nobody in
    // particular.
    const to_id = Math.max(0, Number(ask.to_id) || 0)
    const { child, is_wed } = whereabouts(visit, id)
    if (!child) return { state: is_wed ? child_proposal.wed : child_proposal.bad, id }
    const refusal = hindrance(visit, child)
    if (refusal) return { state: child_proposal[refusal] }
    // Both ends of the range are allowed: the least gift depends on the child, the best is the
    // same for all.
    if (!Number.isInteger(pinli) || pinli < least_gift(child) || pinli > BEST_GIFT)
      return { state: child_proposal.bad_gift }
    const friend = friends_of(world, player).find(({ user_id }) => user_id === to_id)
    // Only an id other than 0 has to belong to a friend.
    if (to_id && !friend) return { state: child_proposal.nobody }
    // While this time lies ahead, hindrance() answers a further proposal with twice.
    child.res = now + OZ_COMMON.TIME_LY
    child.pinli = pinli
    child.to_name = friend?.name ?? ''
    departed(player).proposals[id] = { time: now, to_id }
    // A friend who is a resident isn't handed the proposal; for him the entry above is all that is
    // written here.
    if (friend && !is_resident(friend)) propose_to(friend, visit, child)
    return { state: child_proposal.done, id, pinli, to_name: child.to_name, choose: Number(ask.choose) }
  },

  CS_HZS_LIANYIN_STOP({ id }, visit) {
    const { child, is_wed } = whereabouts(visit, id)
    if (!child) return { state: is_wed ? proposal_end.wed : proposal_end.bad, id: Number(id) }
    end_proposal(visit, child)
    return { state: proposal_end.done, id: Number(id) }
  },

  CS_SHUHUI_ZINV({ id }, visit) {
    const { child: at_home } = whereabouts(visit, id)
    const child = departed(visit.player).away.find((each) => each.id === String(id))
    // A child who is still at home needs no asking back and gets an answer of her own.
    if (!child) return { state: at_home ? asking_back.twice : asking_back.bad }
    if (child.hunpei) return { state: asking_back.busy, zhuangtai: child.zhuangtai }
    if (!free_seats(household(visit.player), SEATS.child, child.palace_id))
      return { state: asking_back.palace_full, palace_id: child.palace_id }
    // The price is taken the first time only. Once shuhui_res is set, asking again costs nothing,
    // and the line below keeps the first time.
    if (!child.shuhui_res && !take(visit, [zijin(child.jiage)])) return { state: asking_back.too_poor_3 }
    child.shuhui_res ||= visit.now
    return { state: asking_back.done, redeemTime: child.shuhui_res }
  },

  /** The married keep up with the palace's in-laws. */
  CS_HZS_HYZJ({ zinv_id, page }, visit) {
    const { is_wed } = whereabouts(visit, zinv_id)
    // For a child who isn't married the list is empty and tot is 0.
    const all = is_wed ? tied(visit.world, visit.player, ({ in_laws }) => in_laws) : []
    // A page below 1 counts as the first. With a FRIENDS_PAGE of 10, page 2 shows places 10 to 19.
    const end = Math.max(1, Number(page)) * FRIENDS_PAGE
    const data = all.slice(end - FRIENDS_PAGE, end).map((other) => ({ ...entry_of(visit, other), type: 1 }))
    return { zinv_id: Number(zinv_id), tot: all.length, data }
  },
}
