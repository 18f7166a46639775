/*
 * Runs the season in which players fight for seats in palaces and gain points by battles and by
 * the seats they hold. held finds the run, and season_of the chairs, points and logs that the
 * players share; battles of the day and rests are kept for each player alone. On her main request
 * catch_up may first let a resident attack her seat, then standing tells all and pays coins for
 * points. A battle takes two requests: CS_KFJJC_FIGHT checks refusal and opens a grant, and
 * CS_KFJJC_FIGHT_JS settles it, adds points and may hand over the seat.
 */
import { gold, item } from '#core/growth/cost'
import { lingyao_team } from '#core/names/hero'
import type { Replies } from '#core/names/messages'
import type { PalaceNews, PalaceSeat } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { error_code } from '#core/names/outcomes'
import { arena_act } from '#pvp/state/arena_acts'
import { REST_PRICE } from '#pvp/state/ladder_rules'
import {
  kept_fight,
  login_prize,
  palace_entry,
  palace_rest_end,
  palace_result,
  palace_sweep,
  seat_view,
} from '#pvp/state/outcomes'
import {
  BATTLE_COINS,
  BATTLES_PER_ITEM,
  DAILY_BATTLES,
  HEROES_PALACES,
  MORNING,
  PALACE_GIFTS,
  PALACE_HERO,
  palace_fight,
  palace_phase,
  palaces,
  phase_at,
  REST,
  results_at,
  seat_type,
  TOKEN,
} from '#pvp/state/palace_rules'
import { streak_days } from '#pvp/state/streak_rules'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { daily, day_of, day_start, HOUR } from '../daily'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { combat, power } from '../faces'
import { add_gifts } from '../gifts'
import { give, take } from '../give'
import { grants } from '../grants'
import { guild_of, members } from '../guilds'
import { looks } from '../looks'
import { guild_name, is_resident, manner, player_of, residents } from '../others'
import { guard_of } from '../palace_guards'
import { contender, count_points, holder, season_of, seat_of, take_seat } from '../palaces'
import { profile } from '../profile'
import { awakenings, keep_fight, server_name, stored_fight, told_fights, zone_ids } from '../rivals'
import { mail_season_prize, season_scores, season_zone } from '../season_boards'
import { login_days, season_visits } from '../season_visits'
import { vip_limit } from '../vip'
import type { Player } from '../World'
import { exchanges_told } from './exchange'
import { hero_of } from './heroes'
import { backing, support_num } from './supports'

export const SEASON = arena_act.palaces
add_gifts(PALACE_GIFTS)
const DEFENCE = lingyao_team.kfjjc

/** The kind of arena, as stored battles name it. */
const PALACE_FIGHT = 3

/** Points of a win and of a defeat. */
const WIN = 200
/**
 * A sparring match of CS_KFJJC_FIGHT_YJ brings as much.
 */
const LOSS = 60
/** For each battle, for one about a seat, and once a day for so many points that the seat has yielded. */
const PRIZE = item(OZ_ITEM.wsb, BATTLE_COINS)
/**
 * Given after a battle for a seat whether it is won or lost.
 */
const SEAT_PRIZE = [PRIZE, item(TOKEN, 4)]
const POINTS_PER_COIN = 25

/**
 * A run may be found while no battles are allowed, so the requests that fight must look at
 * run.running as well.
 */
export const held = (visit: Visit): Held | undefined => run_of(visit, SEASON * 100)

/**
 * fought counts battles begun or sparred, added those gained by items, and ended the rests cut
 * short, free or paid.
 */
const today = daily('palaces_day', () => ({ fought: 0, added: 0, ended: 0 }))
const own = per_run('palaces', () => ({
  /** She rests until then. */
  until: 0,
  /** The points for which she has been paid, and the day on which that was. */
  paid: 0,
  paid_on: 0,
}))
/**
 * Battles that were begun, by the key of their seat, until the result comes.
 */
const battles = grants('palaces')

export const runs: Run[] = [
  {
    act_id: SEASON,
    name: '跨服竞技',
    days: 7,
    results: 2,
    usual: 'open',
    level: 35,
    settle: mail_season_prize,
  },
]

/**
 * True in the first MORNING hours of the day, when she may neither fight for a seat nor spar.
 */
const in_truce = ({ now }: Visit): boolean => now - day_start({ now }) < MORNING * HOUR

