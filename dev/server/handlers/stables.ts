/** Races: somebody of her palace rides for her against two others, and the time decides what that brings. */

import { zijin } from '#core/growth/cost'
import { acty_type, horse_mode } from '#core/names/activity'
import type { Num, Said } from '#core/names/messages/fields'
import type { RaceEnd, RaceLeader, RaceRank, RaceStart, Runner, Saddled } from '#core/names/messages/games'
import {
  quick_races,
  race_cheer,
  race_end,
  race_info,
  race_purchase,
  race_start,
  race_status,
  rider_choice,
  world_choice,
  world_end,
  world_info,
  world_like,
  world_purchase,
  world_start,
} from '#games/state/stables/outcomes'
import {
  CHEERS,
  COURSE,
  can_ride,
  extra_speeds,
  finish_time,
  GROOMS,
  HORSEMAN,
  LIKES,
  own_speeds,
  PLACES,
  prize_of,
  RACE_PRICE,
  sum_of,
  WORLD_PURCHASES,
  WORLD_RACE,
} from '#games/state/stables/rules'
import { address_of } from '#palace/state/address'
import type { Person } from '#palace/state/records'
import { act_run, DAY, type Held, per_run, type Run } from '../calendar'
import { daily, day_start } from '../daily'
import type { Handlers, Visit } from '../define'
import { head_of } from '../faces'
import { befriended } from '../friendships'
import { give, take } from '../give'
import { halls } from '../halls'
import { household } from '../household'
import { keepsakes } from '../keepsakes'
import { like, likes_given, likes_of } from '../likes'
import { player_of } from '../others'
import { mail_prize } from '../prizes'
import { profile } from '../profile'
import { ranking } from '../ranks'
import { draw_rivals, season_board, server_name, zone_names } from '../rivals'
import { rows } from '../rows'
import { find_tie } from '../ties'
import { corner, type Player } from '../World'
import { exchanges_told } from './exchange'
import { hero_of, heroes } from './heroes'
import { send_mail, tell_of_mail } from './mail'

const NAME = '万国马赛'
/** Days of the race between servers: three for everybody, then one for each of the last three steps. */
const FOR_ALL = 3
/**
 * The first step lasts three days and the others one each, so a run has 3 + 4 - 1 = 6 days.
 */
const STEPS = 4

export const runs: Run[] = [
  {
    act_id: WORLD_RACE,
    name: NAME,
    text: '各国的马都来了，草料涨了三文',
    banner: 14,
    kind: acty_type.xianshi,
    days: FOR_ALL + STEPS - 1,
    results: 2,
    settle: mail_places,
  },
]

/** What makes a rider faster, as the game's texts tell the players. */
const GAINS = { figure: 50, hero: 50, star: 10, awakened: 1, likes: 100 }

const WORLD_RACES = 5
/** So many seconds after its finish nobody waits for a race any more. */
const PATIENCE = 60

/** What the first places of the race between servers get. */
const PRIZES = [
  { bottom: 1, award: '2#0#800|4#974#1' },
  { bottom: 3, award: '2#0#500|4#974#1' },
  { bottom: 8, award: '2#0#300|4#965#3' },
  { bottom: 16, award: '2#0#200|4#965#1' },
  { bottom: 32, award: '2#0#100' },
]

/** Scores of the ranking are average speeds in hundredths. The best of the residents need about 97 seconds. */
const HUNDREDTHS = 100
const FASTEST = 33_000
const RANKED = 50
const HOME_BOARD = 'races'

interface Stable {
  /**
   * Type 0 stands for no rider chosen.
   */
  racer: { type: number; id: number }
  /**
   * Shortest finishing time so far, in seconds; 0 until a race has been finished.
   */
  best: number
  /**
   * Number of the last race begun. It only grows, so a late request for an older race can be told
   * apart.
   */
  last: number
  /** Begun and not ended. */
  race?: { seq: number; since: number; speed: number; cheers: number } | undefined
}

/**
 * A function and not a shared object, because stables are changed in place and one player's rider
 * would otherwise turn up at another's.
 */
const empty = (): Stable => ({ racer: { type: 0, id: 0 }, best: 0, last: 0 })
const races = () => ({ run: 0, bought: 0 })

/**
 * The home stable hangs on the player, while the one between servers is reached through the run
 * she holds. The counts of races run and bought are kept by day for both.
 */
