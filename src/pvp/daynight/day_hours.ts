import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { DAWN, DUSK } from '#pvp/state/day_rules'
import type { Countdown } from '#ui/text/CountdownUI'

export const is_day = (): boolean => Tools.check_time_zone2(DAWN, DUSK)

/** How long the bosses still fight, or when they come back. */
export function day_hours(done: () => void): Countdown {
  if (is_day()) return { until: Tools.get_hour_time(Tools.s_time, DUSK), text: Lang.dn_open_until, done }
  return { until: Tools.get_hour_time(Tools.s_time, DAWN, true), text: () => Lang.dn_closed, done }
}
