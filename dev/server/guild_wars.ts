/** Battles between guilds as the server keeps them: what each guild has raised, and how its members stand. */
import type { Told } from '#core/names/messages'
import type { WarGuild } from '#core/names/messages/guild'
import { type ContestScores, contest_score } from '#guild/state/contest/rules'
import {
  GUILD_WARS,
  type GuildWar,
  guild_war,
  helpers_of,
  is_within,
  seats_of,
  war_list,
} from '#guild/state/seasons/wars'
import { GUILD_LEVEL } from '#guild/state/tracks'
import type { Rival } from '#pvp/state/rivals'
import { act_run, DAY, fought_in, type Held, HOUR, per_run } from './calendar'
import { daily, day_start, type Moment } from './daily'
import type { Visit } from './define'
import {
  by_guild,
  DAWN,
  type Guild,
  guild_of,
  guilds_of,
  joined_today,
  leader_of,
  members,
  track_level,
} from './guilds'
import { exchanges_told } from './handlers/exchange'
import { is_resident } from './others'
import { week_places } from './puppets'
import { share } from './ranks'
import { awakenings, draw_rivals, in_suit, rivals_of, stars_of, war_zone } from './rivals'
import { season_lists, season_scores } from './season_boards'
import type { Player } from './World'

/**
 * Members that a guild needs to take part, and how many of them have to have fought the puppet this week. Its screen has the same
 * numbers in `unionjj31`.
 */
export const SIGN_UP = { members: 10, fighters: 5 }

/** What a resident who does everything adds each day to what the guild raises: by food or duels, and to its skill. */
const MIGHT: Readonly<Record<number, number>> = {
  [guild_war.hysz]: 60,
  [guild_war.gxsz]: 400,
  [guild_war.sszf]: 400,
  // Seals.
  [guild_war.jzjj]: 12,
}
const TEACHING = 120

const empty = (): { signed: boolean; fed: Record<number, number>; taught: Record<number, number> } => ({
  signed: false,
  fed: {},
  taught: {},
})
const efforts = by_guild('guild_wars', (): Record<string, ReturnType<typeof empty>> => ({}))

/** What the guild's players have done in that event. */
export function effort(guild: Guild, visit: Visit, { act_id, start }: Held): ReturnType<typeof empty> {
  const all = efforts(guild, visit)
  const key = `${act_id} ${day_start({ now: start })}`
  all[key] ??= empty()
  return all[key]
}

export const kept = per_run('guild_war', () => ({
  /** By `war_list`. */
  lists: {} as Record<number, { nth: number; drawn: number[]; beaten: number[]; used: number }>,
  wins: 0,
  losses: 0,
  best: 0,
  captives: [] as { to_id: number; bx_level: number }[],
  /** Tasks of the contest. */
  claimed: [] as number[],
}))

/** By event, and for opponents by the hour at which their battles begin. */
export const today = daily(
  'guild_war_day',
  () => ({
    fought: {} as Record<string, number>,
    renewed: {} as Record<string, number>,
    boss: {} as Record<number, number>,
    meals: {} as Record<number, number>,
    supplied: false,
  }),
  DAWN,
)

export const counted = ({ act, rivals }: GuildWar, list: war_list): string => `${act} ${rivals[list]?.hours[0]}`

export const hour_of = (visit: Visit): number => (visit.now - day_start(visit)) / HOUR

/** Members who have fought the puppet this week. */
export const puppet_fighters = (guild: Guild, visit: Visit): number =>
  week_places(guild, visit).filter(({ cishu }) => cishu > 0).length

/** Who leads a guild signs it up; that it meets the conditions when the event begins is enough. */
export function takes_part(guild: Guild, visit: Visit, run: Held): boolean {
  const own = effort(guild, visit, run)
  const leader = leader_of(visit.world, guild)
  const ready =
    members(visit.world, guild).length >= SIGN_UP.members && puppet_fighters(guild, visit) >= SIGN_UP.fighters
  own.signed ||= (!!leader && is_resident(leader)) || (visit.now >= run.start && ready)
  return own.signed
}

type Effort = 'fed' | 'taught'

/** What she has done for the beast, in experience. */
export function given_by(guild: Guild, visit: Visit, run: Held, player: Player, kind: Effort): number {
  if (!is_resident(player)) return effort(guild, visit, run)[kind][player.user_id] ?? 0
  const until = Math.min(visit.now, run.end)
  const might = kind === 'fed' ? (MIGHT[run.act_id] ?? 0) : TEACHING
  return Math.floor(share(player, `${kind} ${run.act_id}`, run.start, until) * might)
}

