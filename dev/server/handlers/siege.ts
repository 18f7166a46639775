/** The siege: towers that a hero holds against bosses who come back stronger, with up to two friends beside her. */

import { item } from '#core/growth/cost'
import { SIEGES } from '#core/names/activity'
import type { SentTower, SiegeRecord } from '#core/names/messages/festival'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { refill_price } from '#core/prices'
import { awards } from '#core/tools/awards'
import { event_help, siege_fight, siege_like, siege_remedy } from '#festival/state/outcomes'
import {
  ALLIES,
  COMPANION,
  DEFENDER,
  defender_life,
  HELP_ENERGY,
  HELPS,
  highest_siege_talent,
  SIEGE_RUNS,
  SIEGE_SUPPORT,
  siege_aid,
  siege_task,
} from '#festival/state/siege/rules'
import {
  after_stage,
  first_step,
  type GodStage,
  is_cleared,
  is_recovering,
  stage_prizes,
  stage_row,
  stages_of,
} from '#pvp/state/god_stages'
import { star_bonus } from '#pvp/state/season_rules'
import { read_lives } from '#pvp/state/waves'
import { act_run, type Held, once_begun, per_run, type Run, takes_results } from '../calendar'
import type { Handlers, Visit } from '../define'
import { energy_of } from '../energies'
import { event_friends, friends_today, helps, note_help } from '../event_helps'
import { own_counters, told_tasks } from '../event_tasks'
import { power } from '../faces'
import { give, spent, take } from '../give'
import { is_resident, player_of } from '../others'
import { talents_told } from '../pantheons'
import { stars_of, zone_names } from '../rivals'
import { arena_lists, like_in_season, mail_season_prize, season_lists, season_scores } from '../season_boards'
import {
  bring_back,
  fighter_of,
  free_points,
  heal,
  type Infirmary,
  infirmaries,
  revived_today,
  unhurt,
} from '../wounded'
import { bag } from './bag'
import { hero_of } from './heroes'
import { ration, tries_bought } from './tries'

/** Who can hold the towers of each edition. The client's texts name them, too. */
export const SIEGE_HEROES: Readonly<Record<number, number>> = { 511: 136, 518: 138 }

/**
 * Status sent when the run has stopped but can still be looked at.
 */
const RESULTS = 5

/** What helping a friend brings. */
const HELP_COINS = 5

/** So often a day she may fill the gauge of energy. */
const REFILLS = 5
ration(OZ_ITEM.gcl, { limit: () => REFILLS, price: refill_price, gauge: true })

export const runs: Run[] = SIEGES.map((act_id, place) => ({
  act_id,
  name: '守阁之战',
  level: 50,
  days: 7,
  results: 2,
  // The first edition is open to everybody, the others to whoever asks for them.
  ...(!place && { usual: 'open' }),
  settle: mail_season_prize,
}))

/**
 * What is kept for one run. CS_JG_FIGHT adds to it, while the task counters, the infirmary and the
 * answers read from it.
 */
export const kept = per_run('siege', () => ({
  stages: {} as Record<number, GodStage>,
  wounds: unhurt(),
  /** Talent points that she has won, bosses whom she has felled, and the highest level on which that was. */
  talents: 0,
  felled: 0,
  level: 0,
}))

/**
 * Stages not met yet get their first step and the others stay as they are. The stored object
 * itself is returned.
 */
function stages_in(run: Held): Record<number, GodStage> {
  const { stages } = kept(run)
  for (const { stage } of stages_of(run.act_id)) stages[stage] ??= first_step(run.act_id, stage)
  return stages
}

const hero_in = ({ act_id }: Held): number => SIEGE_HEROES[act_id] ?? 0

/**
 * Ids of other events are turned away before any lookup. A run that is over can still come back,
 * so callers check for themselves whether it is running or takes results.
 */
function held(visit: Visit, act: Num): Held | undefined {
  return SIEGES.includes(Number(act)) ? once_begun(visit, act_run(visit, act)) : undefined
}

/**
 * Gathers what the shared rules of wounds need for this siege, anew at each call. The wounds are
 * the stored object, so changes to them last, while points is the number at that moment.
 */
function infirmary(visit: Visit, act: Num): Infirmary | undefined {
  const run = held(visit, act)
  if (!takes_results(visit, run)) return undefined
  const { wounds, talents } = kept(run)
  const mid = hero_in(run)
  const owned = is_resident(visit.player) || !!hero_of(visit.player, { mid })
  const life = owned ? defender_life(run.act_id, power(visit.player), stars_of(visit.player, mid)) : undefined
  // Defender and companion share one full life. It is undefined when she lacks the hero, and
  // CS_JG_FIGHT then answers no_hero if no fighter is found.
  const max = (id: number) => (id === DEFENDER || id === COMPANION ? life : undefined)
  return { wounds, max, points: talents, highest: highest_siege_talent }
}

