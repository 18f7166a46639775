import { itemtype } from '#core/names/items'
import type { SeasonBattle } from '#core/names/messages/stage'
import { awards } from '#core/tools/awards'
import {
  LOSS_POINTS,
  type Rival,
  renewal_price,
  SEASON_BATTLES,
  SEASON_HERO,
  stars_bonus,
  TOWER_SEASON,
  win_points,
} from '#stage/state/season_rules'
import { type Held, per_run, run_of } from '../calendar'
import { daily, day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { card, combat, power } from '../faces'
import { give, take } from '../give'
import { like, likes_given, likes_of } from '../likes'
import { everybody, guild_name, is_resident, player_of, residents, shuffled } from '../others'
import { profile } from '../profile'
import { ranking } from '../ranks'
import type { Player } from '../World'
import { hero_of } from './heroes'
import { dress } from './wardrobe'

/** The tower's day begins at this hour. */
const DAWN = 5
/** The multipliers of a list: the last one hides who she is. */
const MULTIPLIERS = [1, 2, 3, 5]
/** Nobody of the list is higher by more levels. */
const REACH = 8
const RENEWALS = 10
const BATTLES_KEPT = 10
const PLACES = 50
const BEST = 5200
const HALL = 3
const WIN_PRIZE = '1#0#20000|4#901#1'
/** `activityStatus` while it runs, and while its results are shown. */
const RUNNING = 1
const RESULTS = 5

interface Battle {
  id: number
  to_id: number
  won: boolean
  time: number
  detail: string
}

const season = per_run('tower_season', () => ({ points: 0, wins: 0, losses: 0, last_id: 0, battles: [] as Battle[] }))
/** `list`: whom she may fight, from her first look on. */
const today = daily(
  'tower_season_day',
  () => ({ used: 0, renewals: 0, beaten: [] as number[], list: undefined as number[] | undefined }),
  DAWN,
)

/** Stars of awakening of the season's hero, all forms together. */
const stars = (player: Player): number =>
  Object.values(hero_of(player, { mid: SEASON_HERO })?.csjx ?? {}).reduce((sum, { star }) => sum + Number(star), 0)

/** A resident has a star for so many levels. */
const LEVELS = 20

/** Those of everybody in her guild. */
function awakenings({ world, player }: Visit): Record<string, number> {
  const { union_id } = profile(player)
  const members = union_id ? everybody(world, player.sid).filter((other) => profile(other).union_id === union_id) : []
  const of = (other: Player): number =>
    is_resident(other) ? Math.floor(profile(other).user_lv / LEVELS) : stars(other)
  return Object.fromEntries(members.map((other) => [other.user_id, of(other)]))
}

const held = (visit: Visit): Held | undefined => run_of(visit, TOWER_SEASON * 100)
const likes = 'tower_season'

function draw_list(visit: Visit): number[] {
  const { world, player } = visit
  const abroad = residents(world).filter(({ sid }) => sid !== player.sid)
  const fair = abroad.filter((other) => profile(other).user_lv <= profile(player).user_lv + REACH)
  const pool = fair.length < MULTIPLIERS.length ? abroad.slice(-MULTIPLIERS.length) : fair
  return shuffled(pool, player.user_id + day_of(visit, DAWN) * RENEWALS + today(visit).renewals)
    .slice(0, MULTIPLIERS.length)
    .sort((one, other) => profile(one).user_lv - profile(other).user_lv)
    .map(({ user_id }) => user_id)
}

function rivals(visit: Visit): Rival[] {
  const day = today(visit)
  day.list ??= draw_list(visit)
  return day.list
    .flatMap((id) => player_of(visit.world, id) ?? [])
    .map((other, idx) => ({
      ...face(other),
      id: idx + 1,
      to_id: other.user_id,
      idx,
      bx_level: MULTIPLIERS[idx] ?? 1,
      state: Number(day.beaten.includes(other.user_id)),
      zhanli: power(other),
    }))
}

function face(player: Player) {
  const { union_id, ...seen } = card(player)
  return { ...seen, gh_name: guild_name(union_id), clothes: dress(player).data ?? [] }
}

/** The ranking of the running season, or of the one before it. */
function board(visit: Visit, last = false) {
  const run = held(visit)
  const key = `tower_season ${last ? 'last' : (run?.start ?? 0)}`
  const own_points = run && !last ? season(run).points : 0
  const { rows, own } = ranking(visit, key, own_points, { places: PLACES, across: true, best: BEST })
  const told = (entry: (typeof rows)[number], place: number) => {
    const player = place < HALL && player_of(visit.world, entry.user_id)
    const like_num = likes_of(visit.world, likes, entry.user_id)
    return { ...entry, gh_name: entry.gonghui_name, like_num, ...(player && face(player)) }
  }
  return { list: rows.map(told), own: { ...own, gh_name: own.gonghui_name } }
}

const log_entry = ({ world, player }: Visit, { id, to_id, won, time }: Battle): SeasonBattle => {
  const other = player_of(world, to_id)
  return {
    id,
    to_id,
    user_id: player.user_id,
    sl: won ? 2 : 1,
    gaibian: 0,
    time,
    playback: 5,
    rank: 0,
    type: 2,
    info: other && card(other),
  }
}

/** Why she may not fight that opponent now. */
function refusal(visit: Visit, rival: Rival | undefined): number | undefined {
  if (!held(visit)?.running) return 1
  if (!rival) return 0
  if (rival.state) return 3
  if (!hero_of(visit.player, { mid: SEASON_HERO })) return 4
  return today(visit).used < SEASON_BATTLES ? undefined : 5
}

export const handlers: Handlers = {
  CS_TOWER_JJ_MAIN(_, visit) {
    const run = held(visit)
    if (!run || visit.now < run.start) return { state: 2 }
    const { points, wins, losses } = season(run)
    const { used, renewals } = today(visit)
    const servers = [...new Set(everybody(visit.world).map(({ sid }) => sid))]
    return {
      state: 5,
      activityStatus: run.running ? RUNNING : RESULTS,
      pvp_inf: rivals(visit),
      pvp_num: used,
      pvp_reset_num: renewals,
      success_num: wins,
      fail_num: losses,
      personData: { num: points },
      userRankList: board(visit).list,
      likeNum: likes_given(visit, likes),
      war_list: servers.map((sid) => ({ sid })),
      gh_awake_data: awakenings(visit),
    }
  },

  CS_TOWER_JJ_INFO({ to_id }, visit) {
    const other = player_of(visit.world, to_id)
    if (!held(visit)?.running) return { state: 1 }
    return other ? { state: 4, combatData: combat(other) } : { state: 3 }
  },

  CS_TOWER_JJ_FRESH(_, visit) {
    const day = today(visit)
    if (!held(visit)?.running) return { state: 1 }
    if (day.renewals >= RENEWALS) return { state: 3 }
    if (!take(visit, [{ type: itemtype.ZIJIN, id: 0, num: renewal_price() }])) return { state: 6 }
    Object.assign(day, { renewals: day.renewals + 1, used: 0, beaten: [], list: undefined })
    return { state: 8, pvp_inf: rivals(visit), reset_num: day.renewals }
  },

  CS_TOWER_JJ_FIGHTJS({ sl, pvp_id, detail }, visit) {
    const rival = rivals(visit).find(({ id }) => id === Number(pvp_id))
    const state = refusal(visit, rival)
    const run = held(visit)
    if (state !== undefined || !rival || !run) return { state: state ?? 0 }
    const kept = season(run)
    const day = today(visit)
    const won = sl === 'succ'
    const { point = 0, extra_item = '' } = stars_bonus(stars(visit.player)) ?? {}
    const bx_level = won ? rival.bx_level : 1
    kept.points += won ? (win_points() + point) * bx_level : LOSS_POINTS
    kept[won ? 'wins' : 'losses']++
    day.used++
    if (won) day.beaten.push(rival.to_id)
    kept.battles.unshift({ id: ++kept.last_id, to_id: rival.to_id, won, time: visit.now, detail: String(detail ?? '') })
    kept.battles.splice(BATTLES_KEPT)
    const own = awards.get_award(WIN_PRIZE).map((award) => ({ ...award, num: award.num * bx_level }))
    const prize = won ? [...own, ...awards.get_award(extra_item)] : []
    return { state: 6, sl, pvp_id: rival.id, bx_level, update: { num: kept.points }, awards: give(visit, prize, 'add') }
  },

  CS_TOWER_JJ_PH: ({ last }, visit) => ({
    last: Number(last) || 0,
    ...board(visit, !!Number(last)),
    likeNum: likes_given(visit, likes),
  }),

  CS_TOWER_JJ_ZB(_, visit) {
    const run = held(visit)
    return { list: run ? season(run).battles.map((battle) => log_entry(visit, battle)) : [] }
  },

  CS_TOWER_JJ_ZBXQ({ id }, visit) {
    const run = held(visit)
    const battle = run && season(run).battles.find((each) => each.id === Number(id))
    return { state: battle ? 1 : 0, id: Number(id), type: 0, detail: battle?.detail }
  },

  CS_TOWER_JJ_DZAN({ to_id }, visit) {
    if (!player_of(visit.world, to_id)) return { state: 0 }
    const given = like(visit, likes, to_id)
    return given ? { state: 1, target_id: Number(to_id), ...given } : { state: 2 }
  },

  CS_TOWER_JJ_TEAM: () => ({}),
}
