/** The puppet that the members of a guild fight each day from Monday to Saturday, and the pot of sugar beside it. */
import type { TrialPlace } from '#core/names/messages/guild'
import { POT_BONUS, pot_of, TRIES } from '#guild/state/puppet/rules'
import { type Blows, by_damage, dealt_by_all, no_blows, type Struggle } from './bosses'
import { DAY, week_start } from './daily'
import type { Visit } from './define'
import { card } from './faces'
import { by_guild, DAWN, type Guild, members } from './guilds'
import { is_resident } from './others'
import { rows } from './rows'
import type { Player } from './World'

/** What a resident who does everything deals in a day. */
const MIGHT = 400_000
export const DAYS = 6

const this_week = by_guild(
  'puppet',
  () => ({ days: {} as Record<number, Blows>, fed: {} as Record<number, number> }),
  'week',
)

/** 1 on a Monday, 7 on a Sunday. */
export const weekday = (at: Pick<Visit, 'now'>): number => Math.floor((at.now - week_start(at, DAWN)) / DAY) + 1

/** The fights of one day of this week. */
export function day_of_puppet(guild: Guild, visit: Visit, day: number): Struggle {
  const { days } = this_week(guild, visit)
  const since = week_start(visit, DAWN) + (day - 1) * DAY
  days[day] ??= no_blows()
  return {
    blows: days[day],
    fighters: members(visit.world, guild),
    key: `puppet ${since}`,
    since,
    until: Math.max(since, Math.min(visit.now, since + DAY)),
    might: MIGHT,
  }
}

/** Residents come one after the other in the course of the day. */
const fights_of = ({ blows, since, until }: Struggle, player: Player): number =>
  is_resident(player)
    ? Math.floor((TRIES * (until - since)) / DAY + (player.user_id % 10) / 10)
    : (blows.dealt[player.user_id]?.times ?? 0)

export const fights_of_all = (struggle: Struggle): number =>
  struggle.fighters.reduce((sum, player) => sum + fights_of(struggle, player), 0)

export const day_places = (struggle: Struggle): TrialPlace[] =>
  by_damage(struggle).map(({ player, damage }, place) => ({
    ...card(player),
    damage,
    cishu: fights_of(struggle, player),
    rank: place + 1,
  }))

const days_until = (visit: Visit): number[] =>
  Array.from({ length: Math.min(DAYS, weekday(visit)) }, (_, place) => place + 1)

/** What each member has done since Monday. */
export function week_places(guild: Guild, visit: Visit): TrialPlace[] {
  const sums = new Map<number, TrialPlace>()
  for (const place of days_until(visit).flatMap((day) => day_places(day_of_puppet(guild, visit, day)))) {
    const { damage = 0, cishu = 0 } = sums.get(Number(place.user_id)) ?? {}
    sums.set(Number(place.user_id), { ...place, damage: place.damage + damage, cishu: place.cishu + cishu })
  }
  return [...sums.values()].sort((a, b) => b.damage - a.damage).map((place, index) => ({ ...place, rank: index + 1 }))
}

export const week_damage = (guild: Guild, visit: Visit): number =>
  days_until(visit).reduce((sum, day) => sum + dealt_by_all(day_of_puppet(guild, visit, day)), 0)

/** Experience of a resident who does everything, each day. */
const SPOONS = 60

/** What each member has put into the pot this week. */
export const fed_by = (guild: Guild, visit: Visit, player: Player): number =>
  is_resident(player)
    ? Math.floor(SPOONS * weekday(visit) * ((player.user_id % 7) / 7))
    : (this_week(guild, visit).fed[player.user_id] ?? 0)

export function feed(guild: Guild, visit: Visit, exp: number): void {
  this_week(guild, visit).fed[visit.player.user_id] = fed_by(guild, visit, visit.player) + exp
}

/** What a member has put in stays when she leaves. */
export function pot(guild: Guild, visit: Visit): number {
  const residents = members(visit.world, guild).filter(is_resident)
  const fed = [
    ...Object.values(this_week(guild, visit).fed),
    ...residents.map((player) => fed_by(guild, visit, player)),
  ]
  return fed.reduce((sum, exp) => sum + exp, 0)
}

/** Percent that the pot adds to what everybody deals. */
export const pot_percent = (guild: Guild, visit: Visit): number =>
  POT_BONUS * pot_of(rows('GHTLSUPPLYBUFF'), pot(guild, visit)).level