// Registers the infirmary and the task counters of each edition as the module loads. The guild
// counters read the season lists, the other two what CS_JG_FIGHT has kept.
for (const act of SIEGES) {
  infirmaries.set(act, (visit) => infirmary(visit, act))
  const guilds = (visit: Visit) => season_lists(visit, act).gh_rank ?? []
  own_counters.set(act, {
    [siege_task.everybody]: (visit) => guilds(visit).reduce((sum, { point }) => sum + Number(point), 0),
    [siege_task.bosses]: (_, run) => kept(run).felled,
    [siege_task.level]: (_, run) => kept(run).level,
    [siege_task.guild]: (visit) => Number(guilds(visit).find(({ is_own }) => is_own)?.point ?? 0),
  })
}

function record_of(visit: Visit, run: Held): SiegeRecord {
  // Where there is no infirmary, life is told as 0 and the rest of the record still stands.
  const place = infirmary(visit, run.act_id)
  return {
    zhanli: power(visit.player),
    hp: (place && fighter_of(place, DEFENDER)?.hp) ?? 0,
    revive_num: revived_today(visit, kept(run).wounds),
    assist_num: friends_today(visit, run).helped.length,
    get_add_num: helps(run).received,
  }
}

/**
 * Places count from 1, so lives of 500 and 0 are sent as 500 under 1 and 0 under 2. Until
 * revive_time is reached each life is sent as 0, whatever the stage holds.
 */
function sent_tower(stage_id: number, { step_id, blood, revive_time }: GodStage, now: number): SentTower {
  const revive_flag = Number(revive_time > now)
  return {
    stage_id,
    step_id,
    blood: Object.fromEntries(blood.map((life, place) => [place + 1, revive_flag ? 0 : life])),
    revive_flag,
    revive_time,
  }
}

/** A friend's help brings her energy. */
function receive_help(visit: Visit, run: Held): void {
  // Whoever the visit belongs to gains, be it her or the friend. No upper bound is applied to the
  // energy here.
  helps(run).received++
  const { num } = energy_of(visit, OZ_ITEM.gcl)
  bag(visit.player)[OZ_ITEM.gcl] = num + HELP_ENERGY
}

/**
 * Trying to revive a defender who still lives has no answer of its own and is told as bad.
 */
const REFUSALS = {
  bad: siege_remedy.bad,
  no_need: siege_remedy.no_need,
  alive: siege_remedy.bad,
  too_poor: siege_remedy.too_poor,
  too_often: siege_remedy.too_often,
} as const