/** What players have done stays when they leave. */
export function beast_exp(guild: Guild, visit: Visit, run: Held, kind: Effort): number {
  const residents = members(visit.world, guild).filter(is_resident)
  const all = [
    ...Object.values(effort(guild, visit, run)[kind]),
    ...residents.map((player) => given_by(guild, visit, run, player, kind)),
  ]
  return all.reduce((sum, exp) => sum + exp, 0)
}

export function give_exp(guild: Guild, visit: Visit, run: Held, kind: Effort, exp: number): void {
  const own = effort(guild, visit, run)[kind]
  own[visit.player.user_id] = (own[visit.player.user_id] ?? 0) + exp
}

/** The stars of the event's heroes, by member of that guild. */
function stars_in(guild: Guild, visit: Visit, war: GuildWar): Record<string, number> {
  const leader = leader_of(visit.world, guild) ?? members(visit.world, guild)[0]
  return leader ? awakenings({ ...visit, player: leader }, ...helpers_of(war)) : {}
}

function card_of(guild: Guild, visit: Visit, run: Held, war: GuildWar): WarGuild {
  const { name, badge: logo, frame: frame_id, sid } = guild
  return {
    name,
    level: track_level(guild, GUILD_LEVEL),
    gh_rank: season_lists(visit, war.act).gh_rank?.find(({ gh_id }) => gh_id === guild.id)?.rank ?? 0,
    logo,
    frame_id,
    sid,
    beast_exp: beast_exp(guild, visit, run, 'fed'),
    beast_skill_exp: beast_exp(guild, visit, run, 'taught'),
    gh_awake_data: stars_in(guild, visit, war),
  }
}

/** A guild of another server, the same for the whole event. */
function foe_of(guild: Guild, visit: Visit, run: Held): Guild {
  const abroad = war_zone(visit.world)
    .filter(({ sid }) => sid !== guild.sid)
    .flatMap(({ sid }) => guilds_of(visit.world, sid))
  return abroad[(guild.id + Math.floor(run.start / DAY)) % (abroad.length || 1)] ?? guild
}

const SEED = 7919

const new_list = (nth: number) => ({ nth, drawn: [], beaten: [], used: 0 })

/** Others stand in that list from now on. */
export function renew_list(run: Held, list: war_list): void {
  const { lists } = kept(run)
  lists[list] = new_list((lists[list]?.nth ?? 0) + 1)
}

/** Where she has beaten all, others come. */
export function renew_beaten(run: Held, { rivals }: GuildWar, list: war_list): void {
  const { battles = Infinity } = rivals[list] ?? {}
  if ((kept(run).lists[list]?.beaten.length ?? 0) >= battles) renew_list(run, list)
}

/** Stars of her own hero, for each time that an opponent counts, with which she may win without a battle. */
const STARS_TO_WIN_AT_ONCE = 3

export function rivals_in(visit: Visit, run: Held, war: GuildWar, list: war_list): Rival[] {
  const rules = war.rivals[list]
  if (!rules) return []
  const { lists, captives } = kept(run)
  lists[list] ??= new_list(0)
  const own = lists[list]
  const seed = visit.player.user_id + SEED * own.nth + 31 * list + war.act
  const sitting = captives.map(({ to_id }) => to_id)
  if (!own.drawn.length) own.drawn = draw_rivals(visit, rules.multipliers.length, seed, sitting)
  const rivals = rivals_of(visit.world, own.drawn, rules, (id) => Number(own.beaten.includes(id))).map(in_suit)
  if (war.act !== guild_war.xzjj) return rivals
  return rivals.map((rival) => ({ ...rival, heroAwakeStar: STARS_TO_WIN_AT_ONCE * rival.bx_level }))
}

/** Who hides is told with how often she counts, all others with their place among those of the list. */
const as_told = ({ rivals }: GuildWar, list: war_list, told: readonly Rival[]): Rival[] =>
  told.map((rival) => ({
    ...rival,
    bx_level: list === war_list.masked ? rival.bx_level : (rivals[list]?.multipliers.indexOf(rival.bx_level) ?? 0),
  }))

export const told_rivals = (visit: Visit, run: Held, war: GuildWar, list: war_list): Rival[] =>
  as_told(war, list, rivals_in(visit, run, war, list))

/** Both guilds, as their members meet them. */
export const told_guilds = (visit: Visit, { guild, run, war }: Fighting) => ({
  gh_info: card_of(foe_of(guild, visit, run), visit, run, war),
  self_gh_info: card_of(guild, visit, run, war),
})

