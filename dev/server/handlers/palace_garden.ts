/*
 * Sends people to work in the garden's buildings, collects what the buildings yield, lists and
 * recalls the workers, sells wares, and feeds and trains a hive. A person moves between the
 * household and a building's list of workers: leave_home() and a push on the way out, a filter and
 * return_home() on the way back. Buildings are read through ripened(), which takes the current
 * time, and their records are then changed in place. Where something must be paid, take() is the
 * last check, and goods and records change only after it.
 */
import { item } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import type { Said } from '#core/names/messages/fields'
import { hz_zt } from '#core/names/palace'
import { may_garden } from '#palace/state/absence'
import { address_of } from '#palace/state/address'
import {
  building_row,
  diligence,
  exp_missing,
  GROWTH,
  is_ripe,
  level_at,
  recall_price,
  why_too_good,
} from '#palace/state/garden'
import {
  garden_harvest,
  garden_purchase,
  garden_recall,
  garden_sending,
  hive_feeding,
  hive_skill_growth,
} from '#palace/state/gardens/outcomes'
import { bee_keeper, bee_skill, HONEY, honey_room } from '#palace/state/hive'
import { passes } from '#palace/state/kin_filter'
import { as_child, is_child, type Person } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { leave_home, return_home, why_kept } from '../absences'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { garden, hive_limit, ripened } from '../gardens'
import { give, spent, take } from '../give'
import { free_seats, household, let_time_pass, people } from '../household'
import { json_entries } from '../json_entries'
import { rows } from '../rows'
import { bag } from './bag'
import { hero_of } from './heroes'

/**
 * Keyed by what why_kept() returns. Several reasons share an answer: ill and offer both give
 * ill_6, linked and race both give taken.
 */
const REFUSALS = {
  rest: garden_sending.resting,
  ill: garden_sending.ill_6,
  offer: garden_sending.ill_6,
  linked: garden_sending.taken,
  race: garden_sending.taken,
  treasure: garden_sending.with_treasure,
  district: garden_sending.in_district,
}
/** Whose child a consort was, as far as anybody here knows. */
const ELSEWHERE = 1

/**
 * People are matched to requests, and named in answers, by this id from their dispatch address and
 * not by who.id.
 */
const bare_id = (who: Person): number => address_of(who, 'dispatch').id

/** What keeps one of them at home, if anything does. */
function refusal(visit: Visit, chosen: readonly (Person | undefined)[]): Said<typeof garden_sending> | undefined {
  // A Set drops repeats, so the same person sent twice makes a set of one against a list of two.
  // Without this check she would add her experience twice and stand twice among the workers.
  if (!chosen.length || new Set(chosen).size < chosen.length) return garden_sending.bad_2
  for (const who of chosen) {
    // An id that fitted nobody arrives here as undefined, so a single wrong id refuses the whole
    // party.
    if (!who || !may_garden(who)) return garden_sending.bad_2
    const lost = why_too_good(who)
    const reason = why_kept(visit, who)
    // Being too good is reported before being kept, so somebody to whom both apply hears of her
    // talent or skill.
    if (lost) return lost === 'yhy050' ? garden_sending.talented : garden_sending.skilled
    if (reason) return REFUSALS[reason]
  }
  return undefined
}

/** What a child's record has too. */
const as_in_child = (who: Person) => Object.fromEntries(Object.entries(who).filter(([field]) => field in as_child({})))

/** A worker as the pages list her: a consort as the child that she was elsewhere. */
const as_worker = (who: Person, spouse: string) => ({
  ...as_child({ ...as_in_child(who), id: bare_id(who) }),
  zhuangtai: hz_zt.yhy,
  ...(!is_child(who) && { hunpei: spouse, user_id: ELSEWHERE }),
})