export const handlers: Handlers = {
  CS_JG_MAIN({ act_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return {}
    const place = infirmary(visit, run.act_id)
    const { task_info, task_award_data } = told_tasks(visit, run)
    // The level counter is left out of the notes, though own_counters keeps it too.
    const noted: readonly number[] = [siege_task.everybody, siege_task.bosses, siege_task.guild]
    return {
      act_id: run.act_id,
      activityStatus: run.running ? SIEGE_RUNS : RESULTS,
      skill: talents_told(kept(run).wounds.talents),
      skill_res: place ? free_points(place) : 0,
      energy: energy_of(visit, OZ_ITEM.gcl).num,
      buy_num: tries_bought(visit, OZ_ITEM.gcl),
      war_list: zone_names(visit.world).map(({ sid_name }) => sid_name),
      likeNum: arena_lists(visit, run.act_id).likeNum,
      personData: record_of(visit, run),
      userStageData: Object.fromEntries(
        Object.entries(stages_in(run)).map(([id, stage]) => [id, sent_tower(Number(id), stage, visit.now)]),
      ),
      task_note_data: task_info.filter(({ type }) => noted.includes(type)),
      task_award_data,
    }
  },

  // The request brings the outcome of the battle: blood holds the lives left in the tower, own the
  // percentage left to her defender. Checks go from the event to the stage, the defender, the
  // friends and last the cost; wounds, points and prizes are written only once that is paid.
  CS_JG_FIGHT({ act_id, stage_id, blood, own, allies }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: siege_fight.closed }
    if (!takes_results(visit, run)) return { state: siege_fight.over }
    const id = Number(stage_id)
    const row = stage_row(run.act_id, id)
    const standing = kept(run)
    const stage = stages_in(run)[id]
    const place = infirmary(visit, run.act_id)
    const fighter = place && fighter_of(place, DEFENDER)
    if (!row || !stage || !blood) return { state: siege_fight.bad }
    if (!place || !fighter) return { state: siege_fight.no_hero }
    if (!fighter.hp) return { state: siege_fight.fallen }
    if (is_cleared(stage)) return { state: siege_fight.cleared }
    if (is_recovering(stage, visit.now)) return { state: siege_fight.resting }
    const { beside } = friends_today(visit, run)
    const friends = event_friends(visit, run, hero_in(run))
    // An empty string splits into one empty piece, which would become friend 0. The filter drops
    // it, so fighting alone gives an empty list.
    const chosen = String(allies || '')
      .split('|')
      .filter(Boolean)
      .map(Number)
    const free = new Set(friends.filter(({ state }) => !state).map(({ user_id }) => Number(user_id)))
    if (chosen.length > ALLIES || !chosen.every((ally) => free.has(ally))) return { state: siege_fight.no_ally }
    energy_of(visit, OZ_ITEM.gcl)
    if (!take(visit, row.cost)) return { state: siege_fight.short }
    // Friends are noted only after the cost is paid, so a refused fight leaves them free for
    // another.
    beside.push(...chosen)
    const after = after_stage(run.act_id, id, stage, read_lives(blood), visit.now)
    // Prizes go by the step that was fought, not by the one the tower has moved on to.
    const prizes = stage_prizes(row, stage.step_id)
    // The battle pays each time, the boss only when beaten, and the guard prize once for each of
    // the fallen. A beaten boss and two fallen make four prizes, over which both points and things
    // are summed.
    const won = [prizes.battle, ...(after.beaten ? [prizes.boss] : []), ...Array(after.fallen).fill(prizes.guard)]
    const point = won.reduce((sum, { points }) => sum + points, 0)
    const bonus = star_bonus(SIEGE_SUPPORT, stars_of(visit.player, hero_in(run)))?.num ?? 0
    // A beaten boss brings one talent point and the bonus of the hero's stars, so a bonus of 2
    // makes 3. Without a win there is none.
    const talents = after.beaten ? 1 + bonus : 0
    // Kept between 0 and 100: a report of 130 becomes 100, and a missing or unreadable one becomes
    // 0.
    const share = Math.min(100, Math.max(0, Number(own) || 0))
    // A fight cannot heal her. With a full life of 1000 and 300 left, a report of 40 would give
    // 400 and is cut to 300, while 20 leaves her 200.
    place.wounds.hp[DEFENDER] = Math.min(fighter.hp, Math.round((fighter.max * share) / 100))
    standing.stages[id] = after.stage
    // The infirmary in place took its points before this, so the answer adds the new talents to
    // its free points. With a newly built one they would count twice.
    standing.talents += talents
    standing.felled += Number(after.beaten)
    standing.level = Math.max(standing.level, stage.step_id)
    season_scores(run).user_rank += point
    const things = awards.costhb(won.flatMap(({ award }) => award))
    // Built after the wounds are stored, since record_of reads her life from there.
    return {
      state: siege_fight.done,
      stage_id: id,
      update: sent_tower(id, after.stage, visit.now),
      personData: record_of(visit, run),
      costNum: awards.get_award(row.cost)[0]?.num ?? 0,
      talentNum: talents,
      userTalentData: { num: free_points(place) + talents },
      point,
      awards: give(visit, things, 'add'),
    }
  },

  CS_JG_FRIEND_SELECT({ act_id, friend_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: event_help.closed }
    if (!run.running) return { state: event_help.over }
    const hero = hero_in(run)
    const friend = event_friends(visit, run, hero).find(({ user_id }) => Number(user_id) === Number(friend_id))
    const other = player_of(visit.world, friend_id)
    if (!friend || !other) return { state: event_help.bad }
    if (!hero_of(visit.player, { mid: hero })) return { state: event_help.no_hero }
    // Comes before the daily limit, so a friend already helped is answered as twice even when the
    // helps are used up.
    if (friend.today_assist) return { state: event_help.twice }
    if (friends_today(visit, run).helped.length >= HELPS) return { state: event_help.used_up }
    note_help(visit, run, other)
    // The same visit with the friend as its player, so that the run, the count and the energy
    // below are the friend's.
    const theirs: Visit = { ...visit, player: other }
    // A friend who is no resident gains only while their own run is on. Her help is counted and
    // paid with coins either way.
    const their_run = is_resident(other) ? undefined : held(theirs, act_id)
    // A resident returns the favour at once.
    if (is_resident(other)) receive_help(visit, run)
    else if (their_run?.running) receive_help(theirs, their_run)
    give(visit, item(OZ_ITEM.siege_coin, HELP_COINS))
    return {
      state: event_help.done,
      friend_id: other.user_id,
      personData: { assist_num: friends_today(visit, run).helped.length },
    }
  },

  CS_JG_RECOVER({ act_id, type }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: siege_remedy.closed }
    const place = infirmary(visit, run.act_id)
    if (!place) return { state: siege_remedy.over }
    const kind = Number(type)
    // Any type other than heal is taken as bringing back.
    const result = (kind === siege_aid.heal ? heal : bring_back)(visit, run.act_id, place, DEFENDER)
    if (result.outcome !== 'done') return { state: REFUSALS[result.outcome] }
    // Read after the remedy, so the answer carries the new life and number of revivals.
    const { hp, revive_num } = record_of(visit, run)
    return { state: siege_remedy.done, type: kind, need: spent(result.cost), revive_num, update: { hp } }
  },

  CS_JG_RANK: ({ act_id }, visit) => ({ info: arena_lists(visit, act_id) }),

  // The id is set last, so it stands over one that like_in_season may have answered with.
  CS_JG_ZAN: (ask, visit) => ({ ...like_in_season(visit, ask, siege_like), id: Number(ask.id) }),
}