/** Once a day a resident without a seat so good attacks hers. */
function catch_up(visit: Visit, run: Held): void {
  const { world, player, now } = visit
  const season = season_of(visit, run)
  const kept = contender(season, player)
  const seat = seat_of(world, season, player)
  // Positions count from 1, the array from 0. Without a seat the time becomes Infinity, and the
  // next line returns.
  const until = season.chairs[seat[0]]?.[seat[1] - 1]?.until ?? Infinity
  if (until > now || kept.attacked === day_of(visit) || !run.running) return
  // Marked before an attacker is looked for, so a day on which nobody fits is used up too.
  kept.attacked = day_of(visit)
  const level = profile(player).user_lv
  // The first who fits attacks: at most five levels away, of another guild and without any seat.
  // At level 40 that means residents from level 35 to 45.
  const attacker = residents(world).find(
    (other) =>
      manner(other) === 'willing' &&
      Math.abs(profile(other).user_lv - level) < 6 &&
      profile(other).union_id !== profile(player).union_id &&
      !seat_of(world, season, other)[0],
  )
  if (!attacker) return
  // Power alone decides, without a battle played out. Her side counts with the defence team, and a
  // draw leaves her the seat.
  const won = power(player, DEFENCE) >= power(attacker)
  keep_fight(kept.log, { other: attacker.user_id, defended: true, won, time: now, detail: '' })
  if (!won) take_seat(world, season, attacker, seat, now)
}

/** What each answer about the season tells. */
export function news(visit: Visit, run: Held): PalaceNews {
  const { world, player, now } = visit
  const season = season_of(visit, run)
  const [current_palace, , has_occupation] = seat_of(world, season, player)
  const phase = phase_at(run.end, now)
  // A palace for which holder finds nobody gets no entry at all, rather than an empty one.
  const whole = palaces().flatMap(({ id }) => {
    const by = holder(world, season, id)
    return by ? [[id, { gh_id: profile(by).union_id, gh_name: guild_name(by) }] as const] : []
  })
  return {
    is_open: Number(phase === palace_phase.open),
    is_clean: Number(phase === palace_phase.settling),
    is_show: Number(phase === palace_phase.over),
    palace_info: Object.fromEntries(whole),
    current_palace,
    has_occupation,
  }
}

/** Her points by now; the rankings go by them. */
function points_of(visit: Visit, run: Held): number {
  const { points } = count_points(visit.world, season_of(visit, run), visit.player, visit.now)
  // Telling the points also writes the score for the ranking, so a request that changes points
  // should end with points_of. Fractions are cut off here but stay in the stored points.
  season_scores(run).user_rank = Math.floor(points)
  return Math.floor(points)
}

const battles_left = (visit: Visit): number => DAILY_BATTLES + today(visit).added - today(visit).fought

/**
 * Rests that she may end without paying each day; beyond them CS_KFJJC_CLEAR_CD takes a price.
 */
const free_rests = ({ player }: Visit): number => vip_limit(player, 'gonghui_jjc_refresh')

/** All that she sees when she comes. */
function standing(visit: Visit, run: Held): Replies['SC_KFJJC_MAIN']['info'] {
  const { world, player, now } = visit
  const season = season_of(visit, run)
  const guild = guild_of(visit)
  const [, current_position] = seat_of(world, season, player)
  // The fields are evaluated from top to bottom, and that matters: points_of brings her points up
  // to now before pay reads them for the awards.
  return {
    ...news(visit, run),
    current_position,
    inspire_num: guild ? support_num(guild, visit) : 0,
    battle_num: battles_left(visit),
    cold_num: Math.max(0, free_rests(visit) - today(visit).ended),
    left_code_time: Math.max(0, own(run).until - now),
    left_time: Math.max(0, results_at(run.end) - now),
    valkyrie_coin: points_of(visit, run),
    is_first: Number(!contender(season, player).greeted),
    server_list: season_zone(visit, run).map(({ sid, ...places }) => ({ sid_name: server_name(sid), ...places })),
    list: zone_ids(world),
    limit_palace: [...HEROES_PALACES],
    gh_awake_data: awakenings(visit, PALACE_HERO),
    awards: pay(visit, run),
    ex_data: exchanges_told(run),
  }
}

