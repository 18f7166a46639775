/** The season of raids: bosses with several lives, and the gods of players against each other. */

import { battle_mode } from '#core/battle/battle_mode'
import { item } from '#core/growth/cost'
import type { SentGodRival } from '#core/names/messages/arena'
import type { Counts } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { arena_act } from '#pvp/state/arena_acts'
import { RAID_BONUS_STARS, RAID_GODS, RAID_HERO } from '#pvp/state/gods'
import { god_entry, raid_entry, raid_rivals, raid_task_claim, raid_visit } from '#pvp/state/outcomes'
import {
  count_key,
  GOD_RIVALS,
  god_duel,
  is_swept,
  NEW_GODS,
  RAID_GIFTS,
  raid_ask,
  raid_end,
  raid_fight,
  raid_gains,
  raid_task,
  raid_tasks,
} from '#pvp/state/raid_rules'
import { after_victories, fresh_raids, lives_at, raid_row } from '#pvp/state/raids'
import { read_lives } from '#pvp/state/waves'
import { act_run, fought_in, type Held, per_run, takes_results } from '../calendar'
import { claim } from '../claims'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { add_gifts } from '../gifts'
import { give, take } from '../give'
import { grants } from '../grants'
import { joined_today } from '../guilds'
import { player_of } from '../others'
import { god_infirmary, god_lives, gods_told, hurt_gods, talents_told } from '../pantheons'
import { profile } from '../profile'
import { rival_lists } from '../rival_lists'
import { stars_of } from '../rivals'
import { season_lists, season_scores, season_zone } from '../season_boards'
import { season_visits } from '../season_visits'
import { vip_limit } from '../vip'
import type { Player } from '../World'
import { fighter_of, free_points, type Infirmary, infirmaries, revived_today, unhurt } from '../wounded'

const ACT = arena_act.raids
const MODE = battle_mode.rebellious_raid
/** Tickets that each day brings, and what a duel of the gods brings that counts once. */
const TICKETS = 3
/**
 * Both this and `GOD_POINTS` are multiplied by the rival's `bx_level`: beating one of 3 brings 12
 * coins and 60 points.
 */
const GOD_COINS = 4
const GOD_POINTS = 20
/** What the stars of the raids' hero add to each duel that her gods win. */
const STAR_COINS = 4
const GODS = { hero: RAID_HERO, gods: RAID_GODS }

add_gifts(RAID_GIFTS)

/**
 * What lasts for the whole run. `felled` holds each stage once, however often its boss falls, and
 * decides both which stage is open next and which may be swept.
 */
export const kept = per_run('raids', () => ({
  raids: fresh_raids(MODE),
  felled: [] as number[],
  stage: 1,
  /** Won for her gods. */
  talents: 0,
  points: 0,
  succ: 0,
  fail: 0,
  wounds: unhurt(),
}))
/**
 * What begins anew with the day. `counts` feeds the tasks, `fought` is held against the daily
 * limit, and `supplied` keeps the tickets from being given twice.
 */
const today = daily('raids_day', () => ({
  fought: 0,
  counts: {} as Record<string, number>,
  claimed: [] as number[],
  supplied: false,
  /** What opponents' gods have left, in percent. */
  blood: {} as Record<number, number[]>,
}))
/**
 * A grant is made when a battle begins and used up by its result, so one beginning can't be
 * reported twice. Raids are keyed by stage, duels by the rival's id.
 */
const fights = grants('raids')
const duels = grants('god_duels')
export const {
  today: list_of_today,
  rivals,
  renew,
} = rival_lists({ name: 'god_rivals', rules: GOD_RIVALS, price: NEW_GODS })

const held = (visit: Visit): Held | undefined => act_run(visit, ACT)
const vip = ({ player }: Visit): number => profile(player).user_vip
const limit = ({ player }: Visit): number => vip_limit(player, 'counter_insurgency_limit')

/**
 * Undefined unless the run still takes results; the handlers of the gods' duels then answer that
 * they are closed or that the request is faulty.
 */
function infirmary(visit: Visit): Infirmary | undefined {
  const run = held(visit)
  if (!takes_results(visit, run)) return undefined
  const { wounds, talents: points } = kept(run)
  return god_infirmary(visit, { ...GODS, wounds, points })
}
infirmaries.set(ACT, infirmary)

/**
 * Stage 0 stands for tasks that don't ask which boss it was. A victory is therefore counted twice,
 * once in general and once for its stage.
 */
