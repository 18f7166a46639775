/**
 * Guilds. Only what players have changed is kept: a guild's members are all whose profile names it, and its record is made
 * when somebody first looks at it.
 */
import { generator } from '#core/chance'
import type { GuildEvent, TimedBadge, TimedFrame } from '#core/names/messages/guild'
import { GUILD_LINEUPS, join_rule } from '#guild/state/joining'
import { DEPUTY, HONORARY, LEADER, MEMBER, seats } from '#guild/state/offices'
import { is_track, MEMBER_CAP, OFFICE_SEATS, TRACK_TABLES, track_curve } from '#guild/state/tracks'
import { starting } from './accounts'
import { daily, day_start, week_start } from './daily'
import type { Visit } from './define'
import { everybody, first_guild, first_guilds, is_resident } from './others'
import { profile } from './profile'
import { rows } from './rows'
import { menagerie } from './spirits'
import { corner, type Player, seconds, shared, type World } from './World'

/** The guild's day begins at this hour, and its week on Monday. */
export const DAWN = 5

export interface Guild {
  id: number
  sid: number
  name: string
  badge: number
  /** 0 for none. */
  frame: number
  /** What it has for a while. */
  timed_badges: TimedBadge[]
  timed_frames: TimedFrame[]
  notice: string
  /** When the notice was written. */
  notice_time: number
  join_rule: join_rule
  /** Experience by track. */
  exp: Record<number, number>
  /** Office by user id; plain members are not in it. */
  offices: Record<number, number>
  /** When somebody has applied, by her user id. */
  applicants: Record<number, number>
  /** The day on which the last resident has applied. */
  asked_on: number
  /** The newest first. */
  events: GuildEvent[]
  /** What topics keep for it, by their names. */
  kept: Record<string, { since: number; state: object }>
}

const MOST_EVENTS = 50
/** Guilds of players are counted from here on. */
const FIRST_FOUNDED = 100

const NOTICES = [
  '来者是客，坐下便是自己人。',
  '今晚八点秘境首领，各位备好钥匙。',
  '捐献不论多少，茶水一律管够。',
  '谁把院里的灯笼挂反了？挂得挺好，别动。',
  '新人先报到，老人先浇花。',
  '本族不比谁起得早，只比谁笑得响。',
  '神兽已经很圆了，请不要再偷偷加餐。',
  '打不过的先喊人，喊不来人的先喝茶。',
  '雨天照常集合，伞在门后第二个坛子里。',
  '账本在桌上，糖在账本底下。',
  '退族的朋友，钥匙请留下，酒可以带走。',
  '每逢初一十五，厨房归神兽。',
]

/** What she is to her guild. */
interface Membership {
  /** When she joined it. */
  joined: number
  /** She has never been in another. */
  first: boolean
  /** When she left the last one. */
  left: number
  /** She has taken the seat that somebody of her experience is given. */
  seated: boolean
  /** Her contribution in all, and in the week that began then. */
  total: number
  week: { start: number; num: number }
  /** Her old and her new office, until she has been told. */
  new_office?: string | undefined
  /** She has been told of the guild's affairs up to then. */
  told: number
}

export const membership = corner(
  'guild_membership',
  ({ since }): Membership => ({
    joined: since,
    first: true,
    left: 0,
    seated: false,
    total: 0,
    week: { start: 0, num: 0 },
    told: seconds(),
  }),
)

/** Messages to all members that she has sent today. */
export const letters = daily('guild_letters', () => ({ sent: 0 }), DAWN)

const guilds = shared('guilds', (): Record<number, Guild> => ({}))

/** So much experience has each level of a resident brought to the tracks that take money, and to those that take things. */
const MONEY_TRACKS = { from: 1, to: 6, gain: 30 }
const ITEM_TRACKS = { from: 7, to: 15, gain: 12 }

