/*
 * Runs the ordinary draws, the event boxes and the consort featured each week. A draw passes its
 * refusals, uses the free turn or takes the price, picks the prizes, and ends in hand_out, which
 * counts and gives them. State lives in three places: selection for what lasts, today for the
 * day's counts, and winnings for what all players of a world share. The weekly parts must be read
 * through fate_of and winnings_of, which start them afresh when the week has changed.
 */
import { silver } from '#core/growth/cost'
import type { DrawInfo } from '#core/names/messages/palace'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import { xuanxiu_type } from '#core/names/palace'
import { awards } from '#core/tools/awards'
import {
  consort_of,
  consorts_in,
  DRAW_KINDS,
  type DrawKind,
  draw_cost,
  draw_counts,
  draw_kind,
  FREE_A_DAY,
  fate_pool,
  hero_pool,
  kind_of_box,
  never_waits,
  POOL,
  type Prize,
} from '#palace/state/draws'
import { selection_box, selection_claim, selection_draw } from '#palace/state/outcomes'
import { SEATS } from '#palace/state/seats'
import { item_purchase } from '#player/state/bag/outcomes'
import { starting } from '../accounts'
import { DAY, is_running, type Run } from '../calendar'
import { daily, week_start } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { give, multiplied, take } from '../give'
import { free_seats, household } from '../household'
import { profile } from '../profile'
import { rows } from '../rows'
import { vip_limit } from '../vip'
import { corner, shared } from '../World'
import { item_sales } from './bag'

const { mingshi, guoshi, junzi, yuanfen } = xuanxiu_type
const WEEK = 7 * DAY
/** Seconds from one free draw to the next. */
const WAITS: Partial<Record<number, number>> = { [mingshi]: DAY, [guoshi]: WEEK, [junzi]: 600, [yuanfen]: WEEK }
const BOXES_A_DAY = 200
const WINNERS_KEPT = 20

export const runs: Run[] = [
  { act_id: 279, name: '星河寻缘', days: 12, usual: 'open' },
  { act_id: 512, name: '星海寻缘', days: 7, usual: 'open' },
]

/**
 * The misses are handed to draw inside their objects. The sure first draw is due only while
 * diamond is 0, so a start of 3 rules it out.
 */
const selection = corner('selection', (player) => ({
  /** By kind: when its next draw is free. */
  free_at: {} as Record<number, number>,
  bizhong: { misses: starting(player, { fresh: 0, played: 3 }) },
  bizhong2: { misses: starting(player, { fresh: 0, veteran: 72 }) },
  diamond: starting(player, { fresh: 0, played: 3 }),
  Tendiamond: 0,
  fate: { start: 0, claims: 0 },
}))

const today = daily('selection_today', () => ({ drawn: {} as Record<number, number>, free: FREE_A_DAY, packs: 0 }))

/** The great prizes that have gone this week, by their award text, and the latest winners. */
const winnings = shared('box_winnings', () => ({
  start: 0,
  counts: {} as Record<string, number>,
  winners: [] as { name: string; item_id: number; act_id: number }[],
}))

item_sales.set(OZ_ITEM.xhjzlbao, (visit, num) => {
  const limit = vip_limit(visit.player, 'junzi_libao_limit')
  const price = Number(rows('EQUIP').find(({ id }) => id === OZ_ITEM.xhjzlbao)?.Buyprice)
  // Counts the whole order: with a limit of 5 and 4 bought today, 2 more are refused, not cut to
  // 1.
  if (today(visit).packs + num > limit) return item_purchase.used_up
  if (!take(visit, [silver(price)], num)) return item_purchase.no_silver
  today(visit).packs += num
  return undefined
})

/** Each week features the next consort. What was not claimed in its week is gone. */
function fate_of(visit: Visit) {
  const own = selection(visit.player)
  const start = week_start(visit)
  if (own.fate.start !== start) own.fate = { start, claims: 0 }
  const all = consorts_in(fate_pool(rows('YUANFEN_PICKAWARDS'), 0))
  // Start divided by WEEK rises by one each week, so the choice moves on by one and wraps around:
  // week 10 with 4 consorts gives index 2. With no consorts the index is not a number and featured
  // becomes 0.
  return { cycle: own.fate, featured: all[Math.floor(start / WEEK) % all.length] ?? 0 }
}