export const handlers: Handlers = {
  CS_YHYUAN_DATA(_, { player, now }) {
    const data = ripened(player, now)
    // One ripe building is enough to make full 1.
    return { data, full: Number(data.some(is_ripe)), full_time: 0 }
  },

  CS_YHYUAN_PQ({ building, zinv_id }, visit) {
    const { player, now } = visit
    const own = ripened(player, now).find((each) => each.building === Number(building))
    if (!own) return { state: garden_sending.bad }
    const home = household(player)
    let_time_pass(home, now)
    // The ids come joined, as in 12|30. One that fits nobody stays in the list as undefined, so
    // that refusal() can see it.
    const chosen = String(zinv_id)
      .split('|')
      .map((id) => people(player).find((who) => may_garden(who) && bare_id(who) === Number(id)))
    const state = refusal(visit, chosen)
    if (state !== undefined) return { state }
    // Only the experience before the sending counts: a party that starts below the top is taken
    // whole, even if it brings more than was missing.
    if (exp_missing(own.building, own.exp) <= 0) return { state: garden_sending.top }
    // After refusal() nobody in the list is undefined any more; flatMap only tells the compiler
    // so.
    const gone = chosen.flatMap((who) => who ?? [])
    for (const who of gone) {
      own.exp += diligence(who, own.building).exp
      leave_home(home, who)
      garden(player).workers[own.building]?.push(who)
    }
    // The level is worked out once, from the experience of the whole party.
    own.level = level_at(own.building, own.exp)
    deed(visit, 'flowers', gone.length)
    // A clock that is already running is left alone. Otherwise one starts only while there is
    // room: with a max_num of 10, an award_num of 3 sets it to now + GROWTH, and an award_num of
    // 10 leaves it at 0.
    own.award_time ||= own.award_num < (building_row(own)?.max_num ?? 0) ? now + GROWTH : 0
    const ids = gone.map((who) => `${bare_id(who)}_${address_of(who, 'dispatch').type}`)
    const { exp, level, award_time } = own
    return {
      state: garden_sending.done,
      building: own.building,
      zinv_id: ids.join('|'),
      up: { exp, level, award_time },
    }
  },

  CS_YHYUAN_LQ({ building }, visit) {
    const own = ripened(visit.player, visit.now).find((each) => each.building === Number(building))
    const row = own && building_row(own)
    if (!own || !row) return { state: garden_harvest.bad }
    // Only whole pieces are handed over: an award_num of 0.8 counts as nothing yet and is left to
    // grow.
    const num = Math.floor(own.award_num)
    if (!num) return { state: garden_harvest.nothing }
    give(visit, item(row.item_id, num))
    own.award_num = 0
    // A harvest starts a full period of growth from now, whatever was left of the old one.
    own.award_time = visit.now + GROWTH
    return { state: garden_harvest.done, building: own.building, award_time: own.award_time }
  },

  CS_YHYUAN_YZP({ building, page, shaixuan }, { player }) {
    // Without a filter the text null stands in, so that json_entries() is handed JSON even then.
    const filter = Object.fromEntries(json_entries(shaixuan || 'null'))
    const workers = (garden(player).workers[Number(building)] ?? []).filter((who) => passes(who, filter))
    // Pages count from 1. With a PAGE_NUM of 10, page 2 ends at 20 and shows places 10 to 19,
    // while total still counts all who pass the filter.
    const end = Number(page) * OZ_COMMON.PAGE_NUM
    const there = workers.slice(end - OZ_COMMON.PAGE_NUM, end)
    return { zinv_info: there.map((who) => as_worker(who, player.name)), total: workers.length }
  },

  CS_YHYUAN_ZHH({ building, zinv_id, palace_id }, visit) {
    const home = household(visit.player)
    const { workers } = garden(visit.player)
    const palace = Number(palace_id)
    const there = workers[Number(building)] ?? []
    const who = there.find((each) => bare_id(each) === Number(zinv_id))
    if (!who) return { state: garden_recall.bad }
    // Seats are looked at before the price is taken, so a full palace costs the player nothing.
    // Children and consorts need different seats.
    if (!free_seats(home, is_child(who) ? SEATS.child : SEATS.consort, palace))
      return { state: is_child(who) ? garden_recall.no_child_seat : garden_recall.no_seat, palace_id: palace }
    if (!take(visit, recall_price(Number(building)))) return { state: garden_recall.short }
    workers[Number(building)] = there.filter((each) => each !== who)
    // Whoever comes home loses her strengthening, the level and the side attributes together.
    who.strengthen_level = 0
    who.sideAttribute = ''
    const { feizi_info } = return_home(home, who, palace, visit.now)
    return {
      state: garden_recall.done,
      palace_id: palace,
      ...(feizi_info ? { feizi_info } : { sideAttribute: who.sideAttribute }),
    }
  },

  CS_YHYUAN_BUY({ id, num }, visit) {
    const ware = rows('FLOWERSHOP').find((row) => row.id === Number(id))
    if (!ware) return { state: garden_purchase.bad }
    const { cost, cost_num, type, equip_id, get_num } = ware
    if (!take(visit, item(cost, cost_num), num)) return { state: garden_purchase.short, item_id: cost }
    // The price is per purchase and so is the yield: 3 purchases of a ware with a get_num of 5
    // give 15 pieces.
    give(visit, [{ type, id: equip_id, num: get_num * Number(num) }])
    return { state: garden_purchase.done, item_id: cost, item_num: bag(visit.player)[cost] ?? 0 }
  },

  CS_FENGCHAO_INFO: (_, { player }) => ({
    exp: garden(player).hive,
    sk_lv: garden(player).skill,
    max: hive_limit(player),
  }),

  CS_FENGCHAO_FEED({ num }, visit) {
    const own = garden(visit.player)
    const room = honey_room(own.hive, hive_limit(visit.player))
    // A request for more than fits is cut down to the room: with room for 4, asking for 10 costs
    // and feeds 4.
    const count = Math.min(room, Math.floor(Number(num)))
    // This comes before the check of the count, because a full hive makes the count 0 too and
    // would otherwise be answered with bad.
    if (!room) return { state: hive_feeding.top }
    // Put as a negation so that NaN, from a num that is no number, is refused along with zero and
    // less.
    if (!(count > 0)) return { state: hive_feeding.bad }
    if (!take(visit, item(HONEY.id, count))) return { state: hive_feeding.short }
    own.hive += count * HONEY.exp
    return { state: hive_feeding.done, exp: own.hive, item_num: bag(visit.player)[HONEY.id] ?? 0 }
  },

  CS_FENGCHAO_SKILL_SJ: (_, visit) => {
    const own = garden(visit.player)
    const ladder = bee_skill()
    // The skill can grow only for a player who has the hero that bee_keeper() names.
    if (!hero_of(visit.player, { mid: bee_keeper() })) return { state: hive_skill_growth.bad }
    if (own.skill >= ladder.top) return { state: hive_skill_growth.top }
    // One request pays for one step, from the present level to the next.
    const cost = ladder.cost(own.skill, own.skill + 1)
    if (!take(visit, cost)) return { state: hive_skill_growth.short }
    own.skill++
    return { state: hive_skill_growth.done, sk_lv: own.skill, cost: spent(cost) }
  },
}
