/*
 * Runs a building event in which payments and draws bring points. Payments also fill a box with
 * coins, which she empties and spends in a shop whose wares open at certain points. Her points and
 * those of the whole server open two ladders of awards, and her place on the board is paid by mail
 * when the run settles. Points are worked out anew from the payments and the count of draws.
 * points also notes the result in last_seen, from which score reads real players, so it has to run
 * before any sum or ranking.
 */
import {
  award_standing,
  BUILDING,
  type BuildRecordEntry,
  build_award,
  build_box,
  build_claim,
  build_draw,
  build_record,
  build_sale,
  COIN,
  DRAWS,
  draw_cost,
  is_great,
  PER_DRAW,
  PER_MONEY,
  PITY,
  pools_of,
  prizes_of,
  RECORDS,
} from '#activity/state/building/rules'
import { item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import type { Ranked } from '#core/names/messages/player'
import type { Builder } from '#core/names/messages/timed'
import { plain_outcome } from '#core/names/outcomes'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import type { Handlers, Visit } from '../define'
import { draw, type Misses, misses_of } from '../draws'
import { give, take } from '../give'
import { payments } from '../ledger'
import { everybody, is_resident } from '../others'
import { packs_of_act } from '../packs'
import { mail_prize } from '../prizes'
import { ranked, share } from '../ranks'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { sell } from '../wares'
import { exchanges, RUNS } from './event_exchanges'

/** Its rows in the tables. */
const EDITION = 5400

export const runs: Run[] = [
  {
    act_id: BUILDING,
    id: RUNS[EDITION],
    name: '筑星大典',
    text: '一砖一瓦往上叠，叠到伸手就能摘星',
    banner: 9,
    kind: acty_type.xianshi,
    days: 7,
    results: 2,
    level: 10,
    poster: true,
    settle: mail_place,
  },
]

/** Points that a keen resident brings in a day. */
const DAILY = 400

/**
 * What she did in this run. Payments aren't kept here: they are read from the ledger, and emptied
 * alone remembers how much of them has left the box.
 */
const kept = per_run('building', () => ({
  /** By pool: draws since the last hero. */
  missed: {} as Misses,
  drawn: 0,
  /** Coins that she has taken out of the box. */
  emptied: 0,
  bought: {} as Record<number, number>,
  log: [] as BuildRecordEntry[],
  /** Awards for her own points, and for the server's. */
  claimed: { [build_award.own]: [] as number[], [build_award.server]: [] as number[] },
}))

/** With how many points each member was here last. */
const last_seen = corner('building points', () => ({ points: 0 }))

/**
 * If RUNS has no entry for this edition, 0 is looked up instead.
 */
const run_now = (visit: Visit): Held | undefined => run_of(visit, RUNS[EDITION] ?? 0)

const paid_in = ({ player }: Visit, run: Held): number =>
  payments(player, run).reduce((sum, { num }) => sum + num * PER_MONEY, 0)

/**
 * The note in last_seen is part of the job: other players' boards and server sums see her points
 * as they were when this last ran for her.
 */
function points(visit: Visit, run: Held): number {
  const own = paid_in(visit, run) + kept(run).drawn * PER_DRAW
  last_seen(visit.player).points = own
  return own
}

/** What everybody has brought so far. */
function score({ now }: Visit, run: Held): (player: Player) => number {
  // After the end residents gain nothing more, so the board stands still while results are shown.
  const until = Math.min(now, run.end)
  // Residents have no payments or draws here. Their points come from their share since the start:
  // a share of 2.5 makes 1000.
  return (player) =>
    is_resident(player)
      ? Math.floor(share(player, `building ${run.id}`, run.start, until) * DAILY)
      : last_seen(player).points
}

function server_points(visit: Visit, run: Held): number {
  // Called for its note in last_seen, so that her own newest points are in the sum.
  points(visit, run)
  return everybody(visit.world, visit.player.sid)
    .map(score(visit, run))
    .reduce((sum, each) => sum + each, 0)
}

const tiers = () => rows('ACTBUILDRANK').filter(({ act_id }) => act_id === EDITION)

/** Who has too few points has no place. */
function board(visit: Visit, run: Held) {
  // Comes before the ranking, which reads her points from last_seen like everybody else's.
  const own = points(visit, run)
  const prizes = tiers()
  // The value of the first tier is the entry to the board. If it is 500, a player with 480 is
  // ranked with 0.
  const least = prizes[0]?.value ?? 0
  const score_of = score(visit, run)
  const { rows: places, own: hers } = ranked(visit, (player) => (score_of(player) < least ? 0 : score_of(player)), {
    places: Math.max(...prizes.map(({ bottom }) => bottom)),
  })
  // point is set after the spread, so she is told her real points even when the ranking counted
  // them as 0.
  return { places, self: { ...hers, point: own } }
}

/**
 * Renames point to build_value, the field that the answer uses.
 */
const builder = ({ point: build_value, ...entry }: Ranked): Builder => ({ ...entry, build_value })

/** What her place gets comes by mail. */
function mail_place(visit: Visit, run: Held): void {
  mail_prize(visit.player, run.name, board(visit, run).self.rank, tiers())
}

const counts = (used: Record<number, number>) =>
  Object.entries(used).map(([ex_id, num]) => ({ ex_id: Number(ex_id), num }))

export const handlers: Handlers = {
  CS_ZHENXING_DATA(_, visit) {
    const run = run_now(visit)
    if (!run) return { state: plain_outcome.refused }
    const { emptied, bought } = kept(run)
    // lq_num is what still lies in the box: all that her payments brought, less what she has taken
    // out.
    return {
      state: plain_outcome.done,
      act_id: EDITION,
      lq_num: paid_in(visit, run) - emptied,
      pick_hero: pools_of(EDITION).map((pool) => misses_of(kept(run).missed, pool).misses),
      exchange: counts(bought),
      exchange2: counts(exchanges(run)),
      gift_buy: packs_of_act(visit, BUILDING),
    }
  },

  CS_ZHENXING_RANK(_, visit) {
    const run = run_now(visit)
    if (!run) return {}
    const { places, self } = board(visit, run)
    return { self: builder(self), rank_arr: places.map(builder) }
  },

  CS_ZHENXING_JILU({ page }, visit) {
    const run = run_now(visit)
    if (!run) return {}
    // Payments become records on the fly and are mixed with the stored draws and emptyings, newest
    // first.
    const paid = payments(visit.player, run).map(({ time, num }) => ({
      type: build_record.paid,
      time,
      num: num * PER_MONEY,
    }))
    const log = [...paid, ...kept(run).log].sort((one, other) => other.time - one.time)
    // Pages count from 1, so page 3 skips two pages of records. A page of 0, below 0 or that is no
    // number shows the first.
    const first = (Math.max(1, Math.floor(Number(page)) || 1) - 1) * RECORDS
    return { total: log.length, log: log.slice(first, first + RECORDS) }
  },

  CS_ZHENXING_PICK({ type, pool_type }, visit) {
    const run = run_now(visit)
    // An unknown type gives a count of 0 and is refused below, before anything is paid.
    const count = DRAWS[Number(type)] ?? 0
    const pool = Number(pool_type)
    const prizes = run ? prizes_of(EDITION, pool) : []
    if (!run?.running || !count || !prizes.length) return { state: build_draw.over }
    if (!take(visit, [draw_cost], count)) return { state: build_draw.short }
    const own = misses_of(kept(run).missed, pool)
    // own is this pool's own record of misses. It goes into draw as `kept` and is read again for
    // the answer, so each pool counts towards its PITY apart from the others.
    const won = draw(prizes, count, { every: PITY, rare: is_great, kept: own })
    // Raises her points too, as they are worked out from drawn.
    kept(run).drawn += count
    kept(run).log.push({ type: build_record.drawn, time: visit.now, num: count * PER_DRAW })
    return {
      state: build_draw.done,
      type: Number(type),
      pool_type: pool,
      pick_hero: own.misses,
      awards: won.flatMap(({ awards }) => give(visit, awards, 'add')),
    }
  },

  CS_ZHENXING_DUIHUAN({ id, num }, visit) {
    const run = run_now(visit)
    if (!run?.running) return { state: build_sale.over }
    const row = rows('ACTBUILDSHOP').find((each) => each.id === Number(id) && each.act_id === EDITION)
    if (!row || row.open_time > visit.now) return { state: build_sale.bad }
    // Points only unlock a ware; the price is paid in coins, and points aren't spent.
    if (points(visit, run) < row.value) return { state: build_sale.locked }
    const ware = { id: row.id, award: row.award, cost: [item(COIN, row.cost)], limit: row.num }
    const { outcome } = sell(visit, ware, num, kept(run).bought)
    return { state: build_sale[outcome], id: row.id, num: Number(num) }
  },

  CS_ZHENXING_MONEY(_, visit) {
    const run = run_now(visit)
    if (!run?.running) return { state: build_box.over }
    const own = kept(run)
    // With 300 paid in and 120 emptied, 180 come out and emptied becomes 300. A second request
    // then finds 0, until she pays again.
    const num = paid_in(visit, run) - own.emptied
    if (num <= 0) return { state: build_box.empty }
    own.emptied += num
    own.log.push({ type: build_record.emptied, time: visit.now, num })
    give(visit, [{ type: itemtype.ITEM, id: COIN, num }])
    return { state: build_box.done }
  },

  CS_PAY_DATA(_, visit) {
    const run = run_now(visit)
    if (!run) return {}
    const { claimed } = kept(run)
    return {
      build_value_self: points(visit, run),
      server_build_value: server_points(visit, run),
      log: claimed[build_award.own],
      lq: claimed[build_award.server],
    }
  },

  /** Her points are good for as long as the run is listed. */
  CS_PAY_LQ({ type, id }, visit) {
    const run = run_now(visit)
    if (!run) return { state: build_claim.over }
    // Any type but the server's counts as her own. kind picks both the rows of the ladder and the
    // list of claimed awards, so the two ladders never mix.
    const kind = Number(type) === build_award.server ? build_award.server : build_award.own
    const claimed = kept(run).claimed[kind]
    const own = points(visit, run)
    const server = server_points(visit, run)
    const ladder = rows('ACTBUILD')
      .filter((row) => row.act_id === EDITION && row.type === kind)
      .map((row) => ({ ...award_standing(row, own, server, claimed), id: row.id, award: row.award }))
    const { outcome } = claim(visit, ladder, claimed, id)
    return { state: build_claim[outcome], type: kind, award_id: Number(id) }
  },
}