const home_stable = corner('stables', empty)
const home_today = daily('races', races)
const world_stable = per_run('world_race', empty)
const world_today = daily('world_races', races)

/** One of the two races, as it stands for her. */
interface Race {
  /**
   * Tells the two races apart where they differ: in the table of prizes and in the ranking that
   * places are read from.
   */
  mode: horse_mode
  stable: Stable
  today: ReturnType<typeof races>
  /** So many a day are free, and so many more can be bought: a day, or in all. */
  free: number
  purchases: number
  likes: number
}

function limits({ player }: Visit) {
  // Both limits come from the row of her VIP level; without such a row she has no races at home
  // and can buy none.
  const { horse_race_num = 0, horse_race_buy = 0 } = rows('VIP').find(({ id }) => id === profile(player).user_vip) ?? {}
  return { free: horse_race_num, purchases: horse_race_buy }
}

const at_home = (visit: Visit): Race => ({
  mode: horse_mode.hjms,
  stable: home_stable(visit.player),
  today: home_today(visit),
  ...limits(visit),
  likes: 0,
})

/**
 * Names both the likes and the ranking of one run. The start is part of it, so the next run begins
 * with neither.
 */
const likes_key = (run: Held): string => `world race ${run.start}`
/**
 * Days 1 to 3 give step 1, day 4 gives 2, day 5 gives 3 and day 6 gives 4. The limits keep days
 * outside the race at the first or last step.
 */
const step_of = ({ day }: Held): number => Math.max(1, Math.min(STEPS, day - FOR_ALL + 1))

/**
 * Likes count from the second step on; during the first they are 0 even if some are stored.
 */
const abroad = (visit: Visit, run: Held): Race => ({
  mode: horse_mode.wgms,
  stable: world_stable(run),
  today: world_today(visit),
  free: WORLD_RACES,
  purchases: WORLD_PURCHASES,
  likes: step_of(run) > 1 ? likes_of(visit.world, likes_key(run), visit.player.user_id) : 0,
})

/**
 * Three free, two bought and four run leave one. The lower limit of 0 covers a day on which more
 * were run than are now allowed.
 */
const left = ({ free, today }: Race): number => Math.max(0, free + today.bought - today.run)

/**
 * Finds the rider anew from the stored type and id, so a person who has left the household yields
 * nothing. Both parts must match, as an id alone does not say which sort of person is meant.
 */
function rider_of({ player }: Visit, { racer }: Stable): Person | undefined {
  const { consorts, children } = household(player)
  return [...consorts, ...children].find((who) => {
    const { type, id } = address_of(who, 'shine')
    return type === racer.type && id === racer.id
  })
}

function extra_speeds_of({ player }: Visit, { likes }: Race): number[] {
  // Gathers the csjx entries of all her heroes in one list; their stars are added up below. A hero
  // without any adds none.
  const forms = heroes(player).flatMap(({ csjx }) => Object.values(csjx ?? {}))
  const backing = {
    grooms: GROOMS.filter((mid) => hero_of(player, { mid })).length,
    hero: !!hero_of(player, { mid: HORSEMAN }),
    keepsake: Number(keepsakes(player).find(({ hero_id }) => hero_id === HORSEMAN)?.star ?? 0),
    awakened: forms.reduce((sum, { star }) => sum + Number(star), 0),
    likes,
  }
  return extra_speeds(backing, GAINS)
}

const speed_of = (visit: Visit, race: Race, who: Person): number =>
  sum_of(own_speeds(who, GAINS)) + sum_of(extra_speeds_of(visit, race))

const saddled = ({ stable: { racer } }: Race): Saddled => ({
  racer_info: { racer_id: racer.id, racer_type: racer.type },
})

/**
 * Tries the choice on a copy of the stable. The real one changes only when the person exists and
 * can ride, so a refusal leaves the earlier rider in place.
 */
function choose(visit: Visit, race: Race, racer_id: Num, racer_type: Num): 'done' | 'unfit' | 'gone' {
  const racer = { type: Number(racer_type), id: Number(racer_id) }
  const who = rider_of(visit, { ...race.stable, racer })
  if (!who) return 'gone'
  if (!can_ride(who)) return 'unfit'
  race.stable.racer = racer
  return 'done'
}

