/** Guilds of all servers of the zone, by what their members have reached together. */
import type { RealmPlace } from '#core/names/messages/guild'
import type { Visit } from './define'
import { type Guild, guilds_of } from './guilds'
import { war_zone } from './rivals'

/** The first places, and her own guild behind them if it is not among them. */
export function guild_places(
  { world }: Visit,
  own: Guild | undefined,
  damage_of: (guild: Guild) => number,
  first: number,
): RealmPlace[] {
  const rank = war_zone(world)
    .flatMap(({ sid }) => guilds_of(world, sid))
    .map((guild) => ({ guild, damage: damage_of(guild) }))
    .sort((a, b) => b.damage - a.damage)
    .map(({ guild: { id, name, badge, frame }, damage }, place) => ({
      id,
      name,
      logo: badge,
      frame_id: frame,
      damage,
      rank: place + 1,
    }))
  return rank.filter(({ id, rank: place }) => place <= first || id === own?.id)
}
