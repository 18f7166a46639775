import { OZ_COMMON } from '#core/names/common'
import { clock as device } from '#engine/clock'
import { server_clock } from './server_clock'

const { TIMESTAMP_DAY } = OZ_COMMON

/** Hours, days and weekdays of the server's time zone, in seconds. */
export const times = {
  /** Seconds between the server's wall clock and the device's, now and at another time: the device may keep summer time. */
  get offset_GMT(): number {
    return times.offset_at(device.epoch() / 1000)
  },
  offset_at: (seconds: number): number => server_clock.shiqu * 3600 + new Date(seconds * 1000).getTimezoneOffset() * 60,

  /** When that hour of that day is; 24 is the next midnight. With `next` the first one that is still to come. */
  get_hour_time(seconds = server_clock.s_time, hour = 0, next = false): number {
    const zone = server_clock.shiqu * 3600
    const midnight = Math.floor((seconds + zone) / TIMESTAMP_DAY) * TIMESTAMP_DAY - zone
    const time = midnight + hour * 3600
    return next && time <= seconds ? time + TIMESTAMP_DAY : time
  },
  getTsByToday: (hour = 0): number => times.get_hour_time(server_clock.s_time, hour),
  /** The server's date, such as "2026-03-09". */
  date_of: (seconds = server_clock.s_time, zone = server_clock.shiqu): string =>
    new Date((seconds + zone * 3600) * 1000).toISOString().slice(0, 10),
  get_time_byday: (days: number): number => days * TIMESTAMP_DAY,

  /** Is it that weekday, 1 Monday to 7 Sunday, and its hour at least `from` and below `to`? */
  check_time_zone(weekday: number, from: number, to: number): boolean {
    const days = Math.floor((server_clock.s_time + server_clock.shiqu * 3600) / TIMESTAMP_DAY)
    return ((days + 3) % 7) + 1 === weekday && server_clock.check_time_zone2(from, to)
  },
}