function count(visit: Visit, type: raid_task, stage = 0): void {
  const { counts } = today(visit)
  const key = count_key(type, stage)
  counts[key] = (counts[key] ?? 0) + 1
}

/** What an opponent's gods have left, in points. */
function blood_of(visit: Visit, other: Player): { to_god_blood: Counts; to_god_max_blood: Counts } {
  // Shares are stored in a list from 0 while gods are numbered from 1. A god without an entry is
  // unhurt: with 5000 at most, a share of 40 gives 2000 and a missing one gives 5000.
  const left = today(visit).blood[other.user_id]
  const full = god_lives(other, GODS)
  const shares = Object.entries(full).map(([id, max]) => [
    id,
    Math.round((max * (left?.[Number(id) - 1] ?? 100)) / 100),
  ])
  return { to_god_blood: Object.fromEntries(shares), to_god_max_blood: full }
}

/**
 * A rival whose player isn't found is dropped from the list rather than sent without lives.
 */
const god_rivals = (visit: Visit): SentGodRival[] =>
  rivals(visit).flatMap((rival) => {
    const other = player_of(visit.world, rival.to_id)
    return other ? { ...rival, ...blood_of(visit, other) } : []
  })

/** Her client knows by itself how far she has come among the nobles. */
const counts = (visit: Visit): Record<string, number> => ({ ...today(visit).counts, [raid_task.vip]: vip(visit) })

/**
 * The guild's points come from the season's list and are 0 if she has no guild there. Her own are
 * the season score, to which raids and duels both add.
 */
function points(visit: Visit, run: Held) {
  const guild = season_lists(visit, ACT).gh_rank?.find(({ is_own }) => is_own)
  return {
    union_point: guild?.point ?? 0,
    self_point: season_scores(run).user_rank,
    today_num: today(visit).fought,
  }
}

/** Whom she may fight, and for how long each of them still rests. */
function bosses(visit: Visit, run: Held) {
  // `cold_time` is stored as a moment but sent as the time that remains, never below 0. The stored
  // raids are copied for this and keep their moment.
  const { raids, felled, stage } = kept(run)
  return {
    stage,
    data: raids
      .filter((raid) => raid.stage <= open_to(felled))
      .map((raid) => ({ ...raid, cold_time: Math.max(0, raid.cold_time - visit.now) })),
    has_pass: felled.includes(stage) ? { [stage]: 1 } : {},
  }
}

/** The last boss that she may fight. */
const open_to = (felled: readonly number[]): number => 1 + Math.max(0, ...felled)

/** Why she may not fight that boss now. */
function why_not(visit: Visit, run: Held | undefined, stage: number): raid_fight | undefined {
  // The first check that fails gives the answer, and undefined means that she may fight. It is
  // asked when a battle begins and again when its result comes, so a change in between still
  // counts.
  if (!run?.running) return raid_fight.closed
  const { raids, felled } = kept(run)
  const raid = raids.find((each) => each.stage === stage)
  if (!raid) return raid_fight.faulty
  if (joined_today(visit)) return raid_fight.new_in_guild
  // With nothing felled only stage 1 is open; felling stage 3 opens stage 4.
  if (stage > open_to(felled)) return raid_fight.locked
  if (!lives_at(MODE, raid, visit.now)) return raid_fight.resting
  return today(visit).fought < limit(visit) ? undefined : raid_fight.spent
}

/** Books what she has done to a boss, of which `left` percent are left. */
function settle(visit: Visit, run: Held, stage: number, left: number) {
  const own = kept(run)
  // Score and coins follow the damage done, so a boss left with 30 percent pays for 70, even
  // though he stands.
  const { score, coins } = raid_gains(stage, 100 - left)
  // Only exactly 0 fells him. Otherwise his lives stay as they were, for the damage of a lost
  // battle isn't carried into the next.
  const fell = !left
  season_scores(run).user_rank += score
  count(visit, raid_task.battles)
  if (fell) {
    own.raids = after_victories(MODE, own.raids, stage, visit.now)
    if (!own.felled.includes(stage)) own.felled.push(stage)
    // Grows with every victory, repeated and swept ones too, unlike `felled`. `infirmary` passes
    // it on as the points for her gods' talents.
    own.talents++
    count(visit, raid_task.victories)
    count(visit, raid_task.victories_over, stage)
  }
  // Sweeps and battles that didn't fell the boss use up the daily limit as well.
  today(visit).fought++
  give(visit, item(OZ_ITEM.zuyub, coins), 'add')
  return {
    state: raid_fight.done,
    ...points(visit, run),
    is_kill: Number(fell),
    talent_skill: Number(fell),
    score,
    item_num: coins,
  }
}