/** What a finished race gets. Without a prize she was too slow. */
function finish(race: Race): { told: RaceEnd; prize: string } {
  const { stable } = race
  // The fallbacks are for the types: settle and end check that a race exists before they call
  // this, and the quick races set one.
  const { speed = 1, cheers = 0 } = stable.race ?? {}
  const running_time = finish_time(speed, cheers)
  // Cleared here, in the one place that both settle and end pass through, so a race brings its
  // prize only once.
  stable.race = undefined
  // A best of 0 means none yet and has to be replaced outright, since no time is smaller than it.
  if (!stable.best || running_time < stable.best) stable.best = running_time
  // Rounded to one decimal: 312.46 is told as 312.5.
  const average = Math.round((10 * COURSE) / running_time) / 10
  const prize = String(prize_of(race.mode, running_time)?.award ?? '')
  return { told: { best_time: stable.best, running_time, speed: average, award_info: [] }, prize }
}

/** A race that nobody has seen to its end brings its prize by mail. */
function settle(visit: Visit, race: Race): void {
  // Callers may call this at any time; without an open race nothing happens.
  if (!race.stable.race) return
  const {
    prize,
    told: { running_time },
  } = finish(race)
  // No letter goes out for a race that was too slow, though its time may already have become her
  // best.
  if (!prize) return
  send_mail(visit.player, {
    title: '赛马',
    text: `您离场后，选手以${running_time}秒跑完了全程，奖励请查收。`,
    award: prize,
  })
  tell_of_mail(visit)
}

/** Her horse came in long ago, and her page has not said so. */
function settle_old(visit: Visit, race: Race): void {
  const { since = 0, speed = 1 } = race.stable.race ?? {}
  // A race begun at 1000 that needs 120 seconds is settled once the clock is past 1180. Cheers are
  // left out of this reckoning. Without a race the test is true as well, and settle then returns
  // at once.
  if (visit.now > since + finish_time(speed) + PATIENCE) settle(visit, race)
}

/** The same speed each time that one meets her. */
const rival_speed = (player: Player): number => 190 + profile(player).user_lv + ((player.user_id * 13) % 40)

/** Their places in the ranking of that race; 0: none. */
function place_in(visit: Visit, race: Race): (player: Player) => number {
  // Fetches the ranking once and returns a lookup into it, so the three runners of a race share
  // one list.
  const run = race.mode === horse_mode.wgms ? world_run(visit) : undefined
  const { list } = run ? world_board(visit, run, RANKED) : board(visit, HOME_BOARD, race.stable.best, RANKED)
  return ({ user_id }) => list.find((entry) => entry.user_id === user_id)?.rank ?? 0
}

function as_runner(visit: Visit, other: Player, rank: number): Runner {
  const portraits = rows('LIHUI').filter(({ whq_id }) => whq_id === 5)
  // The user's number picks the portrait, so the same person always shows the same one while the
  // table stands. An empty table gives 0.
  const avatar = portraits[other.user_id % portraits.length]?.lihui_id ?? 0
  const speed = rival_speed(other)
  return {
    user_id: other.user_id,
    name: other.name,
    rank,
    is_friend: Number(befriended(find_tie(visit.world, visit.player, other))),
    speed,
    finish_time: finish_time(speed),
    racer: { avatar },
  }
}

function begin(visit: Visit, race: Race): RaceStart | 'no_rider' | 'none_left' | 'gone' {
  const { stable } = race
  // An older race still open is paid out first; the new one is stored in the same field and would
  // wipe it together with its prize.
  settle(visit, race)
  if (!stable.racer.type) return 'no_rider'
  const who = rider_of(visit, stable)
  if (!who) {
    // The rider is gone from the household, so the choice is dropped and the next try answers
    // no_rider until she picks again.
    stable.racer = { type: 0, id: 0 }
    return 'gone'
  }
  if (!left(race)) return 'none_left'
  // Counted at the start and not at the end, so leaving a race halfway still uses it up.
  race.today.run++
  stable.last++
  // The speed is fixed here. Whatever she gains while the race runs counts from the next one on.
  stable.race = { seq: stable.last, since: visit.now, speed: speed_of(visit, race, who), cheers: 0 }
  // The last argument grows by one with each race of this stable, so it differs from one race to
  // the next.
  const rivals = draw_rivals(visit, 2, visit.player.user_id + stable.last)
  const others = rivals.flatMap((id) => player_of(visit.world, id) ?? [])
  const rank = place_in(visit, race)
  const { avatar, shine_avatar } = who
  // Only a rider who has a mid is told with mid and huapi; for others the two fields are left out.
  const own = { avatar, shine_avatar, ...('mid' in who && { mid: who.mid, huapi: who.huapi }) }
  return {
    race_seq: stable.last,
    runner: [
      ...others.map((other) => as_runner(visit, other, rank(other))),
      { user_id: visit.player.user_id, name: visit.player.name, rank: rank(visit.player), is_friend: 0, racer: own },
    ],
  }
}

