/** Battles between guilds as the server keeps them: what each guild has raised, and how its members stand. */
import type { WarGuild, WarOpponents, WarRecord } from '#core/names/messages/guild'
import {
  GUILD_WARS,
  type GuildWar,
  guild_war,
  is_within,
  SIGN_UP,
  seats_of,
  type war_list,
} from '#guild/state/seasons/wars'
import type { Rival } from '#pvp/state/rivals'
import { act_run, DAY, type Held, HOUR, per_run } from './calendar'
import { daily, day_start, type Moment } from './daily'
import type { Visit } from './define'
import { by_guild, DAWN, type Guild, guild_of, guilds_of, joined_today, leader_of, members } from './guilds'
import { is_resident } from './others'
import { week_places } from './puppets'
import { share } from './ranks'
import { awakenings, draw_rivals, rivals_of, stars_of, war_zone } from './rivals'
import { season_lists, season_scores } from './season_boards'
import type { Player } from './World'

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
    released: false,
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

function card_of(guild: Guild, visit: Visit, run: Held, war: GuildWar): WarGuild {
  const { id, name, badge: logo, frame: frame_id, sid } = guild
  const leader = leader_of(visit.world, guild) ?? members(visit.world, guild)[0]
  return {
    id,
    name,
    logo,
    frame_id,
    sid,
    beast_exp: beast_exp(guild, visit, run, 'fed'),
    beast_skill_exp: beast_exp(guild, visit, run, 'taught'),
    gh_awake_data: leader ? awakenings({ ...visit, player: leader }, war.hero) : {},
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
export function renew_beaten(run: Held, { rivals }: GuildWar): void {
  const { lists } = kept(run)
  for (const [key, { battles }] of Object.entries(rivals))
    if ((lists[Number(key)]?.beaten.length ?? 0) >= battles) renew_list(run, Number(key))
}

export function rivals_in(visit: Visit, run: Held, war: GuildWar, list: war_list): Rival[] {
  const rules = war.rivals[list]
  if (!rules) return []
  const { lists, captives } = kept(run)
  lists[list] ??= new_list(0)
  const own = lists[list]
  const seed = visit.player.user_id + SEED * own.nth + 31 * list + war.act
  const sitting = captives.map(({ to_id }) => to_id)
  if (!own.drawn.length) own.drawn = draw_rivals(visit, rules.multipliers.length, seed, sitting)
  return rivals_of(visit.world, own.drawn, rules, (id) => Number(own.beaten.includes(id)))
}

function opponents(visit: Visit, run: Held, war: GuildWar): Record<string, WarOpponents> {
  const { fought, renewed } = today(visit)
  return Object.fromEntries(
    Object.keys(war.rivals).map((key) => {
      const list: war_list = Number(key)
      const count = counted(war, list)
      const rivals = rivals_in(visit, run, war, list)
      const used = war.rivals[list]?.tries ? kept(run).lists[list]?.used : fought[count]
      return [list, { rivals, fought: used ?? 0, renewed: renewed[count] ?? 0 }]
    }),
  )
}

export const seats = ({ player }: Visit): number =>
  seats_of(stars_of(player, GUILD_WARS.get(guild_war.xzjj)?.hero ?? 0))

export function told(visit: Visit, guild: Guild, run: Held, war: GuildWar): WarRecord {
  const { wins, losses, best, captives, claimed } = kept(run)
  const day = today(visit)
  const places = season_lists(visit, war.act).gh_rank
  return {
    signed_up: Number(takes_part(guild, visit, run)),
    points: [season_scores(run).user_rank, places?.find(({ is_own }) => is_own)?.point ?? 0],
    max_damage: best,
    success_num: wins,
    fail_num: losses,
    lists: opponents(visit, run, war),
    boss: day.boss[war.act] ?? 0,
    meals: day.meals[war.act] ?? 0,
    fed: given_by(guild, visit, run, visit.player, 'fed'),
    taught: given_by(guild, visit, run, visit.player, 'taught'),
    own: card_of(guild, visit, run, war),
    foe: card_of(foe_of(guild, visit, run), visit, run, war),
    seats: war.act === guild_war.xzjj ? seats(visit) : 0,
    released: Number(day.released),
    claimed,
    captives: captives.flatMap(({ to_id, bx_level }) =>
      rivals_of(visit.world, [to_id], { multipliers: [bx_level], battles: 1 }, () => 1),
    ),
  }
}

/** An event in which her guild fights now, and she with it. */
export interface Fighting {
  guild: Guild
  run: Held
  war: GuildWar
}

/** Where she may fight, or what keeps her out. */
export function fighting(visit: Visit, act: unknown): Fighting | 'closed' | 'no_member' | 'not_listed' {
  const war = GUILD_WARS.get(Number(act))
  const run = war && act_run(visit, war.act)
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
