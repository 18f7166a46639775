/*
 * Answers the requests about friends, in-laws and enemies: lists, applications, visits, stamina,
 * gifts and a look into another household. Two players share one tie, which holds their qinmi, the
 * friendship and an open application; find_tie only looks for it, while tie is used where it has
 * to be there to be changed. What she has visited and received today is kept apart from the ties,
 * in today(visit). Residents have no client of their own, so catch_up answers for them whenever
 * she opens her lists. Handlers check everything first and change state last, so that a refusal
 * leaves the ties and her goods as they were.
 */
import { item } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Requests } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { DAILY_GIFTS, FRIENDS_PAGE, friend_list, LONGEST_REMARK, sq_type, VISIT } from '#social/state/friends'
import {
  friend_answer,
  friend_naming,
  friend_removal,
  friend_request,
  friend_search,
  friend_visit,
  gift_purchase,
  gift_sending,
  household_look,
  stamina_claim,
  stamina_claim_of_all,
  visit_of_all,
} from '#social/state/outcomes'
import { act_run } from '../calendar'
import { pair_of } from '../companionships'
import { DAY, daily, day_of, week_start } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { feast_time } from '../feasts'
import { is_secluded } from '../forts'
import {
  befriended,
  entry_of,
  friends_of,
  has_applied,
  is_full,
  remarks,
  tied,
  today,
  waiting_stamina,
} from '../friendships'
import { give, owned, take } from '../give'
import { as_sent, household } from '../household'
import { everybody, manner, player_of, shuffled } from '../others'
import { profile } from '../profile'
import { rows } from '../rows'
import { find_tie, type Tie, tie } from '../ties'
import { corner, type Player } from '../World'

const { in_laws, friends, enemies } = friend_list
/**
 * Which ties belong in which list. The keys are the types that a request names and that end up in
 * the field names of the reply. One tie can be in more than one list, such as an in-law who is
 * also a friend.
 */
const LISTS = {
  [in_laws]: (bond: Tie) => bond.in_laws,
  [friends]: befriended,
  [enemies]: (bond: Tie) => bond.qinmi < 0,
}
const RECOMMENDED = 5
const MOST_FOUND = 20

/**
 * Whether a resident has already been chosen today to send her an application.
 */
const approached = daily('approached', () => ({ done: false }))
/**
 * The counts are stored with the start of the week they belong to, so nothing has to run when a
 * week ends: bought() notices the difference at the next look.
 */
const purchases = corner('friend_gifts', () => ({ week: 0, bought: {} as Record<number, number> }))

/** The gifts that she has bought this week, by item. */
function bought(visit: Visit): Record<number, number> {
  const own = purchases(visit.player)
  const week = week_start(visit)
  // The record is replaced and not emptied, so ask bought() again instead of keeping its result.
  if (own.week !== week) {
    own.week = week
    own.bought = {}
  }
  return own.bought
}

/** A page beyond the end is the last one. */
function page_of<T>(all: readonly T[], wanted: Num | undefined, size = FRIENDS_PAGE) {
  // A missing, zero or unreadable page becomes 1. With 45 entries, a size of 20 and page 9 wanted,
  // there are 3 pages, so page 3 is shown with the last 5. An empty list has 0 pages, and the
  // outer maximum still makes that page 1.
  const page = Math.max(1, Math.min(Math.trunc(Number(wanted)) || 1, Math.ceil(all.length / size)))
  return { page, total: all.length, shown: all.slice((page - 1) * size, page * size) }
}

/**
 * Raising qinmi to at least 0 takes the tie out of the enemies, and the application has served its
 * purpose. Whether there is room for another friend isn't checked here; the handlers that answer
 * an application do that before they call.
 */
function befriend(bond: Tie): void {
  bond.friends = true
  bond.qinmi = Math.max(0, bond.qinmi)
  delete bond.application
}

/** An enemy who reaches 0 becomes a friend. */
function draw_closer(bond: Tie, rise: number): void {
  // Read before the rise, because only a crossing counts: from -10, a rise of 4 leaves an enemy at
  // -6 and a rise of 10 makes a friend. Without it, an in-law at 0 would become a friend through
  // any visit.
  const hostile = bond.qinmi < 0
  bond.qinmi += rise
  if (hostile && bond.qinmi >= 0) befriend(bond)
}