function winnings_of(visit: Visit) {
  const own = winnings(visit.world)
  const start = week_start(visit)
  // The shared record is changed in place: the counts start again, while the list of winners
  // carries over into the new week.
  return own.start === start ? own : Object.assign(own, { start, counts: {} as typeof own.counts })
}

/**
 * Seconds until the next free draw. With free_at 1000 and now 400 it is 600; a time that has
 * passed, or none at all, gives 0.
 */
function wait_for({ type }: DrawKind, { player, now }: Visit): number {
  const { user_lv, user_vip } = profile(player)
  return type === junzi && never_waits(user_lv, user_vip)
    ? 0
    : Math.max(0, (selection(player).free_at[type] ?? 0) - now)
}

function is_open({ module, vip = 0 }: DrawKind, { player }: Visit): boolean {
  const { user_lv, user_vip } = profile(player)
  // A module without a row in OPEN asks for no level.
  return user_vip >= vip && user_lv >= Number(rows('OPEN').find(({ fun }) => fun === module)?.param ?? 0)
}

/** Uses the free draw, if there is one. */
function use_free(kind: DrawKind, visit: Visit): boolean {
  const { type, free } = kind
  // This kind has a second bound besides the wait: the number of free draws left today, which only
  // it uses up.
  if (!free || wait_for(kind, visit) || (type === junzi && !today(visit).free)) return false
  if (type === junzi) today(visit).free--
  // Counted from now and not from the last due time, so free draws that were missed do not pile
  // up.
  selection(visit.player).free_at[type] = visit.now + (WAITS[type] ?? 0)
  return true
}

function draw_heroes({ type, sure }: DrawKind, pool: Prize[], num: number, { player }: Visit): Prize[] {
  if (!sure) return draw(pool, num)
  const own = selection(player)
  const kept = own[sure.field]
  // her very first single draw is a sure one
  if (type === mingshi && num === 1 && !own.diamond) kept.misses = sure.every - 1
  // Must follow the test above, which needs diamond still at 0. Tendiamond rises by one for a
  // whole request of several heroes, not by one for each.
  if (type === mingshi) own[num === 1 ? 'diamond' : 'Tendiamond']++
  // A prize without a talent counts as 0.
  return draw(pool, num, { every: sure.every, rare: ({ talent = 0 }) => talent >= sure.talent, kept })
}

/** What she has drawn, and last what comes with every draw. */
function hand_out(visit: Visit, { type }: DrawKind, prizes: Prize[], bonus: string) {
  const { drawn } = today(visit)
  // Both the ordinary limits and the box limit are checked against this count, which grows by
  // prizes and not by requests.
  drawn[type] = (drawn[type] ?? 0) + prizes.length
  // The number of prizes is appended to the bonus text, so ten prizes end it in #10.
  return give(visit, [...prizes, awards.get_cost(`${bonus}#${prizes.length}`)], 'add')
}

const guarantees = ({ player }: Visit) => ({
  bizhong: selection(player).bizhong.misses,
  bizhong2: selection(player).bizhong2.misses,
})

