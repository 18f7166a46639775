import { server } from '#core/time'

export const clock = {
  /** Server time in seconds. */
  get s_time(): number {
    return Math.floor(server.now() / 1000)
  },
  /** Server time in milliseconds. */
  get s_time2(): number {
    return server.now()
  },
}
