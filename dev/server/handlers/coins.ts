/*
 * Runs a market that recurs as an event: wares cost coins, and those who spend the most in each
 * period of a run get prizes. An exchange adds its price to a log kept per run, and that log feeds
 * both the history and the ranking. Ranks are counted from the log on demand, not stored. Prizes
 * for finished periods are mailed when the market is opened or when the calendar settles the run.
 */
import {
  type CoinRecord,
  coin_exchange,
  FIRST_PACK,
  LAST_PACK,
  LATE,
  PERIOD,
  period_of,
  RECORDS,
} from '#activity/state/coins/rules'
import { item } from '#core/growth/cost'
import { acty_type, COINS } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import { type Held, per_run, type Run, run_of } from '../calendar'
import type { Handlers, Visit } from '../define'
import { owned } from '../give'
import { event_offers } from '../offers'
import { mail_prize } from '../prizes'
import { ranking } from '../ranks'
import { rows } from '../rows'
import { sell } from '../wares'

export const runs: Run[] = [
  {
    act_id: COINS,
    name: '流萤市集',
    text: '萤火虫替您看摊，英雄也在货架上',
    banner: 11,
    kind: acty_type.tuijian,
    days: 9,
    results: 2,
    level: 10,
    settle: mail_places,
    settles_after: LATE,
  },
]

// Both ends are included, so the last pack is tied to the event too.
for (let pack = FIRST_PACK; pack <= LAST_PACK; pack++) event_offers.set(pack, COINS)

/** The most that a resident spends in a period. */
const BEST = 2400

/**
 * State of one run, so a new run begins with nothing exchanged, logged or mailed. The map
 * exchanged goes from ware id to the number bought, and log grows at its end, oldest first.
 */
const kept = per_run('coins', () => ({
  exchanged: {} as Record<number, number>,
  log: [] as CoinRecord[],
  /** The last period whose prize she has had. */
  mailed: 0,
}))

const run_now = (visit: Visit): Held | undefined => run_of(visit, COINS * 100)

/**
 * Each tier covers a span of ranks down to its bottom, for this run's act_id.
 */
const tiers = (run: Held) => rows('MHL_RANK').filter(({ act_id }) => act_id === run.id)

/** Who has spent the most in that period. */
function board(visit: Visit, run: Held, period: number) {
  // Periods are found from the time since the start of the run. Purchases of 100 and 250 in period
  // 2 give 350 there and 0 in the others.
  const own = kept(run)
    .log.filter(({ time }) => period_of(time - run.start).number === period)
    .reduce((sum, { num }) => sum + num, 0)
  // The lowest bottom among the tiers is the number of places: tiers ending at 1, 3 and 10 make
  // ten. The table must hold a tier for the run, as Math.max of nothing is -Infinity.
  const places = Math.max(...tiers(run).map(({ bottom }) => bottom))
  // Periods count from 1, so period 3 begins two PERIODs after the start and ends at three.
  const during = { start: run.start + (period - 1) * PERIOD, end: run.start + period * PERIOD }
  return ranking(visit, `coins ${run.id} ${run.start} ${period}`, own, { places, best: BEST, during })
}

/** What her places get comes by mail, once each period is counted. */
function mail_places(visit: Visit, run: Held): void {
  const own = kept(run)
  const now = period_of(visit.now - run.start).number
  // The current period is left out, as its ranks can still change. With mailed at 0 and period 3
  // running, periods 1 and 2 are mailed; another visit in period 3 then finds nothing to do.
  for (let period = own.mailed + 1; period < now; period++) {
    // Marked before mailing and one period at a time, so a repeated call can't mail the same
    // period twice.
    own.mailed = period
    mail_prize(visit.player, run.name, board(visit, run, period).own.rank, tiers(run))
  }
}

export const handlers: Handlers = {
  CS_MHL_MAIN(_, visit) {
    const run = run_now(visit)
    if (!run) return { state: plain_outcome.refused }
    // Opening the market catches up on prizes that are due, so she needn't wait for the run to
    // settle.
    mail_places(visit, run)
    const log = Object.entries(kept(run).exchanged).map(([id, num]) => ({ id: Number(id), num }))
    return { state: plain_outcome.done, act_id: run.id, can_buy: Number(run.running), log }
  },

  CS_MHL_DH({ id, num }, visit) {
    const run = run_now(visit)
    // A run can still be found when it no longer sells, for its results. Buying needs it to be
    // running, looking doesn't.
    if (!run?.running) return { state: coin_exchange.over }
    const row = rows('MHL_SHOP').find((each) => each.id === Number(id) && each.act_id === run.id)
    if (!row) return { state: coin_exchange.bad }
    // This is a threshold on the coins she holds, apart from the price: a ware with value 500 and
    // cost 80 stays locked at 499 coins.
    if (owned(visit, { type: itemtype.ITEM, id: OZ_ITEM.fc }) < row.value) return { state: coin_exchange.locked }
    const { exchanged, log } = kept(run)
    const ware = { id: row.id, award: row.award, cost: [item(OZ_ITEM.fc, row.cost)], limit: row.num }
    // The map exchanged is handed over for the count against the ware's limit, so it must be the
    // stored object and not a copy.
    const { outcome } = sell(visit, ware, num, exchanged)
    // Only a finished sale is logged, with the full price: three wares at 80 add one entry of 240.
    // Logging refusals would raise her rank for nothing.
    if (outcome === 'done') log.push({ time: visit.now, num: row.cost * Number(num) })
    // The outcome of sell is used as a key, so coin_exchange needs an entry for each outcome that
    // sell can give.
    return { state: coin_exchange[outcome], id: row.id, num: Number(num) }
  },

  CS_MHL_FC_LOG({ page }, visit) {
    const run = run_now(visit)
    if (!run) return {}
    // toReversed makes a copy with the newest first; the stored log keeps its order.
    const log = kept(run).log.toReversed()
    // Pages count from 1, and a page that is missing, no number or below 1 becomes the first. Page
    // 3 starts at 2 * RECORDS.
    const first = (Math.max(1, Math.floor(Number(page)) || 1) - 1) * RECORDS
    return { page: Number(page), total: log.length, log: log.slice(first, first + RECORDS) }
  },

  CS_MHL_RANK(_, visit) {
    const run = run_now(visit)
    if (!run) return {}
    // Time after the end counts as the end, so the board stands still while results are shown. The
    // name rows here hides the imported table reader within this handler.
    const { rows, own } = board(visit, run, period_of(Math.min(visit.now, run.end) - run.start).number)
    // Behind the first places stands only she herself.
    return { rankList: own.rank > rows.length ? [...rows, own] : rows }
  },
}
