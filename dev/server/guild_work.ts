/** What members do for their guild. Residents do their share without anybody asking. */
import { guild_event } from '#guild/state/events'
import { union_jx_max } from '#guild/state/tracks'
import { DAY, day_of, day_start, week_start } from './daily'
import type { Visit } from './define'
import { last_login } from './faces'
import { by_guild, DAWN, type Guild, log_event, members, membership, show_changes } from './guilds'
import { is_resident, shuffled } from './others'
import { share } from './ranks'
import type { Player, World } from './World'

/** What somebody who does all there is to do contributes in a day. */
const DAILY = 500
/** Contributions come in steps of the smallest donation. */
const STEP = 50
/** Residents whose donations the log tells each day. */
const SEEN_DONORS = 3

type Now = Pick<Visit, 'now'>

const done_since = (resident: Player, since: number, now: number): number =>
  Math.floor((share(resident, 'contribution', since, now) * DAILY) / STEP) * STEP

/** Who has not been seen for a day gives nothing. */
const is_about = (resident: Player, { now }: Now): boolean => now - last_login(resident) < DAY

/** This week's, and all since she has joined. */
export function contribution(player: Player, at: Now): { week: number; total: number } {
  const monday = week_start(at, DAWN)
  const { joined, total, week } = membership(player)
  if (!is_resident(player)) return { week: week.start === monday ? week.num : 0, total }
  return { week: done_since(player, Math.max(joined, monday), at.now), total: done_since(player, joined, at.now) }
}

export function contribute(player: Player, at: Now, num: number): void {
  const own = membership(player)
  own.week = { start: week_start(at, DAWN), num: contribution(player, at).week + num }
  own.total += num
}

/** By this the guilds are ranked. */
export const activity = (world: World, guild: Guild, at: Now): number =>
  members(world, guild).reduce((sum, player) => sum + contribution(player, at).week, 0)

/** Up to which day the residents' donations have been built in. */
const built = by_guild('built', () => ({ day: 0 }))

/** What residents have donated since somebody last looked goes to all tracks alike. */
export function build(world: World, guild: Guild, at: Now): void {
  const today = day_of(at, DAWN)
  const last = built(guild, at)
  // It begins with the donations of the day before.
  const days = last.day ? today - last.day : 1
  last.day = today
  if (days <= 0) return
  const residents = members(world, guild).filter((player) => is_resident(player) && is_about(player, at))
  for (const donor of shuffled(residents, guild.id + today).slice(0, SEEN_DONORS))
    log_event(guild, { remark: guild_event.gave_silver, u_name: donor.name, time: day_start(at, DAWN) })
  const gained = residents.reduce((sum, player) => sum + done_since(player, 0, days * DAY), 0)
  for (let track = 1; track <= union_jx_max; track++)
    guild.exp[track] = (guild.exp[track] ?? 0) + Math.floor(gained / union_jx_max)
  show_changes(world, guild)
}