function first_exp(guild: Guild, residents: readonly Player[]): Record<number, number> {
  const levels = residents.reduce((sum, player) => sum + profile(player).user_lv, 0)
  const exp: Record<number, number> = {}
  for (const { from, to, gain } of [MONEY_TRACKS, ITEM_TRACKS])
    for (let track = from; track <= to; track++) {
      const zeal = generator(100 * guild.id + track)()
      exp[track] = Math.round(levels * gain * zeal)
    }
  return exp
}

/** A guild as residents have made it: the higher their levels, the more they have built. */
function first_record(world: World, id: number): Guild | undefined {
  const known = first_guild(id)
  if (!known) return undefined
  const guild = new_guild(id, known.sid, known.name)
  const residents = members(world, guild)
    .filter(is_resident)
    .sort((a, b) => profile(b).user_lv - profile(a).user_lv)
  const offices = [LEADER, DEPUTY, ...HONORARY]
  for (const [place, player] of residents.slice(0, offices.length).entries())
    guild.offices[player.user_id] = offices[place] ?? MEMBER
  guild.exp = first_exp(guild, residents)
  guild.notice = NOTICES[id % NOTICES.length] ?? ''
  guild.badge = 1 + (id % 16)
  guild.join_rule = id % 5 === 4 ? join_rule.closed : id % 2 ? join_rule.at_once : join_rule.by_application
  return guild
}

const new_guild = (id: number, sid: number, name: string): Guild => ({
  id,
  sid,
  name,
  badge: 1,
  frame: 0,
  timed_badges: [],
  timed_frames: [],
  notice: '',
  notice_time: 0,
  join_rule: join_rule.by_application,
  exp: {},
  offices: {},
  applicants: {},
  asked_on: 0,
  events: [],
  kept: {},
})

/** The guild of that id, which may come straight from a request. */
export function find_guild(world: World, id: unknown): Guild | undefined {
  const all = guilds(world)
  const key = Number(id)
  if (!Object.hasOwn(all, key)) {
    const made = first_record(world, key)
    if (made) {
      all[key] = made
      show_changes(world, made)
    }
  }
  return Object.hasOwn(all, key) ? all[key] : undefined
}

/** Whoever looks at a member sees this of her guild. */
function show_on(guild: Guild, player: Player): void {
  const levels = Object.keys(TRACK_TABLES).map((track) => [track, track_level(guild, Number(track))])
  Object.assign(profile(player), {
    union_id: guild.id,
    union_name: guild.name,
    union_levels: Object.fromEntries(levels),
  })
}

/** After its name or the level of a track has changed. */
export function show_changes(world: World, guild: Guild): void {
  for (const player of members(world, guild)) show_on(guild, player)
}

export const members = (world: World, { id, sid }: Pick<Guild, 'id' | 'sid'>): Player[] =>
  everybody(world, sid).filter((player) => profile(player).union_id === id)

export const office_of = (guild: Guild, { user_id }: Player): number => guild.offices[user_id] ?? MEMBER

export const leader_of = (world: World, guild: Guild): Player | undefined =>
  members(world, guild).find((player) => office_of(guild, player) === LEADER)

export function track_level(guild: Guild, track: number): number {
  return is_track(track) ? track_curve(rows(TRACK_TABLES[track])).level_of(guild.exp[track] ?? 0) : 0
}

/** By how much what the guild has built there strengthens its members. */
export function track_percent(guild: Guild, track: 4 | 5 | 6): number {
  const level = track_level(guild, track)
  return rows(TRACK_TABLES[track]).find((row) => row.level === level)?.percent ?? 0
}

export function most_members(guild: Guild): number {
  const level = track_level(guild, MEMBER_CAP)
  return rows('GHRENSHU').find((row) => row.level === level)?.num ?? 0
}

/** How many may still be given that office. */
export function free_seats(world: World, guild: Guild, office: number): number {
  const level = track_level(guild, OFFICE_SEATS)
  const row = rows('GHZHIWEI').find((each) => each.level === level)
  const holders = members(world, guild).filter((player) => office_of(guild, player) === office)
  return seats(office, row) - holders.length
}