/**
 * The second argument of has_applied is the one who asked, so her own applications aren't among
 * these, nor are those that have run out by now.
 */
const applicants = ({ world, player, now }: Visit): Player[] =>
  tied(world, player, (bond, other) => has_applied(bond, other, now))

/** Players of her server with whom she has nothing to do yet, in another order each day. */
function strangers(visit: Visit): Player[] {
  const { world, player, now } = visit
  const is_stranger = (other: Player): boolean => {
    const bond = find_tie(world, player, other)
    // An application that she has sent herself doesn't exclude the other player; only one that
    // waits for her answer does.
    return other !== player && !befriended(bond) && !(bond && bond.qinmi < 0) && !has_applied(bond, other, now)
  }
  // Her id plus the day is the seed: player 1000 on day 20 gets the order of 1020 however often
  // she asks, and that of 1021 a day later. Shuffling comes before filtering, so a new friend
  // drops out without moving the others about.
  return shuffled(everybody(world, player.sid), player.user_id + day_of(visit)).filter(is_stranger)
}

/** Residents answer her applications, and each day one of them sends her own. */
function catch_up(visit: Visit): void {
  const { world, player, now } = visit
  for (const other of tied(world, player, (bond) => has_applied(bond, player, now))) {
    const bond = tie(world, player, other)
    // Real players have no manner here and fall through both branches, which leaves the
    // application to them. It also stays open with silent and absent residents, and while her own
    // list is full.
    const way = manner(other)
    if (way === 'unwilling') delete bond.application
    else if (way && way !== 'silent' && way !== 'absent' && !is_full(world, player)) befriend(bond)
  }
  if (approached(visit).done) return
  // Set before the search, so that a day without a willing stranger is used up too and the search
  // isn't repeated at each request.
  approached(visit).done = true
  // Searching from the end keeps the applicant away from the first few strangers, whom
  // CS_FRIEND_TUIJIAN recommends, as long as there are enough of them.
  const asking = strangers(visit).findLast((other) => manner(other) === 'willing')
  if (asking) tie(world, player, asking).application = { from: asking.user_id, time: now }
}

/** Why she can't visit a friend. */
function unvisitable(visit: Visit, other: Player): 'twice' | 'elsewhere' | 'secluded' | undefined {
  if (today(visit).visited.includes(other.user_id)) return 'twice'
  if (other.sid !== visit.player.sid) return 'elsewhere'
  // The words returned here are keys of friend_visit, by which CS_FRIEND_VISIT picks its state, so
  // a new reason needs an outcome of the same name.
  return manner(other) === 'secluded' ? 'secluded' : undefined
}

/**
 * Takes for granted that unvisitable() found nothing against it. The entry in visited is what
 * stops a second visit on the same day.
 */
function pay_visit(visit: Visit, other: Player): void {
  today(visit).visited.push(other.user_id)
  draw_closer(tie(visit.world, visit.player, other), VISIT.qinmi)
  deed(visit, 'gift_tili')
}

/** Beyond what she can hold, stamina is lost. */
function receive(visit: Visit, givers: readonly Player[]): void {
  const stamina = { type: itemtype.TILI, id: 0 }
  // With 97 owned of 100 at most, 6 on offer become 3. The result is 0 or less when she is full
  // already, and then nothing is given below.
  const num = Math.min(VISIT.tili * givers.length, profile(visit.player).max_tili - owned(visit, stamina))
  // The givers are noted even if no stamina fits. They are pushed into the existing array, because
  // CS_FREIEND_YJSL still holds it and reads its new length.
  today(visit).received.push(...givers.map(({ user_id }) => user_id))
  if (num > 0) give(visit, [{ ...stamina, num }])
}

/** That player, if she is in one of the three lists. */
function known({ world, player }: Visit, id: Num): Player | undefined {
  const other = player_of(world, id)
  const bond = other && find_tie(world, player, other)
  // A tie that holds nothing but an application isn't enough. Enemies do count, so visits and
  // gifts can win them over.
  return bond && Object.values(LISTS).some((holds) => holds(bond)) ? other : undefined
}

/**
 * Stricter than known(): in-laws and enemies who aren't friends as well are left out.
 */