/** What her seat has yielded up to the last midnight is paid when she comes. */
function pay(visit: Visit, run: Held) {
  const kept = own(run)
  const { points } = contender(season_of(visit, run), visit.player)
  // With 1060 points and 1000 already paid this gives floor(60 / 25) = 2 coins. Paid then rises to
  // 1050, and the last 10 points count next time.
  const coins = Math.floor((points - kept.paid) / POINTS_PER_COIN)
  // The day is marked only when coins are paid, so a visit too early for a whole coin does not
  // spoil a later one on the same day.
  if (kept.paid_on === day_of(visit) || coins < 1) return []
  kept.paid_on = day_of(visit)
  kept.paid += coins * POINTS_PER_COIN
  return give(visit, item(OZ_ITEM.wsb, coins), 'add')
}

/**
 * The seat that a request names, along with the sitter as the page knows her: type and to_id tell
 * whom the player means to fight.
 */
interface Chair {
  palace_id: Num
  position: Num
  type: Num
  to_id: Num
}

/** Whom she has seen there: 0 the guard. */
const seen = ({ type, to_id }: Chair): number => (Number(type) === seat_type.guard ? 0 : Number(to_id))

/** Who holds that seat now: 0 its guard, nothing where there is none. */
function sitting(visit: Visit, run: Held, { palace_id, position }: Chair): number | undefined {
  return season_of(visit, run).chairs[Number(palace_id)]?.[Number(position) - 1]?.user_id
}

/** Why she may not fight for that seat now. */
function refusal(visit: Visit, run: Held, chair: Chair): palace_fight | undefined {
  const { world, player, now } = visit
  const there = sitting(visit, run, chair)
  const palace = Number(chair.palace_id)
  // Where several reasons hold, the order of these checks decides which one she is told.
  if (!run.running || in_truce(visit)) return palace_fight.settling
  // undefined means that there is no such seat, her own id that she already sits there.
  if (there === undefined || there === player.user_id) return palace_fight.faulty
  // Somebody else has sat down since her page was told, so she would face another opponent than
  // the one she chose.
  if (there !== seen(chair)) return palace_fight.moved
  if (HEROES_PALACES.includes(palace) && !hero_of(player, { mid: PALACE_HERO })) return palace_fight.no_hero
  const other = player_of(world, there)
  const guild = profile(player).union_id
  // Without a guild of her own the check is skipped; otherwise two players who both have none
  // would count as guild mates.
  if (other && guild && profile(other).union_id === guild) return palace_fight.own_guild
  // The protection ends at that very second, as only a later time refuses her.
  const until = season_of(visit, run).chairs[palace]?.[Number(chair.position) - 1]?.until ?? 0
  return until > now ? palace_fight.protected : undefined
}

/** Who has that seat, as the others see her. */
function sitter(player: Player) {
  const { user_id, name, sid } = player
  const { user_lv: level, user_vip: vip } = profile(player)
  const { avatar, frame: frame_id, noble_id, grade_id } = looks(player)
  const sid_name = server_name(sid)
  return { user_id, name, level, vip, avatar, frame_id, noble_id, grade_id, sid_name, gh_name: guild_name(player) }
}

/**
 * Palace 3 and position 12 give 312. Keys stay distinct as long as positions are below 100.
 */
const key_of = ({ palace_id, position }: Chair): number => 100 * Number(palace_id) + Number(position)

/** Who sits in that palace. */
function seats(visit: Visit, palace_id: Num) {
  const run = held(visit)
  const season = run && season_of(visit, run)
  const chairs = season?.chairs[Number(palace_id)]
  // No season and an unknown palace are answered alike.
  if (!chairs) return { state: palace_entry.closed }
  const position_List = chairs.map(({ user_id, until }, place): PalaceSeat => {
    // A user_id of 0 is the guard; a player who cannot be found is shown as the guard too.
    const player = user_id ? player_of(visit.world, user_id) : undefined
    const position = place + 1
    return player
      ? { position, type: seat_type.player, info: { ...sitter(player), protected_time: until } }
      : { position, type: seat_type.guard }
  })
  const [, my_position] = seat_of(visit.world, season, visit.player)
  return { state: palace_entry.open, palace_id: Number(palace_id), info: { position_List, my_position } }
}

