/** The house by the river: a boss who takes on everybody, and the queen of flowers. */

import { item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { awards } from '#core/tools/awards'
import { bid, champion_fight, favour_claim } from '#games/state/jfs/outcomes'
import {
  ball_award,
  boss_of,
  COURTING,
  closes_at,
  DAILY_KEYS,
  FANS,
  FAVOUR,
  FREE,
  fight_prize,
  gift_prices,
  helpers_of,
  JEWELS,
  KEY,
  OPENS,
  place_prizes,
  QUEEN,
  RANKED,
  SWEEPS,
  WEEK,
} from '#games/state/jfs/rules'
import { believed_damage } from '../blows'
import { act_run, type Held, per_run, type Run } from '../calendar'
import { daily, day_start, HOUR, week_start } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, owned, take } from '../give'
import { DAWN } from '../guilds'
import { mail_prize } from '../prizes'
import { ranking } from '../ranks'
import { repeat_best } from '../repeats'
import { rows } from '../rows'
import { vip_limit } from '../vip'
import { corner } from '../World'

export const runs: Run[] = [
  {
    act_id: COURTING,
    name: '教坊花会',
    text: '花魁只收礼，不收奏折',
    banner: 9,
    kind: acty_type.xianshi,
    days: 6,
    results: 2,
    settle: mail_places,
  },
]

const champion = corner('champion', () => ({ week: 0, best: 0 }))
const keys_today = daily('champion_keys', () => ({ given: false }))

const keys = (visit: Visit): number => owned(visit, { type: itemtype.ITEM, id: KEY })

/** The day's keys have come; the best blow counts for a week. */
function at_boss(visit: Visit) {
  const own = champion(visit.player)
  const week = week_start(visit)
  // The first visit in a new week drops last week's best blow, so it can be neither swept nor
  // ranked.
  if (own.week !== week) Object.assign(own, { week, best: 0 })
  const today = keys_today(visit)
  const most = vip_limit(visit.player, 'wulin_key_ceiling')
  // The gift never lifts her above her VIP ceiling: with a ceiling of 10 and 8 keys in hand, at
  // most 2 come. Holding more than the ceiling gives 0, not a loss.
  const more = Math.max(0, Math.min(DAILY_KEYS, most - keys(visit)))
  if (!today.given && more) give(visit, item(KEY, more), 'add')
  // The day is marked even when no key fitted, so spending keys later does not bring the gift
  // after all.
  today.given = true
  return own
}

const kept = per_run('courting', () => ({ favour: 0, claimed: [] as number[] }))
const gifts_today = daily('courting_gifts', () => ({ free: FREE }), DAWN)

const GIFTS: Readonly<Record<number, readonly string[]>> = {
  [FANS]: ['1#0#5000', '4#901#1', '4#1011#1', '4#902#1'],
  [JEWELS]: [`4#${41_000 + QUEEN}#2`, '4#904#2', '4#1041#1', `4#${41_000 + QUEEN}#1|1#0#60000`],
}

/**
 * The start of the run is part of the board's name, which keeps the standings of different runs
 * apart.
 */
const board = (visit: Visit, run: Held) =>
  ranking(visit, `courting ${run.start}`, kept(run).favour, { places: RANKED, best: 3000, during: run })

function mail_places(visit: Visit, run: Held): void {
  // Whoever earned no favour gets no mail, whatever rank the board would show.
  if (kept(run).favour) mail_prize(visit.player, run.name, board(visit, run).own.rank, place_prizes(QUEEN))
}

function courting(visit: Visit) {
  const run = act_run(visit, COURTING)
  if (!run) return {}
  return { id: COURTING, welfare: { mid: QUEEN }, record: kept(run).claimed, ...standing(visit, run) }
}

function standing(visit: Visit, run: Held) {
  const { rows: rank, own } = board(visit, run)
  const favor = { favor: kept(run).favour, rank: own.rank, free_num: gifts_today(visit).free }
  return { favor, rank }
}