/** Her horse has reached the next mark by now, give or take what the countdown and the line take. */
function cheer(visit: Visit, { stable: { race } }: Race, seq: Num): { state: Said<typeof race_cheer> } {
  // The number of cheers given so far points to the next mark. Without a race, or with all marks
  // used, the index runs past the end and mark is undefined, which closes the cheering.
  const mark = CHEERS[race?.cheers ?? CHEERS.length]
  // For a mark of 24000 and a speed of 200 that is 24000 / 240 = 100, less 1: the cheer counts
  // from 99 seconds after the start. The factor lets the horse be up to a fifth faster than its
  // stored speed.
  const reached = race && mark && visit.now - race.since >= Math.floor(mark / (race.speed * 1.2)) - 1
  if (!reached || race.seq !== Number(seq)) return { state: race_cheer.closed }
  // Moves on to the next mark, so one mark cannot be cheered twice, and the count goes into the
  // finishing time.
  race.cheers++
  return { state: race_cheer.done }
}

function end(visit: Visit, race: Race, seq: Num): { won: boolean; running_info: RaceEnd } | undefined {
  // The number must be that of the open race. A repeated request finds it cleared and gets no
  // second prize.
  if (!race.stable.race || race.stable.race.seq !== Number(seq)) return undefined
  const { prize, told } = finish(race)
  return { won: !!prize, running_info: { ...told, award_info: prize ? give(visit, prize, 'add') : [] } }
}

function buy(visit: Visit, race: Race, num: Num): 'done' | 'no_more' | 'too_poor' {
  const count = Number(num)
  // Only whole numbers from 1 up pass; a negative one would turn the price around. With three of
  // five bought, two more are allowed and three are refused as a whole.
  if (!Number.isSafeInteger(count) || count < 1 || race.today.bought + count > race.purchases) return 'no_more'
  if (!take(visit, [zijin(RACE_PRICE * count)])) return 'too_poor'
  race.today.bought += count
  return 'done'
}

/**
 * The same two numbers as in world_counts below, under the names that the answers of the home race
 * use.
 */
const counts = (race: Race) => ({ remain_num: left(race), day_buy: race.today.bought })
const world_counts = (race: Race) => ({ num: left(race), buy_num: race.today.bought })

/**
 * Turns a time into a speed, so that a shorter time gives a higher score to rank by. No time yet
 * gives 0 and avoids dividing by it.
 */
const score_of = (time: number): number => (time ? Math.round((HUNDREDTHS * COURSE) / time) : 0)
/**
 * The way back from score_of, to a tenth of a second. As the score was rounded too, it can differ
 * slightly from the time that was run.
 */
const time_of = (score: number): number => (score ? Math.round((10 * HUNDREDTHS * COURSE) / score) / 10 : 0)

/**
 * Serves both races: key names the ranking, and best is her own time, entered as a score. Every
 * entry is told with its time worked back and with the likes stored under the same key.
 */
function board(visit: Visit, key: string, best: number, places: number) {
  const ranked = ranking(visit, key, score_of(best), { places, across: true, best: FASTEST })
  const as_rank = (entry: (typeof ranked)['own']): RaceRank => ({
    ...entry,
    finish_time: time_of(entry.point),
    like_num: likes_of(visit.world, key, entry.user_id),
  })
  return { list: ranked.rows.map(as_rank), own: as_rank(ranked.own) }
}

/** Names the ranking of the race before, and the likes in its hall of fame. */
const LAST_RACE = 'world race before'
const FAMOUS = 10

halls.set(WORLD_RACE, (visit) => ({
  key: LAST_RACE,
  // A function, so the list is put together when the hall is opened and not when this module
  // loads.
  leaders: () => season_board(visit, { key: LAST_RACE, points: 0, best: FASTEST, places: FAMOUS }).list,
}))

const world_run = (visit: Visit): Held | undefined => act_run(visit, WORLD_RACE)
const world_board = (visit: Visit, run: Held, places: number) =>
  board(visit, likes_key(run), world_stable(run).best, places)