function friend({ world, player }: Visit, id: Num): Player | undefined {
  const other = player_of(world, id)
  return other && befriended(find_tie(world, player, other)) ? other : undefined
}

/**
 * An unknown gift and one above her VIP level both come back as undefined, so the handlers answer
 * them alike. Sending goes through this too, not only buying.
 */
const gift_of = ({ player }: Visit, id: Num) =>
  rows('FRIENDGIFT').find(
    ({ item_id, can_buy_vip }) => item_id === Number(id) && can_buy_vip <= profile(player).user_vip,
  )

/**
 * Neither of these runs catch_up, so an application that a resident is yet to send today doesn't
 * show until a list has been opened.
 */
export const dots: Dots = {
  shouqi_hyou_shenqing: (visit) => applicants(visit).length > 0,
  shouqi_hyou_shouli: (visit) => waiting_stamina(visit).length > 0,
}

function friend_data(ask: Requests['CS_FRIEND_DATA'], visit: Visit) {
  const { world, player } = visit
  // Has to come before the lists are built, since it can turn applications into friends.
  catch_up(visit)
  // Object.entries gives the types as text, hence the comparison as text. Without a type all the
  // lists are sent.
  const wanted = Object.entries(LISTS).filter(([type]) => !ask.type || type === String(ask.type))
  const lists = wanted.map(([type, holds]) => {
    // The one page number in the request goes for every list, and each list cuts it down to its
    // own last page.
    const { page, total, shown } = page_of(tied(world, player, holds), ask.page)
    const feasts = act_run(visit, ask.act_id ?? 0)
    const entries = shown.map((other) => ({
      ...entry_of(visit, other),
      ...(feasts && feast_time(visit, other, feasts)),
    }))
    // Type 2 gives list2, page2 and tot2; the last line lays the fields of all the lists side by
    // side in one reply.
    return { [`list${type}`]: entries, [`page${type}`]: page, [`tot${type}`]: total }
  })
  // Looks at friends alone, although in-laws and enemies can be visited as well: 1 while a friend
  // is left to visit today, otherwise 0.
  const baifang2 = Number(friends_of(world, player).some((other) => !unvisitable(visit, other)))
  visit.add('SC_TISHI_STATE', { flags: { shouli: waiting_stamina(visit).map(({ user_id }) => user_id) } })
  return Object.assign({ shouli2: today(visit).received.length, baifang2 }, ...lists)
}

