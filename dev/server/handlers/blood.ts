/*
 * Serves the blood line activities: their main page, draws from two pools, points for children,
 * mixing, exchanges and the choice of a hero. Handlers look their activity up with blood_run;
 * those that draw, mix or choose also need it to be running, while the page and the exchange need
 * only find it. Progress is kept in lines(run), which the draws, the charges and the child points
 * all change and the main page reads back. Paid and earned draws both end in draw_prizes, but each
 * settles its price first. Loading the module also registers the token rations and a way to pay at
 * the wheel.
 */
import { SETTLING } from '#activity/state/wishes/pools'
import { item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import type { Requests } from '#core/names/messages'
import type { BloodDraw, BloodMain } from '#core/names/messages/festival'
import type { Award } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import type { Cell } from '#core/tables/rows/cells'
import type { Kin } from '#core/tools/lookup'
import { palace } from '#core/tools/palace'
import {
  blood_acts,
  favours,
  has_tasks,
  heroes_of,
  is_contained,
  next_hero,
  token_limits,
  tokens_of,
} from '#festival/state/blood/acts'
import { MATERIALS, MIXED } from '#festival/state/blood/mixing'
import { BLOOD_DRAWS, type BloodPrize, draw_terms, is_hero, open_prizes, prizes_of } from '#festival/state/blood/prizes'
import { blood_draw, blood_entry, charging, child_credit, mixing, suit_exchange } from '#festival/state/outcomes'
import { can_bring_points } from '#palace/state/childhood'
import { bring_drops } from '../blood_drops'
import {
  blood_run,
  child_points,
  come,
  feats_of,
  lines,
  POINTS_PER_CHILD,
  paid_in,
  phase_of,
  points_of,
} from '../blood_lines'
import { mail_places } from '../blood_ranks'
import { type Held, type Run, run_of } from '../calendar'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { told_tasks } from '../event_tasks'
import { bought_tiers, fund_claims } from '../funds'
import { give, owned, take } from '../give'
import { household } from '../household'
import { packs_of_act } from '../packs'
import { profile } from '../profile'
import { war_zone } from '../rivals'
import { rows } from '../rows'
import { hero_of } from './heroes'
import { SERVERS } from './login'
import { ration, tries_bought } from './tries'
import { cloth_of } from './wardrobe'
import { chosen_in, wheel_payers } from './wishes'

/**
 * Spread first in each entry below, so an entry can override it: 178 lasts 21 days instead of 7.
 */
const EVENT = { kind: acty_type.xianshi, days: 7, level: 10, settle: mail_places, settles_after: SETTLING }

export const runs: Run[] = [
  { ...EVENT, act_id: 71, name: '沙上留名', text: '风把名字吹走，她又写了一遍', banner: 5 },
  { ...EVENT, act_id: 72, name: '初见那日', text: '谁先记住谁，要看日子', banner: 8 },
  { ...EVENT, act_id: 78, name: '云脊寻踪', text: '四样旧物，拼得出一个人', banner: 6 },
  { ...EVENT, act_id: 82, name: '窑火不熄', text: '一层比一层烫，她在最上头', banner: 1 },
  { ...EVENT, act_id: 89, name: '潮来有信', text: '潮水守时，她比潮水还守时', banner: 7 },
  { ...EVENT, act_id: 91, name: '昼与夜', text: '一个只醒着，一个只在梦里', banner: 3 },
  { ...EVENT, act_id: 94, id: 9409, name: '月沼洗墨', text: '沼水洗过的字，会自己站好', banner: 9 },
  { ...EVENT, act_id: 99, name: '檐下长明', text: '灯笼挂满了，她才肯下山', banner: 2 },
  { ...EVENT, act_id: 390, name: '潮来又有信', text: '上回错过的人，潮水又送来了', banner: 7 },
  { ...EVENT, act_id: 178, days: 21, name: '双脉之约', text: '两条血脉，三场约会，谁先到', banner: 4 },
  { ...EVENT, act_id: 182, name: '雪霁初晴', text: '雪停了，她还没走', banner: 10 },
]

/** Of the first pools; it costs zijin. */
export const TOKEN = 90_000
/** Of the second pools; it costs gold. */
export const SECOND_TOKEN = 90_001
/** Money for a draw. */
const MONEY_PER_DRAW = 10

/**
 * An activity without a run becomes an empty list, which flatMap drops, so callers get only runs
 * that exist and are running.
 */
const running_acts = (visit: Visit): Held[] =>
  blood_acts()
    .flatMap((act) => blood_run(visit, act) ?? [])
    .filter(({ running }) => running)

/**
 * The callback lets favours ask whether she owns a given hero, without handing it the player.
 */
const is_favoured_by = ({ player }: Visit, { act_id }: Held, kin: Kin): boolean =>
  favours(act_id, palace.blood_line(kin).wenhua, (mid) => !!hero_of(player, { mid }))

/** Does an activity favour her blood line now? */
export const is_favoured = (visit: Visit, kin: Kin): boolean =>
  running_acts(visit).some((run) => is_favoured_by(visit, run, kin))

/**
 * Charges are derived from payments, and only the spent ones are stored. With 47 paid and 3 spent,
 * floor(47 / 10) - 3 leaves 1.
 */
const charges_of = (visit: Visit, run: Held): number =>
  Math.floor(paid_in(visit, run) / MONEY_PER_DRAW) - lines(run).charged

function main(visit: Visit, act: Cell): Partial<BloodMain> & { state: number } {
  const run = blood_run(visit, act)
  if (!run) return { state: blood_entry.closed }
  // These calls come before the state is read below. The destructuring copies plain values such as
  // hero and bought, so a change made after it would be absent from the answer.
  come(visit, run)
  mail_places(visit, run)
  const drop = bring_drops(visit, run)
  const { pools, hero, heroes, bought } = lines(run)
  const [first, second] = pools
  const feats = feats_of(visit, run)
  return {
    state: blood_entry.open,
    act_id: run.act_id,
    step: phase_of(run),
    pickNum: first?.misses ?? 0,
    pickNum2: second?.misses ?? 0,
    total_pick_num: first?.draws ?? 0,
    total_pick_num2: second?.draws ?? 0,
    point: points_of(visit, run),
    childAddNum: child_points(run),
    charing_num: [charges_of(visit, run), paid_in(visit, run) % MONEY_PER_DRAW],
    wish_pick_data: { award_select: chosen_in(run) },
    hero_id: hero,
    userHeroNum: heroes,
    boxes_id: [...feats.boxes_id],
    hhPoint: feats.hhPoint,
    drop,
    ...(is_contained(run.act_id) && { data: [...feats.sign_lq] }),
    task_award_data: has_tasks(run.act_id) ? told_tasks(visit, run).task_award_data : [...feats.sign_lq],
    gift_buy: packs_of_act(visit, run.act_id),
    day: feats.sign_day,
    payTotal: feats.sign_pay,
    buyNum: bought,
    dayNum: feats.dayNum,
    getDaily: [...feats.lxdl_lq],
    allLogId: [...feats.heroLq],
    chengjiu: [...feats.chengjiu_ylq],
    achievementGetLog: fund_claims(visit, 'BLOODFUND'),
    achievementPayLog: bought_tiers(visit, 'BLOODFUND').flatMap((row) =>
      'limit_libao_name' in row ? { act_id: row.act_id, limit_libao_name: row.limit_libao_name } : [],
    ),
    serverList: war_zone(visit.world).map(({ sid }) => ({ name: SERVERS.find(({ id }) => id === sid)?.name ?? '' })),
  }
}

/** Draws one after another, since a single prize, or a hero who comes, changes what the next draw can bring. */
function draw_prizes(visit: Visit, run: Held, pool: number, count: number): Award[] {
  // The caller must have settled the price already. Points and the draw count rise by the full
  // count up front, even if some draw then finds no open prize. This function leaves misses alone:
  // the same kept object goes into every draw, together with the terms that concern it.
  const own = lines(run)
  const kept = own.pools[pool] ?? { misses: 0, draws: 0 }
  const all = prizes_of(run.act_id, pool)
  const { every, integral } = draw_terms(run.act_id, pool)
  own.point += integral * count
  kept.draws += count
  return Array.from({ length: count }).flatMap(() => {
    // The open prizes are worked out anew for each draw, from the state that the previous draw has
    // just changed.
    const [prize] = draw<BloodPrize>(open_prizes(all, own), 1, { every, rare: is_hero, kept })
    if (!prize) return []
    // Recorded by row before the next draw, so that a batch of several draws can leave out a prize
    // it has just brought.
    if (prize.once) own.won.push(prize.row)
    if (is_hero(prize)) {
      own.heroes[prize.id] = (own.heroes[prize.id] ?? 0) + 1
      // Moves her chosen hero on, if next_hero says so, once this one has come; the next draw of
      // the same batch already sees the new choice.
      own.hero = next_hero(run.act_id, own.hero, prize.id)
    }
    return give(visit, [prize], 'add')
  })
}

/**
 * Refusals are ordered: a run that is not running, then an unknown pool or type, then too few
 * tokens. Taking the tokens is the last check, so a refused request costs nothing and a paid one
 * goes straight to the draws.
 */
function pick(
  visit: Visit,
  { act_id, pool_type, type }: Requests['CS_139_PICK'],
): Partial<BloodDraw> & { state: number } {
  const run = blood_run(visit, act_id)
  const pool = Number(pool_type)
  // A type that BLOOD_DRAWS does not list gives undefined, which is refused below as a bad
  // request.
  const count = BLOOD_DRAWS[Number(type)]
  const token = run && tokens_of(run.act_id)[pool]
  if (!run?.running) return { state: blood_draw.closed }
  if (!token || !count) return { state: blood_draw.bad }
  const { num, integral } = draw_terms(run.act_id, pool)
  if (!take(visit, item(token, num), count)) return { state: blood_draw.short }
  const awards = draw_prizes(visit, run, pool, count)
  // Read after the draws, so the page shows the counters as they now stand. The points told below
  // repeat the sum that draw_prizes added: an integral of 10 and a count of 5 make 50 in both
  // places.
  const { misses, draws } = lines(run).pools[pool] ?? { misses: 0, draws: 0 }
  return {
    state: blood_draw.done,
    type: Number(type),
    pool_type: pool,
    totalPoint: points_of(visit, run),
    point: integral * count,
    pickNum: misses,
    total_pick_num: draws,
    awards,
  }
}

/** The container has a wheel for them. */
wheel_payers.set(itemtype.BLOODCHARGE, (visit, run, { num }, count) => {
  // All or nothing: a price of 1 for 5 turns with 4 charges left changes nothing and returns
  // false. The wheel and the earned draws raise the same counter, so one payment cannot be spent
  // in both.
  if (charges_of(visit, run) < num * count) return false
  lines(run).charged += num * count
  return true
})

/**
 * The highest limit among all blood activities at her VIP level, running or not. If one allows 20
 * and another 50, she may buy 50.
 */
function limit_of({ player }: Visit, pool: number): number {
  const { user_vip } = profile(player)
  return Math.max(...blood_acts().map((act) => token_limits(act, user_vip)[pool] ?? 0))
}

// The index here is the place of the token's pool in token_limits: 0 for the first, 1 for the
// second.
ration(TOKEN, { limit: (visit) => limit_of(visit, 0) })
ration(SECOND_TOKEN, { limit: (visit) => limit_of(visit, 1) })

/**
 * The numbers of bought tokens are told even when there is no run, since they belong to the token
 * and not to an activity; only the state and the won prizes depend on the run.
 */
function tell_bought(visit: Visit, { act_id, type = 0 }: { act_id: Cell; type?: Cell }) {
  const run = blood_run(visit, act_id)
  return {
    state: run ? plain_outcome.done : plain_outcome.refused,
    type: Number(type),
    haveItemIncId: run ? lines(run).won : [],
    buyNum: tries_bought(visit, TOKEN),
    buyNum2: tries_bought(visit, SECOND_TOKEN),
  }
}

/**
 * Sends the type back as it came, and an empty list when there is no run.
 */
function tell_won(visit: Visit, { act_id, type }: { act_id: Cell; type: string }) {
  const run = blood_run(visit, act_id)
  return { act_id: Number(act_id), type, haveItemIncId: run ? lines(run).won : [] }
}

/**
 * Types under which the two counts of days are added to the task list.
 */
const LOGINS = 1
const PAY_DAYS = 2

export const handlers: Handlers = {
  /** What the tasks of a blood line count. */
  CS_SSZF_DATA({ act_id }, visit) {
    const run = run_of(visit, act_id)
    // run_of may find an activity of another kind, so blood_run has to confirm it; otherwise the
    // answer is empty, without even a state.
    if (!run || !blood_run(visit, run.act_id)) return {}
    const { wish_task_data, task_info } = told_tasks(visit, run)
    const days = [
      { type: LOGINS, num: wish_task_data.login_day },
      { type: PAY_DAYS, num: wish_task_data.pay_total_day },
    ]
    return { xxfc_task_data: [...task_info, ...days] }
  },

  CS_ACTY75_MAIN: ({ act_id }, visit) => main(visit, act_id),
  CS_139_MAIN: ({ act_id }, visit) => main(visit, act_id),
  CS_ACTY75_PICK: (ask, visit) => pick(visit, ask),
  CS_ACTY99_PICK: (ask, visit) => pick(visit, ask),
  CS_139_PICK: (ask, visit) => pick(visit, ask),
  CS_ACTY75_DROP: (ask, visit) => tell_bought(visit, ask),
  CS_ACTY99_DROP: (ask, visit) => tell_bought(visit, ask),
  CS_139_DROP: (ask, visit) => tell_bought(visit, ask),
  CS_ACTY75_CLOTH: (ask, visit) => tell_won(visit, ask),
  CS_139_CLOTH: (ask, visit) => tell_won(visit, ask),

  /** A draw that payments have earned. */
  CS_ACTY75_CHARGE({ act_id }, visit) {
    const run = blood_run(visit, act_id)
    if (!run?.running) return { state: charging.closed }
    if (charges_of(visit, run) < 1) return { state: charging.none_left }
    // Spent before the draw, so that the charges told below already leave this one out.
    lines(run).charged++
    // Taken before the draw, so the points told are the measured difference and follow whatever
    // draw_prizes adds.
    const before = lines(run).point
    const awards = draw_prizes(visit, run, 0, 1)
    return {
      state: charging.done,
      charing_res: charges_of(visit, run),
      add_integral: lines(run).point - before,
      awards,
    }
  },

  /** Each child brings points to an activity once. */
  CS_ACTY75_POINT({ zinv_id }, visit) {
    // Several children arrive in one string: "12|15" names two. The ids stay strings, because they
    // are compared with child.id.
    const ids = String(zinv_id).split('|')
    // Goes through her own children and not through the ids asked for, so a foreign id matches
    // nobody and a repeated one counts once.
    const named = household(visit.player).children.filter((child) => ids.includes(child.id) && can_bring_points(child))
    const gains = running_acts(visit).map((run) => {
      const { children } = lines(run)
      // Must be read before the children are pushed, or the difference taken below would be zero
      // for points that depend on them.
      const before = points_of(visit, run)
      const fresh = named
        .filter(({ id }) => !children.includes(id))
        .filter((child) => is_favoured_by(visit, run, child))
      // Marks them as used for this activity only, so the same child may still bring points to
      // another running one.
      children.push(...fresh.map(({ id }) => id))
      return { count: fresh.length, added: points_of(visit, run) - before }
    })
    const count = gains.reduce((sum, gain) => sum + gain.count, 0)
    // Counts pairs of child and activity: two new children in one activity and one of them in a
    // second make 3. The total told is 3 times POINTS_PER_CHILD, while actualAdd is measured and
    // may differ.
    if (!count) return { state: child_credit.nobody }
    const actualAdd = gains.reduce((sum, gain) => sum + gain.added, 0)
    return { state: child_credit.done, totalNum: POINTS_PER_CHILD * count, actualAdd }
  },

  CS_ACTY75_HC({ act_id }, visit) {
    if (!blood_run(visit, act_id)?.running) return { state: mixing.closed }
    // All materials go in one call, and nothing is given unless it succeeds. The amounts told
    // afterwards are what she has left.
    if (!take(visit, MATERIALS)) return { state: mixing.short }
    give(visit, MIXED)
    return { state: mixing.done, item_s: Object.fromEntries(MATERIALS.map((thing) => [thing.id, owned(visit, thing)])) }
  },

  /** What the draws have brought can be exchanged for as long as the activity is listed. */
  CS_ACTY75_ZBDH({ id, act_id }, visit) {
    const row = rows('BLOODZBFC').find((one) => one.id === Number(id))
    if (!row) return { state: suit_exchange.bad }
    if (!blood_run(visit, act_id)) return { state: suit_exchange.closed }
    // Checked before the cost is taken, so clothes she already has cost her nothing.
    if (cloth_of(visit.player, row.cloth_id)) return { state: suit_exchange.owned }
    if (!take(visit, row.cost)) return { state: suit_exchange.short }
    give(visit, [{ type: itemtype.CLOTH, id: row.cloth_id, num: 1 }], 'add')
    return { state: suit_exchange.done, id: row.id }
  },

  CS_ACTY82_SELECT({ act_id, hero_id }, visit) {
    const run = blood_run(visit, act_id)
    const hero = Number(hero_id)
    // Only a hero of this very activity can be chosen. The choice lasts until she chooses again or
    // a draw moves it on through next_hero.
    if (!run?.running || !heroes_of(run.act_id).includes(hero)) return { state: plain_outcome.refused }
    lines(run).hero = hero
    return { state: plain_outcome.done }
  },
}
