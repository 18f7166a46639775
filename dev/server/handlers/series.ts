/*
 * Serves the event series, with their tasks, packs, shop and fund, and beside them the shops of
 * other events and packs that are opened day by day. An id from a request is turned by series_run
 * into the run of the whole series, so login days, claimed tasks and shop counts are kept once for
 * all its parts. Progress is worked out anew from payments, deeds, packs and noted days, and both
 * the look and the claims go through it. The daily packs keep a separate record for each pack and
 * day, which has to be bought, reached and fully chosen before it opens.
 */
import { wares_of } from '#activity/state/event_wares'
import {
  event_sale,
  gift_day_choice,
  gift_day_opening,
  gift_days_look,
  gift_days_purchase,
  series_claim,
} from '#activity/state/outcomes'
import {
  aim_of,
  BOSSES,
  has_fund,
  kind_of,
  line_of,
  part,
  SERIES,
  series_of,
  tasks_of,
} from '#activity/state/series/lines'
import { item, zijin } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import type { SeriesFeat } from '#core/names/messages/activity'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import type { Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { sells_late } from '#core/tools/coins'
import { choices, pack_price, UNCHOSEN } from '#core/tools/packs'
import { act_run, type Held, once_begun, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { day_of } from '../daily'
import { deeds_during } from '../deeds'
import type { Handlers, Visit } from '../define'
import { bought_in, sell_in } from '../event_shop'
import { give, take } from '../give'
import { payments } from '../ledger'
import { pack_state } from '../packs'
import { rows } from '../rows'
import { sell } from '../wares'
import { claimed_gifts } from './giftdays'

/**
 * An entry is spread over the run last, so its name replaces the empty one; a series without an
 * entry runs nameless.
 */
const NAMES: Readonly<Record<number, Partial<Run> & { name: string }>> = {
  18000: { name: '春日小记', text: '春天短，日子要记长些', banner: 8 },
  20000: { name: '月下旧约', text: '说好月圆时见，她提前来了', banner: 9 },
  300000: { name: '群英汇', text: '英雄不问出处，问住处', banner: 10, usual: 'open' },
  300010: { name: '群英再汇', text: '上回没来的，这回都来了', banner: 6 },
}
/** The parts of a series, by what stands behind its act. */
const PARTS = [1, 2, 3, 4, 5, 6, 7, 8]

/** Runs of a series begin at its act id and share its times. */
export const runs: Run[] = SERIES.flatMap((act_id) => {
  // Parts take run ids at steps of 100. Act 18000 gives 18000000 with parts 18000100 to 18000800,
  // and act 300000 gives 30000000 with parts 30000100 to 30000800. Its neighbour 300010 begins at
  // 30001000, so the two do not overlap.
  const first = act_id < 100_000 ? act_id * 1000 : act_id * 100
  const acts = PARTS.map((place) => act_id + place)
  return [
    { act_id, id: first, kind: acty_type.xianshi, days: 7, level: 10, with: acts, name: '', ...NAMES[act_id] },
    ...PARTS.map((place) => ({ act_id: act_id + place, id: first + 100 * place, name: NAMES[act_id]?.name ?? '' })),
  ]
})

/** How the answer to a purchase says what has come of it. */
const SALES = { ...event_sale, bad: event_sale.unknown }

const kept = per_run('series', () => ({ days: [] as number[], claimed: [] as number[] }))
const bought = per_run('series shop', (): Record<number, number> => ({}))

/** The series that a run of it, or of one of its parts, belongs to. It may also be called by its act. */
function series_run(visit: Visit, id: Cell): Held | undefined {
  // The first lookup finds the run that the id belongs to, the second goes from a part to its
  // series. Anything outside a series ends as undefined.
  const run = act_run(visit, id)
  const series = run && series_of(run.act_id)
  return series ? act_run(visit, series) : undefined
}

/**
 * Subjects by which progress tells the tasks of the gifts part apart.
 */
const LOGINS = 1
const PACKS = 3

function login_days(visit: Visit, run: Held): number {
  const { days } = kept(run)
  // A day is noted when progress is first asked for on it, so looking twice in a day counts once.
  // After the run has stopped no day is added, though the count can still be read.
  if (run.running && !days.includes(day_of(visit))) days.push(day_of(visit))
  return days.length
}

const packs_of = (act_id: number) => rows('ACTY146_LIBAO').filter((row) => row.act_id === act_id)

/** Whoever has bought the pack that its first row names has the paid side of the fund. */
function has_paid_side(visit: Visit, run: Held): boolean {
  // The limit_libao of the first task on the paid side points to the pack. With no task or no such
  // pack, nobody has that side.
  const [first] = tasks_of(line_of(run.id, part.paid_side))
  const pack = rows('ACTY146_LIBAO').find(({ id }) => id === first?.limit_libao)
  return !!pack && pack_state(visit, pack).buy_num > 0
}

function progress(visit: Visit, run: Held, { type, value }: Row<'LABOURAWARD'>): number {
  const { subject } = aim_of(value)
  const paid = payments(visit.player, run)
  // Worked out before the part is looked at, so asking about any task marks today as a login day.
  const days = login_days(visit, run)
  // Each count is a function, so only the one for this type is worked out. A row whose type is not
  // in the table would throw at the call below.
  const counts: Record<part, () => number> = {
    [part.fund]: () => days,
    [part.logins]: () => days,
    [part.points]: () => deeds_during(visit.player, 'hydu', run),
    // Counts login days or packs bought, by subject. Two of one pack and one of another make 3;
    // other subjects stay at 0.
    [part.gifts]: () => {
      if (subject === LOGINS) return days
      if (subject !== PACKS) return 0
      return packs_of(line_of(run.id, part.gifts)).reduce((sum, row) => sum + pack_state(visit, row).buy_num, 0)
    },
    [part.bosses]: () => deeds_during(visit.player, `boss_${BOSSES[subject] ?? 0}`, run),
    [part.shop]: () => 0,
    [part.payments]: () => paid.reduce((sum, { num }) => sum + num, 0),
    // With a fund this stays at 0 until the pack is bought, and then the login days before the
    // purchase count at once. Without a fund it counts the days on which she paid, so three
    // payments on two days make 2.
    [part.paid_side]: () => {
      if (has_fund(run.act_id)) return has_paid_side(visit, run) ? days : 0
      return new Set(paid.map(({ time }) => day_of({ now: time }))).size
    },
  }
  return counts[type as part]()
}

const feat_of = (visit: Visit, run: Held, row: Row<'LABOURAWARD'>): SeriesFeat => ({
  finishNum: progress(visit, run, row),
  getnum: Number(kept(run).claimed.includes(row.id)),
})

function main(visit: Visit, id: Cell) {
  const run = series_run(visit, id)
  if (!run) return { state: plain_outcome.refused }
  const data = PARTS.map((kind) => {
    const tasks = tasks_of(line_of(run.id, kind))
    return [kind, Object.fromEntries(tasks.map((row) => [row.value, feat_of(visit, run, row)]))]
  })
  return { state: plain_outcome.done, data: Object.fromEntries(data) as Record<number, Record<string, SeriesFeat>> }
}

/** Claims the tasks of these kinds, all or those of that value. */
function claim_tasks(visit: Visit, run: Held, kinds: readonly part[], val?: Cell) {
  const { claimed } = kept(run)
  // Values are compared as text, so a number and its string form find the same task.
  const tasks = kinds
    .flatMap((kind) => tasks_of(line_of(run.id, kind)))
    .filter(({ value }) => val === undefined || String(value) === String(val))
    .map((row) => ({ ...row, now: progress(visit, run, row), need: aim_of(row.value).need }))
  // Read ahead of claim, which is handed the same list, so it tells what was claimed before this
  // request. It concerns a single value only; a refused claim of all is answered as early.
  const twice = val !== undefined && claimed.includes(tasks[0]?.id ?? 0)
  const { outcome, ids } = claim(visit, tasks, claimed)
  // Comes before the outcome, so a value that fits no task is answered as bad whatever claim made
  // of the empty list.
  if (!tasks.length) return { state: series_claim.bad, done: [] }
  if (outcome !== 'done') return { state: twice ? series_claim.twice : series_claim.early, done: [] }
  return { state: series_claim.done, done: tasks.filter(({ id }) => ids.includes(id)) }
}

function claim_line(visit: Visit, { act_open_id, val }: { act_open_id: Cell; val?: Cell }) {
  const run = series_run(visit, act_open_id)
  const line = Number(act_open_id)
  if (!run) return { state: series_claim.closed }
  // Where a series has a fund, CS_ACTYDJ_JJ claims its two sides together, so one side alone is
  // turned away here.
  if (has_fund(run.act_id) && [part.fund, part.paid_side].includes(kind_of(line))) return { state: series_claim.bad }
  return { state: claim_tasks(visit, run, [kind_of(line)], val).state, act_open_id: line, val: val ?? 'all' }
}

/**
 * Packs are found by the id as asked, not by the series run, so it has to be the act_id that the
 * pack rows carry. A refused answer still lists them.
 */
function packs(visit: Visit, id: Cell) {
  const run = series_run(visit, id)
  return {
    state: run ? plain_outcome.done : plain_outcome.refused,
    gift_buy: packs_of(Number(id)).map((row) => pack_state(visit, row)),
  }
}

function shop(visit: Visit, id: Cell) {
  const run = series_run(visit, id)
  return run ? { state: plain_outcome.done, bought: bought(run) } : { state: plain_outcome.refused, bought: {} }
}

/** The shop of another event. */
function event_shop(visit: Visit, id: Cell) {
  const run = run_of(visit, id)
  return run ? { state: plain_outcome.done, bought: bought_in(visit, run) } : { state: plain_outcome.refused }
}

function buy_in_event(visit: Visit, { act_open_id, id, num }: { act_open_id: Cell; id: Cell; num: Cell }) {
  const run = once_begun(visit, run_of(visit, act_open_id))
  const ware = run && wares_of(run.id).find((each) => each.id === Number(id))
  // A ware for which sells_late holds can still be bought after the run has ended. During the run
  // even an unknown ware goes on, and sell_in answers for it.
  if (!run || !(run.running || (ware && sells_late(run.act_id, ware.cost)))) return { state: event_sale.closed }
  const outcome = sell_in(visit, run, id, num)
  return { state: SALES[outcome], act_open_id: run.id, id: Number(id), num: Number(num) }
}

function exchange(visit: Visit, { act_open_id, id, num }: { act_open_id: Cell; id: Cell; num: Cell }) {
  const run = series_run(visit, act_open_id)
  // The row has to match both ids, so a ware cannot be bought through the shop of another series.
  const row = rows('LABOURSHOP').find((ware) => ware.id === Number(id) && ware.act_open_id === Number(act_open_id))
  if (!run?.running) return { state: event_sale.closed }
  if (!row) return { state: event_sale.unknown }
  const ware = { id: row.id, award: [{ type: row.type, id: row.item_id, num: row.num }], limit: row.buy_limit }
  const { outcome } = sell(visit, { ...ware, cost: [item(OZ_ITEM.xyj, row.cost)] }, num, bought(run))
  return {
    state: SALES[outcome],
    act_open_id: run.id + 500,
    id: row.id,
    num: Number(num),
  }
}

/** By pack and day. */
const gift_days = per_run('gift days', (): Record<string, { choice: number[]; claimed: boolean }> => ({}))

function gift_day(run: Held, { libao_id, day, libao_num }: Row<'NEWYEAR2024LIBAO'>) {
  const own = gift_days(run)
  // Made on first use with libao_num unchosen slots; later calls return the same object, so what
  // the handlers change in it stays. The space in the key keeps pack 1 on day 12 apart from pack
  // 11 on day 2.
  own[`${libao_id} ${day}`] ??= { choice: Array(libao_num).fill(UNCHOSEN), claimed: false }
  return own[`${libao_id} ${day}`] as { choice: number[]; claimed: boolean }
}

/**
 * The comparison is strict, so callers turn ids and days into numbers first.
 */
const days_of = (match: Partial<Row<'NEWYEAR2024LIBAO'>>) =>
  rows('NEWYEAR2024LIBAO').filter((row) => Object.entries(match).every(([key, value]) => row[key] === value))

const pack_row = (id: number) => rows('ACTY146_LIBAO').find((row) => row.id === id)
const owns = (visit: Visit, id: number): number => {
  const row = pack_row(id)
  return row ? pack_state(visit, row).buy_num : 0
}
const gift_run = (visit: Visit, act: Cell): Held | undefined => run_of(visit, Number(act) * 100)

export const handlers: Handlers = {
  CS_ACTYXL_MAIN: ({ act_open_id }, visit) => main(visit, act_open_id),
  CS_ACTYDJ_MAIN: ({ act_open_id }, visit) => main(visit, act_open_id),
  CS_ACTYXL_LQ: (ask, visit) => claim_line(visit, ask),
  CS_ACTYDJ_LQ: (ask, visit) => claim_line(visit, ask),
  CS_ACTYXL_LB: ({ act_open_id }, visit) => packs(visit, act_open_id),
  CS_ACTYDJ_LB: ({ act_open_id }, visit) => packs(visit, act_open_id),
  // An id outside the series falls through to the ordinary event shop, here and in CS_ACTYXL_DH.
  CS_ACTYXL_SHOP: ({ act_open_id }, visit) =>
    series_run(visit, act_open_id) ? shop(visit, act_open_id) : event_shop(visit, act_open_id),
  CS_ACTYDJ_SHOP: ({ act_open_id }, visit) => shop(visit, act_open_id),
  CS_ACTYXL_DH: (ask, visit) => (series_run(visit, ask.act_open_id) ? exchange(visit, ask) : buy_in_event(visit, ask)),
  CS_ACTYDJ_DH: (ask, visit) => exchange(visit, ask),

  /** Both sides of the fund, as far as she has them. */
  CS_ACTYDJ_JJ({ act_open_id, val }, visit) {
    const run = series_run(visit, act_open_id)
    if (!run) return { state: series_claim.closed }
    const sides = [part.fund, part.paid_side]
    const { state, done } = claim_tasks(visit, run, sides, val)
    // After a refusal done is empty, so both sides are sent as empty lists.
    const values = (side: part) => done.filter(({ type }) => type === side).map(({ value }) => value)
    return { state, act_open_id: run.act_id, data: Object.fromEntries(sides.map((side) => [side, values(side)])) }
  },

  CS_XCLQ_MAIN({ act_id }, visit) {
    const run = gift_run(visit, act_id)
    if (!run) return { state: gift_days_look.closed }
    const days = days_of({ act_id: run.act_id })
    // A pack has a row for each of its days, and the table folds them into one count per pack.
    // Below, buy tells the same as 0 or 1.
    const counts = Object.fromEntries(days.map(({ libao_id }) => [libao_id, owns(visit, libao_id)]))
    return {
      state: gift_days_look.told_1,
      today: run.day,
      buy_all: counts,
      task_lq: claimed_gifts(run).claimed,
      buy: Object.fromEntries(Object.entries(counts).map(([id, count]) => [id, Number(count > 0)])),
      data: days.map((row) => {
        const { choice, claimed } = gift_day(run, row)
        const { libao_id: gift_id, day } = row
        return { gift_id, day, state: Number(claimed), gift_select: JSON.stringify(choice) }
      }),
    }
  },

  CS_XCLQ_SELECT({ gift_id, day, select_seat, award_seat }, visit) {
    const [row] = days_of({ libao_id: Number(gift_id), day: Number(day) })
    const run = row && gift_run(visit, row.act_id)
    const slot = Number(select_seat)
    const place = Number(award_seat)
    // Slots count from 0 and pools from 1, so slot 0 picks from pool 1. A place that the pool does
    // not hold is refused before a record is made.
    if (!row || !run || !choices({ api: row, pool: slot + 1 })[place]) return { state: gift_day_choice.closed }
    const record = gift_day(run, row)
    // An opened day keeps its choices. With three slots, 0 to 2 pass and 3 is refused, so the
    // array cannot grow.
    if (record.claimed || !(slot in record.choice)) return { state: gift_day_choice.closed }
    record.choice[slot] = place
    return { state: gift_day_choice.done, gift_id: row.libao_id, day: row.day, select_seat: slot, award_seat: place }
  },

  CS_XCLQ_LQ({ awa_id, act_id }, visit) {
    const row = rows('NEWYEAR2024LIBAO').find(({ id }) => id === Number(awa_id))
    const run = row && gift_run(visit, act_id)
    if (!row || !run || row.act_id !== run.act_id) return { state: gift_day_opening.bad }
    const record = gift_day(run, row)
    if (!owns(visit, row.libao_id)) return { state: gift_day_opening.no_pack }
    // On day 2 of the run the prizes of day 3 are early, while those of day 1 can still be had.
    if (row.day > run.day) return { state: gift_day_opening.early }
    if (record.claimed) return { state: gift_day_opening.twice }
    const prizes = record.choice.map((place, slot) => choices({ api: row, pool: slot + 1 })[place])
    // One slot without a prize holds back the whole day. The day is not yet marked as claimed, so
    // she can choose and ask again.
    if (prizes.includes(undefined)) return { state: gift_day_opening.unchosen }
    record.claimed = true
    give(visit, awards.costhb(prizes.flatMap((prize) => awards.get_award(prize ?? ''))))
    return { state: gift_day_opening.done, act_id: run.act_id, id: row.id, gift_id: row.libao_id, day: row.day }
  },

  /** The pack that costs zijin. */
  CS_XCLQ_ZJB_BUY({ gift_id }, visit) {
    const day = days_of({ libao_id: Number(gift_id) })[0]
    const row = pack_row(Number(gift_id))
    const price = rows('LIBAO').find(({ id }) => id === row?.id)
    if (!day || !row || price?.price_type !== 3) return { state: gift_days_purchase.bad }
    if (!gift_run(visit, day.act_id)?.running) return { state: gift_days_purchase.closed }
    if (owns(visit, row.id)) return { state: gift_days_purchase.twice }
    // Payment comes after the other checks and the count after the payment, so a refusal leaves
    // both her purse and the count as they were.
    if (!take(visit, [zijin(pack_price(price.price).paid)])) return { state: gift_days_purchase.too_poor }
    pack_state(visit, row).buy_num++
    return { state: gift_days_purchase.done, gift_id: row.id }
  },
}