export const handlers: Handlers = {
  CS_FRIEND_DATA: friend_data,

  /** The same list, for whoever looks for somebody to visit in an event. */
  CS_KG_FRIEND: (_, visit) => friend_data({ type: friend_list.friends, page: 1 }, visit),

  CS_FRIEND_SQ_DATA(ask, visit) {
    catch_up(visit)
    // Gives 0 where there is no application, which can be so for a companion who asks to separate.
    const time_of = (other: Player): number => find_tie(visit.world, visit.player, other)?.application?.time ?? 0
    const newest_first = applicants(visit).sort((a, b) => time_of(b) - time_of(a))
    const leaving = pair_of(visit.world, visit.player)
    // Set only if the companion is the one who asked to part; her own wish isn't shown to her as a
    // request. Without a companion both sides are undefined and equal, and the result is still
    // undefined.
    const asks = leaving?.bond.parting?.from === leaving?.other.user_id ? leaving?.other : undefined
    // A separation goes before all applications, whatever their age, and counts in the total.
    const { page, total, shown } = page_of(asks ? [asks, ...newest_first] : newest_first, ask.page)
    const log = shown.map((other) => ({
      ...entry_of(visit, other),
      type: other === asks ? sq_type.separation : sq_type.friendship,
      time: time_of(other),
    }))
    return { page, total, log }
  },

  CS_FRIEND_TUIJIAN: (_, visit) => ({
    list: strangers(visit)
      .slice(0, RECOMMENDED)
      .map((other) => entry_of(visit, other)),
  }),

  CS_FRIEND_SEARCH({ name = '', id }, visit) {
    // Every name contains the empty text, so without the check on name a search by id would find
    // the whole server. A missing id becomes NaN, which equals no user_id.
    const fits = (other: Player): boolean => other.user_id === Number(id) || (!!name && other.name.includes(name))
    const found = everybody(visit.world, visit.player.sid).filter((other) => other !== visit.player && fits(other))
    if (!found.length) return { state: friend_search.nobody, list3: [] }
    return { state: friend_search.found, list3: found.slice(0, MOST_FOUND).map((other) => entry_of(visit, other)) }
  },

  CS_FRIEND_SQING({ to_id }, visit) {
    const { world, player, now } = visit
    const other = player_of(world, to_id)
    if (!other) return { state: friend_request.nobody }
    if (other === player) return { state: friend_request.herself }
    // Only looked up, so that a refused application doesn't leave an empty tie behind.
    const bond = find_tie(world, player, other)
    const asked = { to_id: String(other.user_id) }
    if (befriended(bond)) return { state: friend_request.befriended }
    // Another server and an enmity get the same answer.
    if (other.sid !== player.sid || (bond && bond.qinmi < 0)) return { state: friend_request.declined }
    if (has_applied(bond, player, now)) return { state: friend_request.twice, ...asked }
    if (is_full(world, player)) return { state: friend_request.own_full }
    if (is_full(world, other)) return { state: friend_request.full }
    // Both have asked, so this is an acceptance. It comes after the checks for room because
    // befriend makes none.
    if (bond && has_applied(bond, other, now)) {
      befriend(bond)
      return { state: friend_request.befriended }
    }
    // An application that has run out is simply overwritten.
    tie(world, player, other).application = { from: player.user_id, time: now }
    return { state: friend_request.done, ...asked }
  },

  CS_FRIEND_ACCEPT(ask, visit) {
    const { world, player, now } = visit
    const other = player_of(world, ask.to_id)
    if (!other) return { state: friend_answer.nobody }
    const bond = find_tie(world, player, other)
    if (befriended(bond)) return { state: friend_answer.befriended }
    if (!bond || !has_applied(bond, other, now)) return { state: friend_answer.void }
    // A missing or unreadable answer counts as a refusal, like 0.
    if (!Number(ask.accept)) {
      delete bond.application
      return { state: friend_answer.declined }
    }
    // The application stays when either list is full, so she can accept it later, if it hasn't run
    // out by then.
    if (is_full(world, player)) return { state: friend_answer.own_full }
    if (is_full(world, other)) return { state: friend_answer.full }
    befriend(bond)
    return { state: friend_answer.done, friend: entry_of(visit, other) }
  },

  CS_FRIEND_REMOVE({ to_id }, visit) {
    const other = friend(visit, to_id)
    if (!other) return { state: friend_removal.no_friend }
    const bond = tie(visit.world, visit.player, other)
    if (bond.companions) return { state: friend_removal.sworn }
    // The tie itself remains with its qinmi: at 30, a friendship made anew begins at 30, and
    // in-laws stay in their own list.
    bond.friends = false
    // Remarks are written for friends only, so this one goes with the friendship.
    delete remarks(visit.player)[other.user_id]
    return { state: friend_removal.done }
  },

  CS_FRIEND_BEIZHU({ to_id, beizhu = '' }, visit) {
    const other = friend(visit, to_id)
    if (!other) return { state: friend_naming.no_friend }
    // Spreading counts whole code points, so a character that takes two units in a string counts
    // as one.
    if (!beizhu || [...beizhu].length > LONGEST_REMARK) return { state: friend_naming.bad }
    remarks(visit.player)[other.user_id] = beizhu
    return { state: friend_naming.done }
  },

  CS_FRIEND_VISIT({ to_id }, visit) {
    const other = known(visit, to_id)
    if (!other) return { state: friend_visit.bad }
    const refusal = unvisitable(visit, other)
    if (refusal) return { state: friend_visit[refusal] }
    pay_visit(visit, other)
    return { state: friend_visit.done, qmzj: VISIT.qinmi }
  },

  CS_FREIEND_YJBAIF(_, visit) {
    const all = friends_of(visit.world, visit.player)
    // Settled before the first visit is paid, because each visit adds to the list that
    // unvisitable() reads.
    const open = all.filter((other) => !unvisitable(visit, other))
    for (const other of open) pay_visit(visit, other)
    // Read after the visits, so what is left are the friends who can't be visited: those on
    // another server and the secluded ones.
    const last = all.map(({ user_id }) => user_id).filter((id) => !today(visit).visited.includes(id))
    return { state: open.length ? visit_of_all.done : visit_of_all.nobody, num: open.length, last }
  },

  CS_FREIEND_SHOULI({ to_id }, visit) {
    const other = friend(visit, to_id)
    const { received } = today(visit)
    if (!other) return { state: stamina_claim.bad }
    // Comes first, so that somebody whose stamina was already taken today is told so even when the
    // day's number is used up.
    if (received.includes(other.user_id)) return { state: stamina_claim.twice }
    if (received.length >= DAILY_GIFTS) return { state: stamina_claim.used_up }
    if (!waiting_stamina(visit).includes(other)) return { state: stamina_claim.nothing }
    receive(visit, [other])
    return { state: stamina_claim.done, shouli: waiting_stamina(visit).map(({ user_id }) => user_id) }
  },

  // The full sum on offer; receive() may give less if she is nearly full.
  CS_CHECK_YJSL: (_, visit) => ({ state: plain_outcome.done, tili: VISIT.tili * waiting_stamina(visit).length }),

  CS_FREIEND_YJSL(_, visit) {
    const givers = waiting_stamina(visit)
    // The same array that receive() pushes to, so its length in the reply includes the givers of
    // this claim.
    const { received } = today(visit)
    if (!givers.length)
      return { state: received.length >= DAILY_GIFTS ? stamina_claim_of_all.used_up : stamina_claim_of_all.nothing }
    receive(visit, givers)
    return { state: stamina_claim_of_all.done, shouli: received.length }
  },

  CS_FRIEND_BUY_LOG: (_, visit) => ({
    log: Object.entries(bought(visit)).map(([id, num]) => ({ item_id: Number(id), num })),
  }),

  CS_FRIEND_BUY(ask, visit) {
    const gift = gift_of(visit, ask.id)
    const num = Number(ask.num)
    if (!gift) return { state: gift_purchase.unknown }
    const { item_id, price_type, price, vip_limit } = gift
    // The limit is for the week and includes this order: with 50 allowed, 50 at once pass and one
    // more makes 51. Orders such as -1 or 0.5 get past this check and are turned down by take().
    const total = (bought(visit)[item_id] ?? 0) + num
    if (total > vip_limit) return { state: gift_purchase.used_up }
    if (!take(visit, [{ type: price_type, id: 0, num: price }], num)) return { state: gift_purchase.bad }
    // Written only after payment, so a refused order uses up nothing of the week.
    bought(visit)[item_id] = total
    give(visit, item(item_id, num), 'add')
    return { state: gift_purchase.done, id: item_id, num }
  },

  CS_FRIEND_GIFT(ask, visit) {
    const gift = gift_of(visit, ask.item_id)
    const other = known(visit, ask.to_id)
    const num = Number(ask.num)
    if (!gift) return { state: gift_sending.bad }
    if (!other) return { state: gift_sending.no_friend }
    if (!take(visit, item(gift.item_id), num)) return { state: gift_sending.short }
    // An enemy at -30 who gets 5 gifts of 10 each ends at 20 and becomes a friend.
    const qmzj = gift.qmd * num
    draw_closer(tie(visit.world, visit.player, other), qmzj)
    const sent = { state: gift_sending.done, qmzj, num, liwu: gift.item_id, to_id: other.user_id, to_name: other.name }
    if (!gift.broadcast) return sent
    const chat_time = visit.now + DAY
    // The heart belongs to the receiver. Another such gift starts the day again from now and
    // doesn't add a second one.
    profile(other).roseheart_time = chat_time
    return { ...sent, chat_time }
  },

  CS_FRIEND_HGONG(ask, visit) {
    // With a type other than 0 any player can be looked at; without one she has to be a friend.
    const other = Number(ask.type) ? player_of(visit.world, ask.other_id) : friend(visit, ask.other_id)
    if (!other) return { state: household_look.no_friend }
    if (is_secluded(other)) return { state: household_look.secluded }
    const { page, total, shown } = page_of(household(other).consorts, ask.page, OZ_COMMON.PAGE_NUM)
    return {
      state: household_look.told,
      other_id: other.user_id,
      page,
      total,
      feizi: shown.map((one) => ({ ...as_sent(one, visit.now) })),
    }
  },
}