/** As the podium of the race between servers shows them. */
function as_leader({ finish_time: time, like_num = 0, ...entry }: RaceRank): RaceLeader {
  const { user_id, name, level, vip, noble_id, grade_id, rank, sid } = entry
  const looks = { ...head_of(entry), noble_id, grade_id }
  return { user_id, name, ...looks, sid_name: server_name(sid), level, vip, rank, finish_time: time, like_num }
}

/**
 * Has to stay a function declaration: runs names it while the module loads, before this point is
 * reached.
 */
function mail_places(visit: Visit, run: Held): void {
  // An unfinished race is settled first, because its time may be her best and so change the place
  // read next. Who never finished one gets no letter about places.
  settle(visit, abroad(visit, run))
  if (world_stable(run).best) mail_prize(visit.player, run.name, world_board(visit, run, RANKED).own.rank, PRIZES)
}

/** From the second step on only those ride who stood in the ranking the day before. */
function may_ride(visit: Visit, run: Held): boolean {
  const step = step_of(run)
  const { rank } = world_board(visit, run, RANKED).own
  // Rank 0 means no place and is shut out from the second step on. With 32 places open, rank 32
  // rides and 33 does not; a step without an entry lets nobody ride.
  return step === 1 || (rank > 0 && rank <= (PLACES[step] ?? 0))
}

/** The race between servers, if she can ride in it now; otherwise why not. */
function world_race(visit: Visit): Race | 'closed' | 'not_now' | 'no_hero' {
  // Refusals come back as strings that are also names of answers, so callers ask for the type
  // first. A closed race is told before a missing hero, and that before a missing place.
  const run = world_run(visit)
  if (!run?.running) return 'closed'
  if (!hero_of(visit.player, { mid: HORSEMAN })) return 'no_hero'
  return may_ride(visit, run) ? abroad(visit, run) : 'not_now'
}