export const handlers: Handlers = {
  CS_WLM_MAIN(_, visit) {
    const { best } = at_boss(visit)
    // The number of the week picks the boss, so he stays the same until the next week starts.
    const boss_id = boss_of(Math.floor(week_start(visit) / WEEK), rows('WL_BOSS').length)
    return { boss_id, buff_id: helpers_of(boss_id), top: best }
  },

  CS_WLM_FIGHT({ type, damage }, visit) {
    const own = at_boss(visit)
    // Type 2 means the first entry of SWEEPS and 3 the second; a type that finds no entry is a
    // real fight.
    const most = SWEEPS[Number(type) - 2]
    const again = !!most
    if (visit.now < day_start(visit) + OPENS * HOUR) return { state: champion_fight.closed }
    // A sweep repeats the week's best blow, whereas a real fight brings its own damage, which
    // believed_damage may reject with undefined.
    const dealt = again ? own.best : believed_damage(visit.player, lingyao_team.wlm, damage)
    if (dealt === undefined) return { state: champion_fight.bad }
    // A real blow is passed on one higher, so that even 0 damage counts as fought, while a sweep
    // without a best blow stays at 0. A sweep of 10 with 4 keys asks for 4. Prizes are still
    // reckoned from the blow itself.
    const repeated = repeat_best({
      damage: again ? dealt : dealt + 1,
      left: keys(visit),
      asked: Math.min(most ?? 1, Math.max(1, keys(visit))),
      pay: () => take(visit, item(KEY)),
      settle: () => fight_prize(dealt),
    })
    if (repeated.outcome === 'unfought') return { state: champion_fight.unfought }
    if (repeated.outcome === 'spent') return { state: champion_fight.no_key }
    if (repeated.outcome !== 'done') return { state: champion_fight.bad }
    own.best = Math.max(own.best, dealt)
    // The deed counts the fights that were carried out, so a sweep of 4 counts as 4.
    deed(visit, 'wlm', repeated.won.length)
    return {
      state: champion_fight.done,
      awards: give(visit, awards.costhb(repeated.won.flat()), 'add'),
    }
  },

  CS_WLM_RANK(_, visit) {
    const { best } = at_boss(visit)
    const { rows: list, own } = ranking(visit, `champion ${week_start(visit)}`, best, { places: 50, best: 2e7 })
    return { list, own }
  },

  CS_HUAKUI_DATA: (_, visit) => courting(visit),

  CS_HUAKUI_FRESH: (_, visit) => courting(visit),

  CS_HUAKUI_PICK({ type }, visit) {
    const run = act_run(visit, COURTING)
    const kind = Number(type)
    if (!run?.running || closes_at(run.end) <= visit.now || (kind !== FANS && kind !== JEWELS))
      return { state: bid.closed }
    const { currency, [kind]: price } = gift_prices()
    const today = gifts_today(visit)
    const free = kind === FANS && today.free > 0
    // Free gifts exist only for FANS and are used up before any money is taken.
    if (free) today.free--
    else if (!take(visit, [{ type: currency, id: 0, num: price }])) return { state: bid.too_poor }
    const own = kept(run)
    // Favour rises before the gift is chosen and the standing is read, so both go by the new
    // total.
    own.favour += FAVOUR[kind] ?? 0
    const gifts = GIFTS[kind] ?? []
    // The gift follows from favour and player, not from chance: favour 30 and user id 7 give 10,
    // and 10 % 4 picks index 2, the third gift.
    const gift = gifts[Math.floor(own.favour / 10 + visit.player.user_id) % gifts.length] ?? ''
    return {
      state: bid.done,
      ...standing(visit, run),
      awards: give(visit, gift, 'add'),
    }
  },

  CS_WXACTY_HKXL_LQ({ id }, visit) {
    const run = act_run(visit, COURTING)
    const row = rows('RANKPOINT').find((each) => each.id === Number(id))
    // A run need not be running here, so favour can still be claimed for as long as act_run finds
    // it.
    if (!run || !row) return { state: favour_claim.bad }
    const own = kept(run)
    if (own.claimed.includes(row.id)) return { state: favour_claim.twice }
    if (own.favour < row.need_point) return { state: favour_claim.early }
    own.claimed.push(row.id)
    give(visit, ball_award(row))
    return { state: favour_claim.done }
  },
}
