import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { GUILD_WARS, type Hours } from './wars'

const HOUR = 3600

/** Of the server's day. */
export const hour_now = (): number => (server_clock.s_time - times.get_hour_time(server_clock.s_time, 0)) / HOUR

/** Is it such an hour of the server's day now? */
export const is_open_now = ([from, until]: Hours): boolean =>
  from < until ? server_clock.check_time_zone2(from, until) : !server_clock.check_time_zone2(until, from)

/** When the next of these battles begins or ends, as server time. */
export function next_change(): number {
  const battles = [...GUILD_WARS.values()].flatMap(({ rivals, boss }) => [...Object.values(rivals), boss ?? []].flat())
  const changes = battles.flatMap(({ hours }) => hours).map((hour) => times.get_hour_time(server_clock.s_time, hour))
  return Math.min(...changes.filter((time) => time > server_clock.s_time))
}
