import { clock } from '#core/tools/clock'
import type { Hours } from './wars'

/** Is it such an hour of the server's day now? */
export const is_open_now = ([from, until]: Hours): boolean =>
  from < until ? clock.check_time_zone2(from, until) : !clock.check_time_zone2(until, from)
