/** When the guild's trials rest. */
import { OZ_COMMON } from '#core/names/common'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { DAWN, SUNDAY } from './rules'

const HOUR = 3600

export const is_sunday = (): boolean => times.check_time_zone(SUNDAY, 0, 24)
export const guild_rests = (): boolean => is_sunday() || server_clock.check_time_zone2(0, DAWN)

/** Which of the trials' days it is: 1 on Monday, 6 on Saturday, and none on a Sunday. The night belongs to the day before. */
export function trial_day(): number {
  const days = [1, 2, 3, 4, 5, 6]
  const today = days.find((day) => times.check_time_zone(day, 0, 24)) ?? 0
  return today && server_clock.check_time_zone2(0, DAWN) ? today - 1 : today
}

/**
 * Who has been reminded of the sugar pot since then is not reminded again, in seconds: it calls once in the week from Monday on, and
 * once more on a Sunday.
 */
export function pot_calls_since(): number {
  const today = times.get_hour_time(server_clock.s_time - DAWN * HOUR, DAWN)
  return today - Math.max(0, trial_day() - 1) * OZ_COMMON.TIMESTAMP_DAY
}

/** A Monday on which the trials' week began, in seconds. */
const FIRST_WEEK = 1_579_467_600

export const trial_week = (): number => Math.floor((server_clock.s_time - FIRST_WEEK) / OZ_COMMON.TIMESTAMP_WEEK)