export const handlers: Handlers = {
  CS_KFJJC_CACHE: () => ({}),

  CS_KFJJC_MAIN(_, visit) {
    const run = held(visit)
    // The run can be found before it starts, hence the second test.
    if (!run || visit.now < run.start) return { state: palace_entry.closed }
    // Comes first, so that the answer below already reckons with a seat lost to a resident.
    catch_up(visit, run)
    const info = standing(visit, run)
    return { state: palace_entry.open, jht_flag: Number(contender(season_of(visit, run), visit.player).seated), info }
  },

  CS_KFJJC_INIT(_, visit) {
    const run = held(visit)
    // From now on is_first is 0 and the dot risk_kfjjc_first stays out.
    if (run) contender(season_of(visit, run), visit.player).greeted = true
    return {}
  },

  CS_KFJJC_FRESH(_, visit) {
    const run = held(visit)
    return run ? { state: palace_entry.open, info: news(visit, run) } : { state: palace_entry.closed }
  },

  CS_KFJJC_ENTER: ({ palace_id }, visit) => seats(visit, palace_id),
  CS_KFJJC_PALACE: ({ palace_id }, visit) => seats(visit, palace_id),

  CS_KFJJC_FIGHT_INFO(chair, visit) {
    const run = held(visit)
    if (!run?.running || in_truce(visit)) return { state: seat_view.refused }
    // Where no player is found for the seat, the guard of that palace is shown instead.
    const other = player_of(visit.world, seen(chair))
    return {
      state: seat_view.told,
      to_id: Number(chair.to_id),
      type: Number(chair.type),
      combatData: other ? combat(other, DEFENCE) : combat(guard_of(Number(chair.palace_id))),
    }
  },

  CS_KFJJC_FIGHT(chair, visit) {
    const run = held(visit)
    const state = run ? refusal(visit, run, chair) : palace_fight.settling
    // Compared with undefined, so that a reason whose value is 0 would refuse her as well.
    if (state !== undefined || !run) return { state: state ?? palace_fight.settling }
    const day = today(visit)
    if (own(run).until > visit.now) return { state: palace_fight.resting }
    if (day.fought >= DAILY_BATTLES + day.added) return { state: palace_fight.spent }
    // Without this grant CS_KFJJC_FIGHT_JS takes no result for that seat.
    battles.grant(visit.player, key_of(chair), {})
    // Counted at the start, so a battle broken off is spent too. It is given back only if the
    // result finds the seat in other hands.
    day.fought++
    return { state: palace_fight.begun, info: backing(visit, player_of(visit.world, seen(chair))) }
  },

  CS_KFJJC_FIGHT_JS(chair, visit) {
    const { world, player, now } = visit
    const run = held(visit)
    // The grant is settled before the other checks, hence also when the season has stopped in the
    // meantime.
    if (!run || !battles.settle(player, key_of(chair))) return { state: palace_result.over }
    const season = season_of(visit, run)
    const won = chair.sl === 'succ'
    if (!run.running) return { state: palace_result.over }
    // The seat changed hands during the battle, which then brings no points, no prize and no rest.
    if (sitting(visit, run, chair) !== seen(chair)) {
      // The battle is given back; on a new day with a count of 0 it stays 0 instead of falling to
      // -1.
      const day = today(visit)
      // The battle may have begun before midnight.
      day.fought = Math.max(0, day.fought - 1)
      return { state: palace_result.void, ifOccupied: 1 }
    }
    // Must run before take_seat, so that her points are brought up to now while she still has her
    // earlier seat. Then 1000 points become 1200 by a win or 1060 by a defeat.
    const kept = count_points(world, season, player, now)
    kept.points += won ? WIN : LOSS
    // The rest follows a defeat as well as a victory, and is reckoned from the result, not from
    // the start of the battle.
    own(run).until = now + REST
    const other = player_of(world, seen(chair))
    const detail = String(chair.detail ?? '')
    if (other) keep_fight(kept.log, { other: other.user_id, won, time: now, detail })
    // A real player finds the fight in her own log, as a defence and with the outcome turned
    // round; a resident gets no entry.
    if (other && !is_resident(other))
      keep_fight(contender(season, other).log, { other: player.user_id, defended: true, won: !won, time: now, detail })
    if (won) take_seat(world, season, player, [Number(chair.palace_id), Number(chair.position), 0], now)
    // Asked after take_seat, so that the answer tells the new place.
    const [, position, has_occupation] = seat_of(world, season, player)
    const awards = give(visit, SEAT_PRIZE, 'add')
    // Spreading false adds nothing, so position and has_occupation are sent only after a victory.
    return {
      state: won ? palace_result.won : palace_result.lost,
      info: { valkyrie_coin: points_of(visit, run), awards, ...(won && { position, has_occupation }) },
    }
  },

  /** Nobody's seat is at stake: these are sparring matches. */
  CS_KFJJC_FIGHT_YJ({ num }, visit) {
    const run = held(visit)
    const count = Number(num)
    const day = today(visit)
    if (!run?.running || in_truce(visit)) return { state: palace_sweep.truce }
    // Written as a negation so that NaN is refused too, along with 0 and less.
    if (!(count > 0) || count > battles_left(visit)) return { state: palace_sweep.spent }
    // Sparring uses up the same daily battles as the fights for seats, but sets no rest.
    day.fought += count
    // Five matches bring 5 * 60 = 300 points.
    count_points(visit.world, season_of(visit, run), visit.player, visit.now).points += count * LOSS
    const each = Array.from({ length: count }, () => give(visit, PRIZE, 'add'))
    return { state: palace_sweep.done, info: { awards: each.flat(), valkyrie_coin: points_of(visit, run) } }
  },

  CS_KFJJC_CLEAR_CD({ type }, visit) {
    const run = held(visit)
    if (!run || own(run).until <= visit.now) return { state: palace_rest_end.needless }
    const day = today(visit)
    const in_gold = Number(type) === 1
    const price = in_gold ? gold(REST_PRICE) : item(OZ_ITEM.wsb, REST_PRICE)
    // Free rests go first, and take is called only when they are used up: with two free ones the
    // third is the first to cost anything.
    if (day.ended >= free_rests(visit) && !take(visit, price))
      return { state: in_gold ? palace_rest_end.too_poor : palace_rest_end.short }
    // Paid ones count too, which is why standing keeps cold_num from falling below 0.
    day.ended++
    own(run).until = 0
    return { state: palace_rest_end.done }
  },

  CS_KFJJC_USE({ item_id, num }, visit) {
    // The item is compared first, so take is not called for any other.
    if (Number(item_id) !== OZ_ITEM.kfjjcpoint || !take(visit, item(item_id), num)) return { state: error_code.refused }
    const add_num = Number(num) * BATTLES_PER_ITEM
    // Belongs to today's record, so battles added but not fought are not carried over to tomorrow.
    today(visit).added += add_num
    return { state: error_code.done, info: { add_num } }
  },

  CS_KFJJC_LXDL_AWARD({ award_id }, visit) {
    const run = held(visit)
    if (!run) return { state: login_prize.over }
    const { claimed } = season_visits(run)
    const { outcome } = claim(visit, streak_days(run.act_id, login_days(visit, run), claimed), claimed, award_id)
    // Whatever outcome claim has other than done is answered as bad.
    return { state: outcome === 'done' ? login_prize.done : login_prize.bad, award_id: Number(award_id) }
  },

  CS_KFJJC_LOG(_, visit) {
    const run = held(visit)
    return { list: run ? told_fights(visit, contender(season_of(visit, run), visit.player).log) : [] }
  },

  CS_KFJJC_UNION_LOG(_, visit) {
    const run = held(visit)
    const guild = guild_of(visit)
    if (!run || !guild) return { list: [] }
    // Each log is told as if its owner had asked, through a copy of visit that names her; visit
    // itself stays as it is.
    const all = members(visit.world, guild).flatMap((player) =>
      told_fights({ ...visit, player }, contender(season_of(visit, run), player).log),
    )
    return { list: all.toSorted((one, other) => other.time - one.time) }
  },

  CS_KFJJC_XIANGQING({ id }, visit) {
    const run = held(visit)
    const guild = guild_of(visit)
    // Guild mates may open each other's fights, to match the list of CS_KFJJC_UNION_LOG. Without a
    // guild only her own log is searched.
    const readable = guild ? members(visit.world, guild) : [visit.player]
    const logs = run ? readable.map((player) => contender(season_of(visit, run), player).log) : []
    const log = logs.find(({ fights }) => fights.some((fight) => fight.id === Number(id)))
    return log ? stored_fight(log, id, PALACE_FIGHT) : { state: kept_fight.gone }
  },
}

export const dots: Dots = {
  risk_kfjjc_first: (visit) => {
    const run = held(visit)
    // Lit while battles run, until CS_KFJJC_INIT has greeted her.
    return !!run?.running && !contender(season_of(visit, run), visit.player).greeted
  },
}
