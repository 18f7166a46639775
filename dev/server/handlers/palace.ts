/*
 * Answers the requests about the palace's quarters: who lives there, which children are at home,
 * married or away, which places can be bought and whether a palace is open. The state lives in the
 * household record, which these handlers read and change in place. Handlers that show people first
 * settle what is due (bargains, marriages, the passing of time) and build their lists afterwards,
 * so the order of those calls matters. The award handler shares the same household and turns an
 * award that brings no new consort into items.
 */
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { plain_outcome } from '#core/names/outcomes'
import { scdj } from '#core/names/palace'
import { passes } from '#palace/state/kin_filter'
import { palace_look, seat_purchase } from '#palace/state/outcomes'
import { type ChildRecord, FIRST_FAVOUR } from '#palace/state/records'
import { prices_left, SEATS, seats_of_type } from '#palace/state/seats'
import { SPIRIT_PLACES } from '#spirit/state/record'
import { starting } from '../accounts'
import { settle_bargains } from '../bargains'
import { daily } from '../daily'
import type { Handlers } from '../define'
import { is_retired } from '../gardens'
import { type Gives, take } from '../give'
import { add_consort, as_sent, end_deals, free_seats, household, let_time_pass, palace_row } from '../household'
import { json_entries } from '../json_entries'
import { all_children, departed, married, settle_marriages } from '../marriages'
import { greet } from '../racial_skills'
import { bag } from './bag'
import { heroes } from './heroes'
import { special_portraits } from './palace_shine'
import { suitors_left } from './palace_suitors'
import { tickets } from './palace_treasures'
import { buy_spirit_places } from './spirits'

/** What is left of today's ways to shorten a rest, and a childhood. */
export const speed_ups = daily('palace_speed_ups', () => ({ rest: 5, growth: 3 }))

/** What stands in for a consort whom she has already. */
const KEEPSAKE = { type: itemtype.ITEM, id: scdj.jxyu, shuliang: 10 }

/** One page of those who pass the quarters' filter, as far as it can apply to one who has left. */
function page_of(children: readonly ChildRecord[], page: number, shaixuan = 'null') {
  // The filter arrives as JSON text, and the default 'null' stands for a request without one. The
  // total counts everyone who passes, before the page is cut. Pages start at 1: page 2 skips the
  // first PAGE_NUM children and shows the next PAGE_NUM.
  const { cultural, meili, skill } = Object.fromEntries(json_entries(shaixuan))
  const passing = children.filter((child) => passes(child, { cultural, meili, skill }))
  return { total: passing.length, info: passing.slice((page - 1) * OZ_COMMON.PAGE_NUM, page * OZ_COMMON.PAGE_NUM) }
}

export const gives: Gives = {
  [itemtype.YUANFEN](visit, award) {
    const { player, say } = visit
    // Nothing comes back for one who is retired or whom add_consort does not add, and both cases
    // fall through to the keepsake.
    const feizi = is_retired(player, award.id) ? undefined : add_consort(household(player), award.id)
    if (feizi) {
      greet(visit, feizi.mid)
      return say('SC_FZ_NEW', { feizi })
    }
    // The award is changed in place, so whoever passed it in sees the items instead. The last
    // argument is built before Object.assign runs, so system_fz_id keeps the consort's id although
    // award.id is overwritten: an award for 128 ends with system_fz_id 128 and the keepsake's id.
    Object.assign(award, KEEPSAKE, { system_fz_id: award.id })
    // Both award.id and award.shuliang are the keepsake's by now, so this must follow the
    // assignment. A bag that held 3 of them goes to 13.
    bag(player)[award.id] = (bag(player)[award.id] ?? 0) + award.shuliang
  },
}