export const handlers: Handlers = {
  CS_RACING_MAIN(_, visit) {
    const race = at_home(visit)
    // Only a race long past its finish is settled here, so opening the page again during a race
    // does not end it.
    settle_old(visit, race)
    return { state: race_info.done, is_race_open: 1, best_time: race.stable.best, ...saddled(race) }
  },

  CS_RACING_CISHU: (_, visit) => counts(at_home(visit)),

  CS_RACING_SELECT({ racer_id, racer_type }, visit) {
    const race = at_home(visit)
    // The choice is made before saddled reads the stable, so the answer shows the new rider, or
    // the old one after a refusal.
    return { state: rider_choice[choose(visit, race, racer_id, racer_type)], ...saddled(race) }
  },

  CS_RACING_BEGIN(_, visit) {
    const race = at_home(visit)
    const begun = begin(visit, race)
    if (typeof begun === 'string') return { state: race_start[begun] }
    return { state: race_start.done, start_info: { ...begun, remain_num: left(race) } }
  },

  CS_RACING_JIASU: ({ race_seq }, visit) => cheer(visit, at_home(visit), race_seq),

  CS_RACING_END({ race_seq }, visit) {
    const ended = end(visit, at_home(visit), race_seq)
    if (!ended) return { state: race_end.unknown }
    return { state: ended.won ? race_end.done : race_end.lost, running_info: ended.running_info }
  },

  CS_RACING_YJIAN(_, visit) {
    const race = at_home(visit)
    // The open race is settled first, since the quick one below is stored in its place.
    settle(visit, race)
    const who = rider_of(visit, race.stable)
    const race_num = left(race)
    if (!who) return { state: quick_races.no_rider }
    if (!race_num) return { state: quick_races.none_left }
    // One race is worked out and stands for all that are left, as each would have the same speed
    // and no cheers. Its number 0 is never given by begin, which starts from 1.
    race.stable.race = { seq: 0, since: visit.now, speed: speed_of(visit, race, who), cheers: 0 }
    const {
      prize,
      told: { running_time, speed },
    } = finish(race)
    // Uses up every race that was left, with or without a prize.
    race.today.run += race_num
    const award_info = prize ? give(visit, prize, 'add') : []
    // Starts at 1 because the first prize was given in the line above: four races make that one
    // and three more. The answer shows the award of a single race beside race_num.
    for (let further = 1; prize && further < race_num; further++) give(visit, prize, 'add')
    return { state: quick_races.done, running_info: { race_num, running_time, speed, award_info } }
  },

  CS_RACING_GM_CISHU({ num }, visit) {
    const race = at_home(visit)
    // Evaluated from left to right, so the counts already include what was just bought.
    return { state: race_purchase[buy(visit, race, num)], ...counts(race) }
  },

  CS_RACING_PHBANG: (_, visit) => board(visit, HOME_BOARD, home_stable(visit.player).best, RANKED),

  CS_RACING_WGMS_MAIN(_, visit) {
    const run = world_run(visit)
    if (!run || visit.now < run.start) return { state: world_info.unopened }
    const race = abroad(visit, run)
    // After the race has closed, open races are left to mail_places.
    if (run.running) settle_old(visit, race)
    // Once it is over the step is told as 5, one past the last.
    const step = run.running ? step_of(run) : STEPS + 1
    // The first step shows the full 50 rows and later ones only the places that still ride. Step 5
    // has no need of its own entry, as it can fall back on that of step 4.
    const places = step > 1 ? (PLACES[step] ?? PLACES[STEPS] ?? 0) : RANKED
    const best_finish_time = race.stable.best
    // Step 1 ends three days after the start of the opening day, and each later one at the end of
    // the current day. A best time of 0 spreads to nothing, so person_data is absent until she has
    // finished a race.
    return {
      state: world_info.open,
      activityStatus: run.running ? race_status.running : race_status.over,
      step,
      step_end_time: step === 1 ? day_start({ now: run.start }) + FOR_ALL * DAY : day_start(visit) + DAY,
      is_can: Number(run.running && may_ride(visit, run)),
      ...(best_finish_time && { person_data: { best_finish_time } }),
      num_data: world_counts(race),
      war_list: zone_names(visit.world).map(({ sid_name }) => sid_name),
      rank_data: world_board(visit, run, places).list.map(as_leader),
      likeNum: { [step]: likes_given(visit, likes_key(run)) },
      self_like_num: race.likes,
      ex_data: exchanges_told(run),
      ...saddled(race),
    }
  },

  CS_RACING_WGMS_SELECT({ racer_id, racer_type }, visit) {
    const race = world_race(visit)
    if (typeof race === 'string') return { state: world_choice.closed }
    return { state: world_choice[choose(visit, race, racer_id, racer_type)], ...saddled(race) }
  },

  CS_RACING_WGMS_BEGIN(_, visit) {
    const race = world_race(visit)
    // Whatever the reason was, it picks its own answer here, while choosing a rider and buying
    // races tell closed for all of them.
    if (typeof race === 'string') return { state: world_start[race] }
    const begun = begin(visit, race)
    return typeof begun === 'string'
      ? { state: world_start[begun] }
      : { state: world_start.done, ...begun, num: left(race) }
  },

  CS_RACING_WGMS_JIASU({ race_seq }, visit) {
    const run = world_run(visit)
    // Asks only for the run and not whether she may still ride, so a race begun earlier can be
    // cheered even if she has lost her place since.
    return run ? cheer(visit, abroad(visit, run), race_seq) : { state: race_cheer.closed }
  },

  CS_RACING_WGMS_END({ race_seq }, visit) {
    const run = world_run(visit)
    // As with the cheers, the open race is all that counts here.
    const ended = run && end(visit, abroad(visit, run), race_seq)
    if (!ended) return { state: world_end.unknown }
    return { state: ended.won ? world_end.done : world_end.lost, running_info: ended.running_info }
  },

  CS_RACING_WGMS_GM_CISHU({ num }, visit) {
    const race = world_race(visit)
    if (typeof race === 'string') return { state: world_purchase.closed }
    return { state: world_purchase[buy(visit, race, num)], num_inf: world_counts(race) }
  },

  CS_RACING_WGMS_PHBANG(_, visit) {
    const run = world_run(visit)
    // With no run at hand the ranking of the race before is shown, and she enters it with no time
    // of her own.
    return run ? world_board(visit, run, RANKED) : board(visit, LAST_RACE, 0, RANKED)
  },

  CS_RACING_WGMS_DZ({ to_id }, visit) {
    const run = world_run(visit)
    // Likes are given only while the race is on and from the second step, the same time from which
    // abroad counts them toward the speed.
    const target = run?.running && step_of(run) > 1 && player_of(visit.world, to_id)
    const liked = target && like(visit, likes_key(run), target.user_id, LIKES)
    return { state: liked ? world_like.done : world_like.refused }
  },
}