export function log_event(guild: Guild, event: GuildEvent): void {
  guild.events = [event, ...guild.events].slice(0, MOST_EVENTS)
}

/**
 * Who has played for long leads the guild in which she is found first; later ones become deputies. The resident who had
 * the seat steps back.
 */
function take_seat(world: World, guild: Guild, player: Player): void {
  const own = membership(player)
  if (own.seated) return
  own.seated = true
  // The guild may have been there before her.
  show_on(guild, player)
  if (!starting(player, { fresh: false, veteran: true }) || office_of(guild, player) !== MEMBER) return
  const leader = leader_of(world, guild)
  const office = leader && !is_resident(leader) ? DEPUTY : LEADER
  if (free_seats(world, guild, office) < 1) {
    const holder = members(world, guild).find((other) => is_resident(other) && office_of(guild, other) === office)
    if (!holder) return
    delete guild.offices[holder.user_id]
  }
  guild.offices[player.user_id] = office
}

/** Her guild; nothing while she has none. */
export function guild_of({ world, player }: Pick<Visit, 'world' | 'player'>): Guild | undefined {
  const guild = find_guild(world, profile(player).union_id)
  if (guild) take_seat(world, guild, player)
  return guild
}

/** Her guild, if she leads it. */
export function led(visit: Pick<Visit, 'world' | 'player'>): Guild | undefined {
  const guild = guild_of(visit)
  return guild && office_of(guild, visit.player) === LEADER ? guild : undefined
}

/** All guilds of a server, those that players have founded too. */
export function guilds_of(world: World, sid: number): Guild[] {
  const ids = new Set([...first_guilds(sid), ...Object.keys(guilds(world)).map(Number)])
  return [...ids]
    .flatMap((id) => find_guild(world, id) ?? [])
    .filter((guild) => guild.sid === sid && members(world, guild).length > 0)
}

/** She comes into the guild. */
export function admit(world: World, guild: Guild, player: Player, now: number): void {
  const own = membership(player)
  own.first = !own.left
  own.joined = now
  own.told = now
  own.seated = true
  own.total = 0
  own.week.num = 0
  show_on(guild, player)
  for (const other of guilds_of(world, guild.sid)) delete other.applicants[player.user_id]
}

/** A player founds it, and leads it. */
export function found(world: World, leader: Player, name: string, now: number): Guild {
  const id = 1 + Math.max(FIRST_FOUNDED, ...Object.keys(guilds(world)).map(Number))
  const guild = new_guild(id, leader.sid, name)
  guilds(world)[id] = guild
  admit(world, guild, leader, now)
  guild.offices[leader.user_id] = LEADER
  return guild
}

/** She is out of it. A guild without members is no more. */
export function dismiss(guild: Guild, player: Player, now: number): void {
  membership(player).left = now
  Object.assign(profile(player), { union_id: 0, union_name: '', union_levels: {} })
  delete guild.offices[player.user_id]
  for (const team of GUILD_LINEUPS) delete menagerie(player).teams[team]
}

/** The other members of her guild. */
export function mates(visit: Pick<Visit, 'world' | 'player'>): Player[] {
  const guild = guild_of(visit)
  return guild ? members(visit.world, guild).filter((other) => other !== visit.player) : []
}

/** Who has joined today does not fight with the guild, unless it is her first one. */
export function joined_today({ player, now }: Pick<Visit, 'player' | 'now'>): boolean {
  const { joined, first } = membership(player)
  return !first && joined >= day_start({ now }, DAWN)
}

const SPANS = { day: day_start, week: week_start }

/** A topic's own corner of a guild. With a span it is empty again when the guild's next day or week begins. */
export function by_guild<T extends object>(name: string, make: (guild: Guild) => T, span?: keyof typeof SPANS) {
  return (guild: Guild, at: Pick<Visit, 'now'>): T => {
    const since = span ? SPANS[span](at, DAWN) : 0
    const known = guild.kept[name]
    if (known?.since === since) return known.state as T
    const state = make(guild)
    guild.kept[name] = { since, state }
    return state
  }
}
