/** The season of the palaces as all players of a world share it: who sits where, and what that has brought her. */
import {
  hourly_yield,
  NO_SEAT,
  PALACE_HERO,
  palaces,
  type Seat,
  seats_in,
  star_bonus_percent,
} from '#pvp/state/palace_rules'
import type { Held } from './calendar'
import { DAY, HOUR } from './daily'
import type { Visit } from './define'
import { is_resident, player_of, residents } from './others'
import { profile } from './profile'
import { type FightLog, new_log, own_numbers, stars_of } from './rivals'
import { type Player, shared, type World } from './World'

/** Who sits there, 0 for the palace's guard, and until when nobody may challenge her. */
interface Chair {
  user_id: number
  until: number
}

/** What a player has come to in the season. */
interface Contender {
  points: number
  /** Up to then they are counted. */
  since: number
  log: FightLog
  /** She has been there, and has sat in a palace. */
  greeted: boolean
  seated: boolean
  /** The day on which a resident has last attacked her seat. */
  attacked: number
}

interface Season {
  start: number
  end: number
  /** By palace, the best seat first. */
  chairs: Record<number, Chair[]>
  contenders: Record<number, Contender>
}

/** By their starts: who plays from the same day on meets in the same palaces. */
const seasons = shared('palaces', (): Record<number, Season> => ({}))

/** After that time nobody looks at a season any more. */
const FORGOTTEN = 30 * DAY
/** Who has just taken a seat keeps it for so long. */
const PROTECTED = HOUR / 6

/** Weaker residents have no seat. */
const WEAKEST = 28

/** At first some guilds hold whole palaces; in the others every third seat is free, and the last ones have the weakest players. */
function first_chairs(world: World): Season['chairs'] {
  const strongest = residents(world)
    .filter((player) => profile(player).user_lv >= WEAKEST)
    .sort((one, other) => profile(other).user_lv - profile(one).user_lv)
  const guilds = [...new Set(strongest.map((player) => profile(player).union_id))].filter(Boolean)
  const seated = new Set<Player>()
  const chair = (player: Player | undefined): Chair => {
    if (player) seated.add(player)
    return { user_id: player?.user_id ?? 0, until: 0 }
  }
  const places = palaces().map(({ id }, rank): [number, Chair[]] => {
    const seats = Array.from({ length: seats_in(id) }, (_, place) => place)
    const guild = rank % 3 ? undefined : guilds[rank / 3]
    const members = strongest.filter((player) => guild && profile(player).union_id === guild)
    if (members.length >= seats.length) return [id, seats.map((place) => chair(members[place]))]
    const from = Math.floor((strongest.length * rank) / palaces().length)
    const free = strongest.slice(from).filter((each) => !seated.has(each))
    return [id, seats.map((place) => chair(place % 3 === 2 ? undefined : free[place]))]
  })
  return Object.fromEntries(places)
}

export function season_of({ world, now }: Visit, { start, end }: Held): Season {
  const all = seasons(world)
  for (const key of Object.keys(all)) if (Number(key) < now - FORGOTTEN) delete all[Number(key)]
  all[start] ??= { start, end, chairs: first_chairs(world), contenders: {} }
  return all[start]
}

export function contender(season: Season, player: Player): Contender {
  const { user_id } = player
  season.contenders[user_id] ??= {
    points: 0,
    since: season.start,
    log: new_log(own_numbers(player)),
    greeted: false,
    seated: false,
    attacked: 0,
  }
  return season.contenders[user_id]
}

const guild_of = (world: World, { user_id }: Chair): number => {
  const player = user_id ? player_of(world, user_id) : undefined
  return player ? profile(player).union_id : 0
}

/** The guild that holds all of a palace, by somebody who sits there; nothing while nobody does. */
export function holder(world: World, season: Season, palace: number): Player | undefined {
  const chairs = season.chairs[palace] ?? []
  const [guild = 0, ...others] = chairs.map((chair) => guild_of(world, chair))
  return guild && others.every((other) => other === guild) ? player_of(world, chairs[0]?.user_id) : undefined
}

export function seat_of(world: World, season: Season, { user_id }: Player): Seat {
  for (const [key, chairs] of Object.entries(season.chairs)) {
    const place = chairs.findIndex((chair) => chair.user_id === user_id)
    if (place >= 0) return [Number(key), place + 1, Number(!!holder(world, season, Number(key)))]
  }
  return NO_SEAT
}

/** Books what her seat has yielded up to now. */
export function count_points(world: World, season: Season, player: Player, now: number): Contender {
  const own = contender(season, player)
  const until = Math.min(now, season.end)
  const hours = Math.max(0, until - own.since) / HOUR
  const bonus = 1 + star_bonus_percent(stars_of(player, PALACE_HERO)) / 100
  own.points += hours * hourly_yield(seat_of(world, season, player)) * bonus
  own.since = Math.max(own.since, until)
  return own
}

/** Whose yield depends on who sits in a palace. */
function count_all(world: World, season: Season, palace: number, now: number): void {
  for (const { user_id } of season.chairs[palace] ?? []) {
    const player = user_id ? player_of(world, user_id) : undefined
    if (player && !is_resident(player)) count_points(world, season, player, now)
  }
}

/** She sits there now; her old seat is free. */
export function take_seat(world: World, season: Season, player: Player, at: Seat, now: number): void {
  const [palace, position] = at
  const [left, place] = seat_of(world, season, player)
  for (const id of [left, palace]) count_all(world, season, id, now)
  count_points(world, season, player, now)
  const old = season.chairs[left]?.[place - 1]
  if (old) {
    old.user_id = 0
    old.until = 0
  }
  const chair = season.chairs[palace]?.[position - 1]
  if (chair) {
    chair.user_id = player.user_id
    chair.until = now + PROTECTED
  }
  contender(season, player).seated = true
}