export const handlers: Handlers = {
  CS_YXD_DATA({ palace_id = 0 }, visit) {
    settle_bargains(visit)
    const home = household(visit.player)
    const palace = Number(palace_id)
    // This favour goes to consorts added in the loop below. For a hero who adds nobody, the values
    // land on a throwaway object, so favour that has already been earned is not reset.
    const pet = starting(visit.player, { fresh: FIRST_FAVOUR, top: 2500 })
    for (const { mid } of heroes(visit.player))
      if (!is_retired(visit.player, mid)) Object.assign(add_consort(home, mid) ?? {}, { pet })
    // Time passes after the newcomers have joined and before anyone is sent, so that the list and
    // the free seats describe the same moment.
    let_time_pass(home, visit.now)
    const feizi = home.consorts.filter((one) => one.palace_id === palace).map((one) => as_sent(one, visit.now))
    return {
      palace_id: palace,
      // without consorts there may still be children: state 0 would say that all their places are free
      state: palace_look.told,
      extend_max_num: home.extend_yxd[palace] ?? 0,
      hz_kongwei: free_seats(home, SEATS.child, palace),
      pregnancyAccelerate: speed_ups(visit).rest,
      is_open: home.is_open[palace] ?? 1,
      feizi,
    }
  },

  CS_HZS_DATA({ palace_id = 0, type = 0, page = 1, shaixuan }, visit) {
    const home = household(visit.player)
    const palace = Number(palace_id)
    // Marriages are settled before the married and the departed are read, or a child could be
    // listed by where it stood earlier.
    settle_marriages(visit)
    const wed = page_of(married(visit.player), Number(page), shaixuan)
    const away = page_of(departed(visit.player).away, Number(page), shaixuan)
    let_time_pass(home, visit.now)
    // The children at home are sent whole, without pages or filter. A type above 1 leaves this
    // list empty, which also means that no child's adult mark is cleared below.
    const own = Number(type) > 1 ? [] : home.children.filter((child) => child.palace_id === palace)
    const info1 = own.map((child) => as_sent(child, visit.now))
    // The mark is cleared after as_sent has run for these children, so this answer is still made
    // from the old value and the next one starts from 0.
    for (const child of own) child.adult = 0
    const zinv_num = all_children(visit.player).filter((child) => child.palace_id === palace).length
    return {
      palace_id: palace,
      type: Number(type),
      page: Number(page),
      free_jiasu: speed_ups(visit).growth,
      extend_max_num: home.extend_hzs[palace] ?? 0,
      zinv_num,
      total1: own.length,
      info1,
      total2: wed.total,
      info2: wed.info,
      total3: away.total,
      info3: away.info,
    }
  },

  // Only the number or result of end_deals goes out; the household is changed by that call, not
  // here.
  CS_COUNTDOWN_HS: (_, { player, now }) => ({ ended: end_deals(household(player), now) }),

  CS_HOUGONG_INFO(_, visit) {
    const { treasures, consorts } = household(visit.player)
    // Both an empty cizi and the text '0' mean that there is no name to show.
    const cizi = consorts.map(({ cizi }) => cizi).filter((name) => name && name !== '0')
    const specialtj_info = special_portraits(visit.player).open.map((avatar) => ({ avatar }))
    return {
      bj_info: treasures,
      noble_awa: tickets(visit),
      specialtj_info,
      cizi,
      biaoji: [0, 0, suitors_left(visit), 0],
    }
  },

  CS_XIWEI({ type, palace_id }, visit) {
    // Places for spirits have their own purchase and need no palace, so they branch off before
    // palace_id is looked at.
    if (Number(type) === SPIRIT_PLACES) return buy_spirit_places(visit)
    const home = household(visit.player)
    const palace = Number(palace_id)
    const kind = seats_of_type(type)
    const row = palace_row(palace)
    // An unknown kind or palace is refused before anything is read from or written to the
    // household under that key.
    if (!kind || !row) return { state: seat_purchase.bad }
    const bought = home[kind.bought][palace] ?? 0
    // The first of the prices still left is the one to pay. When none is left, price is undefined
    // and the places are sold out.
    const [price] = prices_left(row, kind, bought)
    if (!price) return { state: seat_purchase.sold_out }
    // Payment comes last of the checks, and the count rises only after it succeeds. With 2 places
    // bought, a paid purchase stores and answers 3, and a failed one leaves 2.
    if (!take(visit, price)) return { state: seat_purchase.too_poor }
    home[kind.bought][palace] = bought + 1
    return { state: seat_purchase.done, type: kind.type, palace_id: palace, buy_num: bought + 1 }
  },

  CS_YXD_GBZTAI({ status, palace_id }, { player }) {
    const palace = Number(palace_id)
    // Whatever is not a number other than 0 closes the palace: '2' becomes 1, while '0' and 'x'
    // become 0. A palace without an entry counts as open when CS_YXD_DATA reads it.
    const on = Number(status) ? 1 : 0
    if (!palace_row(palace)) return { state: plain_outcome.refused }
    household(player).is_open[palace] = on
    return { state: plain_outcome.done, status: on, palace_id: palace }
  },
}
