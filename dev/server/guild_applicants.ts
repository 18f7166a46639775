/** Whom a guild takes in: players who ask, and residents who have none and hear of it. */
import { guild_event } from '#guild/state/events'
import { join_rule } from '#guild/state/joining'
import { is_manager } from '#guild/state/offices'
import { admit, type Guild, guild_of, log_event, members, most_members, office_of } from './guilds'
import { everybody, is_resident, player_of, shuffled } from './others'
import { profile } from './profile'
import type { Player, World } from './World'

export const is_full = (world: World, guild: Guild): boolean => members(world, guild).length >= most_members(guild)

export function join(world: World, guild: Guild, player: Player, now: number): void {
  admit(world, guild, player, now)
  log_event(guild, { remark: guild_event.joined, u_name: player.name, time: now })
}

/** A resident without a guild who would come to this one. */
export function newcomer(world: World, guild: Guild, now: number): Player | undefined {
  if (guild.join_rule === join_rule.closed || is_full(world, guild)) return undefined
  const free = everybody(world, guild.sid).filter(
    (player) => is_resident(player) && !profile(player).union_id && !(player.user_id in guild.applicants),
  )
  return shuffled(free, guild.id + now)[0]
}

/**
 * Somebody has called for new members in the chat. Only who may accept them is heeded: a resident applies, or joins where
 * nobody has to be asked.
 */
export function hear_recruiter(world: World, user_id: number, now: number): void {
  const player = player_of(world, user_id)
  const guild = player && guild_of({ world, player })
  if (!guild || !is_manager(office_of(guild, player))) return
  const resident = newcomer(world, guild, now)
  if (!resident) return
  if (guild.join_rule === join_rule.at_once) join(world, guild, resident, now)
  else guild.applicants[resident.user_id] = now
}