export const handlers: Handlers = {
  CS_XXIU_INFO(_, visit) {
    const { drawn, free, packs } = today(visit)
    const { diamond, Tendiamond } = selection(visit.player)
    const { cycle, featured } = fate_of(visit)
    const record = (kind: DrawKind): DrawInfo => ({
      type: kind.type,
      num: drawn[kind.type] ?? 0,
      ...(kind.free && { [kind.free.field]: wait_for(kind, visit) }),
      ...(kind.type === junzi && { coin_free: free }),
    })
    return {
      data: DRAW_KINDS.map(record),
      pick: { ...guarantees(visit), diamond, Tendiamond },
      pickData: [cycle.start, featured, cycle.claims],
      junzi_buy: packs,
    }
  },

  CS_XXIU_TYPE(ask, visit) {
    const kind = draw_kind(ask.type)
    const type = Number(ask.type)
    const num = Number(ask.num)
    const row = rows('PICKAWARDSCOST').find(({ pool_type }) => pool_type === POOL + type)
    if (!kind || !row || !is_open(kind, visit)) return { state: selection_draw.bad }
    if (!draw_counts(type, profile(visit.player).user_lv).includes(num)) return { state: selection_draw.bad }
    // With a limit of 100 and 95 drawn, 5 more pass and 10 are refused.
    if ((today(visit).drawn[type] ?? 0) + num > row.limit_num) return { state: selection_draw.used_up }
    if (type === yuanfen && !free_seats(household(visit.player), SEATS.consort, 0))
      return { state: selection_draw.full }
    // Using the free draw changes state, so it waits until the refusals above are past. Testing
    // num first keeps a larger draw from using it up.
    const paid = !(num === 1 && use_free(kind, visit))
    if (paid && !take(visit, [draw_cost(row, num)])) return { state: selection_draw.no_tickets, type }
    const { cycle, featured } = fate_of(visit)
    const prizes =
      type === yuanfen
        ? draw(fate_pool(rows('YUANFEN_PICKAWARDS'), featured), num)
        : draw_heroes(kind, hero_pool(row, rows('HERO')), num, visit)
    // The cycle is the stored record itself, so this adds to what CS_XXIU_CHENGJIU pays out.
    // Drawing the featured consort twice in one request adds 2.
    cycle.claims += prizes.filter((prize) => consort_of(prize) === featured).length
    if (kind.weekly) deed(visit, 'pick', num)
    if (kind.achievement) deed(visit, `draws_${kind.achievement}`, num)
    // The wait is read after the free draw was used, so it is already the time until the next one.
    return {
      state: selection_draw.done,
      type,
      num,
      awards: hand_out(visit, kind, prizes, row.award),
      ...guarantees(visit),
      ...(paid ? { price: 1 } : kind.free && { [kind.free.reply]: wait_for(kind, visit) }),
      ...(type === junzi && { coin_free: today(visit).free }),
    }
  },

  CS_XXIU_CHENGJIU(_, visit) {
    const { cycle, featured } = fate_of(visit)
    const row = rows('YUANFEN_ACHIEVEMENT').find(({ system_feizi_id }) => system_feizi_id === featured)
    if (!cycle.claims) return { state: selection_claim.nothing }
    if (!row) return { state: selection_claim.bad }
    // One award for each claim, so 3 claims give the row's award three times over.
    const due = multiplied(row.award, cycle.claims)
    cycle.claims = 0
    give(visit, due)
    return { state: selection_claim.done }
  },

  CS_XXIU_SY_AWARD(_, visit) {
    const { counts, winners } = winnings_of(visit)
    // Keyed by the award text, just as the counts are, so that the two can be matched.
    const limits = rows('PICKAWARDSLOCKKEYCOST').map(({ big_award, limit }) => [big_award, limit])
    return {
      state: plain_outcome.done,
      listMsg: winners,
      bigAwardsLimit: Object.fromEntries(limits),
      bigAwardsCount: counts,
    }
  },

  CS_XXIU_SY(ask, visit) {
    const kind = kind_of_box(ask.pool)
    const pool = Number(ask.pool)
    const row = rows('PICKAWARDSLOCKKEYCOST').find(({ pool_type }) => pool_type === pool)
    if (!kind?.boxes || !row) return { state: selection_box.bad }
    if (!is_running(visit, kind.boxes.act_id)) return { state: selection_box.over }
    if ((today(visit).drawn[kind.type] ?? 0) >= BOXES_A_DAY) return { state: selection_box.used_up }
    if (!take(visit, row.cost)) return { state: selection_box.short }
    const { act_id } = kind.boxes
    const won = winnings_of(visit)
    const { big_award = '', limit = 0, big_rate = 0 } = row
    const gone = won.counts[big_award] ?? 0
    // Once the week's limit is reached the great prize goes in at rate 0: with a limit of 3, the
    // fourth has no rate.
    const great = { ...awards.get_cost(big_award), rate: gone < limit ? big_rate : 0 }
    const prizes = draw([great, ...awards.get_award(row.things)], 1)
    // Compares the object and not the item, so an ordinary prize with the same id does not count
    // as the great one.
    if (prizes.includes(great)) {
      won.counts[big_award] = gone + 1
      // The newest winner goes first and the oldest beyond WINNERS_KEPT drops out.
      won.winners = [{ name: visit.player.name, item_id: great.id, act_id }, ...won.winners].slice(0, WINNERS_KEPT)
    }
    return { state: selection_box.done, act_id, pool, num: 1, awards: hand_out(visit, kind, prizes, row.award ?? '') }
  },
}
