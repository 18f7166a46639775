import { OZ_COMMON } from '#core/names/common'
import { format } from './format'
import { server_clock } from './server_clock'
import { times } from './times'

/** How long it is until a server time: "2天14时", on the last day "05:41:20". */
export function rest_of(end: number): string {
  const rest = Math.max(0, end - server_clock.s_time)
  return rest < OZ_COMMON.TIMESTAMP_DAY ? format.format_second(rest) : format.format_second1(rest, 'rs')
}

/**
 * A server time as the server's own calendar has it, in words; the pattern is that of `format_time`. The device may have
 * another summer time at the moment that it is made to write.
 */
export const date_text = (time: number, pattern = 'yrsf'): string =>
  format.format_time(time + times.offset_at(time + times.offset_at(time)), pattern, { ch: true })

/** From when until when. */
export const period = ({ startTime, endTime }: { startTime: number; endTime: number }): string =>
  [startTime, endTime].map((time) => date_text(time)).join(' － ')
