import { build } from '#core/config/build'
import { find_proxy } from '#core/facade/proxies'
import { server } from '#core/time'

const HOUR = 3_600_000

export const server_clock = {
  /** Server time in seconds. */
  get s_time(): number {
    return Math.floor(server.now() / 1000)
  },
  /** Server time in milliseconds. */
  get s_time2(): number {
    return server.now()
  },

  /** The server's time zone, in hours: that of all servers until one has named its own. */
  get shiqu(): number {
    return find_proxy('GameProxy')?.gmt ?? 8
  },

  /** Is it night whatever the hour? */
  get always_night(): boolean {
    return build.always_night
  },

  /** Is the server's hour at least `from` and below `to`? */
  check_time_zone2(from: number, to: number): boolean {
    const hour = Math.floor(server.now() / HOUR + server_clock.shiqu) % 24
    return hour >= from && hour < to
  },
}
