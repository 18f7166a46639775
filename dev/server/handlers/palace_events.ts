/*
 * Serves the palace log, its count of unread events and the player's answers to gifts, marriage
 * proposals and requests to hand a child back. Every handler reaches the log through one helper,
 * which fills in a past once for a player who starts as having played. An answer finds its event
 * by a_id and kind, checks that it still holds and then changes the households. A marriage may
 * touch two of them, the player's and the other family's.
 */
import { handing_back } from '#palace/state/children/outcomes'
import { type PalaceEvent, REDEMPTION } from '#palace/state/event_lines'
import { check_hz_sbing } from '#palace/state/records'
import { deal_answer } from '#player/state/market/outcomes'
import { starting } from '../accounts'
import { accept_gift, decline_gift } from '../bargains'
import type { Handlers, Visit } from '../define'
import { carried_by, household } from '../household'
import { ask_back, BARGAIN, end_proposal, married, PROPOSAL, propose, wed } from '../marriages'
import { is_resident, player_of } from '../others'
import { BLOSSOM, LETTER, log_of, TUNE, tell } from '../palace_log'

/** What has happened before somebody who has played for a while first reads it. */
function recall(visit: Visit): PalaceEvent[] {
  const home = household(visit.player)
  const log = log_of(home)
  const { children, consorts } = home
  const since = log.events
  // The list is emptied so that what follows can be told apart from what was there. The older
  // entries are put in front again at the end.
  log.events = []
  // At most four consorts appear, by turns: the first and third with TUNE, the second and fourth
  // with BLOSSOM.
  for (const [turn, who] of consorts.slice(0, 4).entries()) tell(home, who, turn % 2 ? BLOSSOM : TUNE)
  for (const child of married(visit.player).slice(0, 1)) tell(home, child, LETTER)
  const titled = children.filter(({ fenghao }) => fenghao)
  const proposals = starting(visit.player, { fresh: 2, top: 1 })
  // At most two titled children take part. With one proposal the first child proposes and the
  // second is asked back; with two proposals nobody is asked back.
  for (const child of titled.slice(proposals, 2)) ask_back(visit, child)
  for (const child of titled.slice(0, proposals)) propose(visit, child)
  return [...since, ...log.events]
}

function log(visit: Visit) {
  const own = log_of(household(visit.player))
  if (!own.has_past && starting(visit.player, { fresh: false, played: true })) own.events = recall(visit)
  // Set even when no past was made up, so this is decided once, on the first use of the log.
  own.has_past = true
  return own
}

export const handlers: Handlers = {
  CS_SHIJIAN_INFO: (_, visit) => ({ unread: log(visit).unread }),

  CS_SHIJIAN_NEW({ page, size }, visit) {
    const { events } = log(visit)
    // Pages start at 1: page 2 of size 10 ends at 20 and shows entries 10 to 19, counted from 0.
    const end = Number(page) * Number(size)
    return { list: events.slice(end - Number(size), end), total: events.length }
  },

  CS_SHIJIAN_RED_DEAL(_, visit) {
    log(visit).unread = 0
    return { unread: 0 }
  },

  CS_SHIJIAN_LY_DEAL({ a_id, agree }, visit) {
    const own = log(visit)
    // Gifts and proposals share this request. A gift is settled completely in the block below;
    // everything after it is about proposals.
    const gift = own.events.find((one) => one.a_id === Number(a_id) && one.msg_id === BARGAIN)
    if (gift) {
      const answer = Number(agree) ? accept_gift(visit, gift.str) : decline_gift(visit, gift.str)
      const deal = { from_id: Number(gift.to_id), zinv_id: Number(gift.id) }
      // An object as the answer also means success and is sent along as feizi. Of the plain
      // answers, 'done' and 'full' take the event out of the log, while any other leaves it there.
      if (typeof answer === 'object') return { state: deal_answer.done, ...deal, feizi: answer }
      if (answer !== 'done' && answer !== 'full') return { state: deal_answer.void }
      own.events = own.events.filter((one) => one !== gift)
      return { state: deal_answer[answer], ...deal }
    }
    const event = own.events.find((one) => one.a_id === Number(a_id) && one.msg_id === PROPOSAL)
    const child = household(visit.player).children.find(({ id }) => id === event?.id)
    const other = player_of(visit.world, event?.to_id)
    // Three moments can bind a child, and the latest decides: one that is still ahead of now is
    // enough.
    const is_promised = child && Math.max(child.res, child.hei_res, child.heishi_appoint_res) > visit.now
    // Agreeing is refused while the child is promised, attends someone or serves, and the event
    // stays so that it can be answered later. Declining is possible all the same.
    if (Number(agree) && (is_promised || child?.is_associated[0] || child?.hy_state)) return { state: deal_answer.void }
    // From here on the event is used up, even if the proposal turns out to be void.
    own.events = own.events.filter((one) => one !== event)
    if (!event || !child || !other) return { state: deal_answer.void }
    // A member proposes a child of hers, whom she may have promised to somebody else since.
    const suitor = household(other).children.find(({ id, res }) => id === event.str && res > visit.now)
    // Without a waiting child on the other side, the proposal stands only if it came from a
    // resident.
    if (!suitor && !is_resident(other)) return { state: deal_answer.void }
    const family = { world: visit.world, player: other }
    const reply = { state: deal_answer.done, from_id: other.user_id, zinv_id: Number(suitor?.id ?? child.id) }
    if (!Number(agree)) {
      if (suitor) end_proposal(family, suitor)
      return reply
    }
    // The gift's level comes from the proposal and is set before wed receives the child.
    child.pinli = Number(event.pinli)
    wed(visit, child, other, visit.now)
    // The other family's child is wed as well, with the same now, so that both households agree. A
    // resident's proposal has no such child.
    if (suitor) wed(family, suitor, visit.player, visit.now)
    return reply
  },

  CS_SHUHUI_DEAL({ a_id, agree }, visit) {
    const home = household(visit.player)
    const own = log(visit)
    const event = own.events.find((one) => one.a_id === Number(a_id) && one.msg_id === REDEMPTION)
    const child = home.children.find(({ id }) => id === event?.id)
    if (!event) return { state: handing_back.lapsed }
    // An ill child cannot be handed back. This is checked before the event is removed, so she can
    // agree once the child is well; declining does not depend on it.
    if (child && Number(agree) && check_hz_sbing(child.zhuangtai)) return { state: handing_back.ill }
    own.events = own.events.filter((one) => one !== event)
    if (!child) return { state: handing_back.lapsed }
    if (!Number(agree)) return { state: handing_back.refused }
    // Whoever carries the child is released before it leaves the household, or the link would go
    // on naming a child that is gone. If nobody does, the values land on a throwaway object.
    Object.assign(carried_by(home, child) ?? {}, { type: 0, zinv_id: 0 })
    home.children = home.children.filter((one) => one !== child)
    return { state: handing_back.done }
  },
}