export const handlers: Handlers = {
  CS_KFJJC4_MAIN(_, visit) {
    const run = held(visit)
    if (!run) return { state: raid_entry.closed }
    if (visit.now < run.start) return { state: raid_entry.early }
    if (!run.running) return { state: raid_entry.over }
    const day = today(visit)
    // Tickets come with the first opening of the day while the season runs; `supplied` then stops
    // later openings from adding more.
    if (!day.supplied) give(visit, item(OZ_ITEM.pzs, TICKETS), 'add')
    day.supplied = true
    // `been` is set by the first battle or duel that begins, not by this visit, so opening the
    // page repeatedly still counts as the first time.
    const is_first = Number(!season_visits(run).been)
    return {
      state: raid_entry.open,
      ...points(visit, run),
      is_first,
      serverList: season_zone(visit, run),
      task_info: Object.entries(day.counts).map(([key, num]) => {
        // A key without a second part is read as stage 0.
        const [type = 0, stage = 0] = key.split('_').map(Number)
        return { type, stage, num }
      }),
      task_award_data: day.claimed,
    }
  },

  CS_KFJJC4_FRESH({ stage, type }, visit) {
    const run = held(visit)
    const id = Number(stage)
    if (!run) return { state: raid_visit.closed }
    if (!run.running) return { state: raid_visit.over }
    // A stage that is locked or has no row leaves the earlier choice standing.
    if (id <= open_to(kept(run).felled) && raid_row(MODE, id)) kept(run).stage = id
    // The reply is `done` even when she may not fight. No grant is made then, and the reason comes
    // with the answer to `CS_KFJJC4_BATTLE`.
    if (Number(type) === raid_ask.fight && why_not(visit, run, id) === undefined) {
      season_visits(run).been = true
      fights.grant(visit.player, id, {})
    }
    return { state: raid_visit.done, type: Number(type), ...bosses(visit, run) }
  },

  CS_KFJJC4_BATTLE({ stage, type, left }, visit) {
    const swept = is_swept({ type })
    // Only a fought battle goes through `fought_in`; a sweep begins and ends at once and uses the
    // run as it stands.
    const run = swept ? held(visit) : fought_in(visit, held(visit))
    const id = Number(stage)
    const refusal = why_not(visit, run, id)
    if (refusal !== undefined || !run) return { state: refusal ?? raid_fight.closed }
    // Kept within 0 to 100: 130 becomes 100 and -5 becomes 0. What is no number passes through
    // both limits as NaN and is caught below.
    const rest = swept ? 0 : Math.min(100, Math.max(0, Number(left)))
    if (swept && !kept(run).felled.includes(id)) return { state: raid_fight.bad }
    // The order matters: NaN is refused before `settle` is asked, so it doesn't use up the grant.
    // A sweep needs none.
    if (Number.isNaN(rest) || (!swept && !fights.settle(visit.player, id))) return { state: raid_fight.faulty }
    // The ticket is taken last, so none of the refusals above costs one.
    if (!take(visit, item(OZ_ITEM.pzs))) return { state: raid_fight.no_ticket }
    return { ...settle(visit, run, id, rest), ...(swept && { type: raid_end.swept }) }
  },

  CS_KFJJC4_TASK({ task_id }, visit) {
    const run = held(visit)
    if (!run) return { state: raid_task_claim.bad }
    const { claimed } = today(visit)
    // `counts` adds her VIP level to the day's counts here, which `CS_KFJJC4_MAIN` leaves out of
    // what it sends.
    const { outcome, ids } = claim(visit, raid_tasks(counts(visit), claimed), claimed, task_id)
    return { state: raid_task_claim[outcome], lq_id: ids }
  },

  CS_HSQX_MAIN(_, visit) {
    const run = held(visit)
    const place = infirmary(visit)
    if (!run || !place) return { state: god_entry.closed }
    const { points: num, succ, fail, wounds } = kept(run)
    const list = list_of_today(visit)
    return {
      state: god_entry.open,
      data: {
        succ_fail: { succ, fail },
        num,
        refresh_num: list.renewals,
        revive: revived_today(visit, wounds),
        god_info: gods_told(place, RAID_GODS),
      },
      skill: talents_told(wounds.talents),
      skill_res: free_points(place),
      pvp_num: { num: list.fought },
      pvp_inf: god_rivals(visit),
    }
  },

  CS_HSQX_BATTLE({ to_id }, visit) {
    const run = held(visit)
    const place = infirmary(visit)
    if (!run?.running || !place) return { state: god_duel.closed }
    const rival = rivals(visit).find((each) => each.to_id === Number(to_id))
    if (!rival) return { state: god_duel.faulty }
    if (rival.state) return { state: god_duel.beaten }
    // One god with life left is enough to begin.
    if (!RAID_GODS.some((god) => fighter_of(place, god)?.hp)) return { state: god_duel.bad }
    const list = list_of_today(visit)
    if (list.fought >= GOD_RIVALS.battles) return { state: god_duel.spent }
    // Counted at the beginning, so a duel whose result never comes is spent all the same.
    list.fought++
    season_visits(run).been = true
    duels.grant(visit.player, rival.to_id, {})
    // Whoever counts more has learnt more.
    const talent = Math.ceil(rival.bx_level / 3)
    const skill = Object.fromEntries(RAID_GODS.map((god) => [god, { 1: talent, 2: talent }]))
    return { state: god_duel.done, to_id: rival.to_id, skill: talents_told(skill) }
  },

  CS_HSQX_FIGHT_JS({ to_id, sl, gods, blood }, visit) {
    const run = held(visit)
    const place = infirmary(visit)
    const rival = rivals(visit).find((each) => each.to_id === Number(to_id))
    // The grant is asked for last, so it isn't used up when the run, the infirmary or the rival is
    // missing.
    if (!run || !place || !rival || !duels.settle(visit.player, to_id)) return { state: god_duel.faulty }
    const own = kept(run)
    const won = sl === 'succ'
    hurt_gods(place, RAID_GODS, read_lives(gods))
    // Stored as percent for the rest of the day, for `blood_of` to turn into points. What can't be
    // read as a number counts as 0.
    today(visit).blood[rival.to_id] = read_lives(blood).map((left) => Math.min(100, Math.max(0, left || 0)))
    // Whatever isn't 'succ' is booked as a defeat.
    own[won ? 'succ' : 'fail']++
    count(visit, raid_task.duels)
    if (won) {
      count(visit, raid_task.duels_won)
      list_of_today(visit).beaten.push(rival.to_id)
      const points = GOD_POINTS * rival.bx_level
      // Kept apart from the season score below: these points come from duels alone, while
      // `user_rank` also grows with raids.
      own.points += points
      season_scores(run).user_rank += points
    }
    // Read after `hurt_gods`, so that the reply shows what the duel has left them.
    const lives = gods_told(place, RAID_GODS).map(({ god_id, hp }) => [god_id, hp])
    const other = player_of(visit.world, rival.to_id)
    // The extra coins are the same for all rivals: with enough stars, a victory over one of 3
    // brings 12 and 4 more.
    const starred = stars_of(visit.player, RAID_HERO) >= RAID_BONUS_STARS
    return {
      state: god_duel.done,
      sl: won ? 'succ' : 'fail',
      update: { succ_fail: { succ: own.succ, fail: own.fail }, num: own.points },
      blood: Object.fromEntries(lives),
      to_blood: other ? blood_of(visit, other).to_god_blood : {},
      pvp_data: { to_id: rival.to_id, bx_level: rival.bx_level },
      awards: won ? give(visit, item(OZ_ITEM.zuyub, GOD_COINS * rival.bx_level), 'add') : [],
      ...(won && starred && { extraAwards: give(visit, item(OZ_ITEM.zuyub, STAR_COINS), 'add') }),
    }
  },

  CS_HSQX_FRESH(_, visit) {
    const run = held(visit)
    if (!run?.running) return { state: raid_rivals.closed }
    const refused = renew(visit)
    // `renew` gives the name of its refusal, which picks the state to answer with; nothing means
    // that the list is new.
    if (refused) return { state: raid_rivals[refused] }
    const { fought, renewals } = list_of_today(visit)
    return { state: raid_rivals.done, pvp_inf: god_rivals(visit), pvp_num: fought, refresh_num: renewals }
  },
}

export const dots: Dots = {
  // The dot stays until her first battle or duel of the season has begun.
  risk_kfjjc4_first: (visit) => {
    const run = held(visit)
    return !!run?.running && !season_visits(run).been
  },
}