const guild_points = (visit: Visit, { act }: GuildWar): number =>
  season_lists(visit, act).gh_rank?.find(({ is_own }) => is_own)?.point ?? 0

/** What the tasks of the contest count. */
export const scores_of = (visit: Visit, { guild, run, war }: Fighting): ContestScores => ({
  [contest_score.points]: season_scores(run).user_rank,
  [contest_score.seals]: given_by(guild, visit, run, visit.player, 'fed'),
  [contest_score.guild_points]: guild_points(visit, war),
  [contest_score.guild_seals]: beast_exp(guild, visit, run, 'fed'),
})

export const seats = ({ player }: Visit): number =>
  seats_of(stars_of(player, GUILD_WARS.get(guild_war.xzjj)?.hero ?? 0))

/** How she and her guild stand. */
export function told(visit: Visit, at: Fighting): Told<'SC_UNIONPVP_MAIN'> {
  const { guild, run, war } = at
  const { wins, losses, best, captives, claimed, lists } = kept(run)
  const { fought, renewed, boss, meals } = today(visit)
  const count = (list: war_list, done: Record<string, number>) => ({ num: done[counted(war, list)] ?? 0 })
  const scores = scores_of(visit, at)
  const fed = scores[contest_score.seals]
  const raised = scores[contest_score.guild_seals]
  const caught = captives.flatMap(({ to_id, bx_level }) =>
    rivals_of(visit.world, [to_id], { multipliers: [bx_level], battles: 1 }, () => 1),
  )
  return {
    ...(takes_part(guild, visit, run) && {
      ghData: {
        num: scores[contest_score.guild_points],
        yinzhao_num: raised,
        beast_exp: raised,
        beast_skill_exp: beast_exp(guild, visit, run, 'taught'),
      },
    }),
    personData: {
      num: scores[contest_score.points],
      yinzhao_num: fed,
      max_damage: best,
      success_num: wins,
      fail_num: losses,
    },
    gh_wake_data: stars_in(guild, visit, war),
    ex_data: exchanges_told(run),
    user_today_feed_num: meals[war.act] ?? 0,
    userFeedTotal: fed,
    userFeedTotal2: given_by(guild, visit, run, visit.player, 'taught'),
    challenge_data: war.rivals[war_list.open]?.tries
      ? { num: lists[war_list.open]?.used ?? 0 }
      : count(war_list.open, fought),
    refresh_data: count(war_list.open, renewed),
    pve_challenge_data: { num: boss[war.act] ?? 0 },
    ...(war.rivals[war_list.raising] && {
      new_pvp_challenge_data: count(war_list.raising, fought),
      new_pvp_refresh_data: count(war_list.raising, renewed),
    }),
    jzjj_lq: claimed,
    ...(war.act === guild_war.xzjj && {
      num: seats(visit),
      is_pve: Math.min(1, boss[war.act] ?? 0),
      finishPvp: as_told(war, war_list.open, caught),
    }),
  }
}

/** An event in which her guild fights now, and she with it. */
export interface Fighting {
  guild: Guild
  run: Held
  war: GuildWar
}

/** Where she may fight, or what keeps her out. `fought`: she has, and reports it. */
export function fighting(visit: Visit, act: unknown, fought = false): Fighting | 'closed' | 'no_member' | 'not_listed' {
  const war = GUILD_WARS.get(Number(act))
  const listed = war && act_run(visit, war.act)
  const run = fought ? fought_in(visit, listed) : listed
  const guild = guild_of(visit)
  if (!war || !run?.running) return 'closed'
  if (!guild) return 'no_member'
  if (!takes_part(guild, visit, run) || joined_today(visit)) return 'not_listed'
  return { guild, run, war }
}

export const is_hour = (visit: Visit, hours: Parameters<typeof is_within>[0]): boolean =>
  is_within(hours, hour_of(visit))

const fought_today = (at: Moment, act: number): boolean => {
  const { fought, boss } = today(at)
  return !!boss[act] || Object.keys(fought).some((key) => key.startsWith(`${act} `))
}

/**
 * Nobody leaves a guild between the announcement of a battle between guilds and its beginning; later not on a day on which
 * she has fought in it.
 */
export const is_roster_closed = (visit: Visit, member = visit.player): boolean =>
  [...GUILD_WARS.keys()].some((act) => {
    const run = act_run(visit, act)
    return !!run && (visit.now < run.start || (run.running && fought_today({ player: member, now: visit.now }, act)))
  })
