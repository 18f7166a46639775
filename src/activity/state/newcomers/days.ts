import { retrv } from '#core/facade/proxies'
import type { WelfareStep } from '../welfare/steps'

export const SEVEN_DAYS = 4000

/** The days of the run, or of the one that is on. */
export function seven_days(id?: string | number): WelfareStep[] {
  const activities = retrv('Acty2Proxy')
  return activities.get_welfare_info(id || activities.check_acty_by_type(SEVEN_DAYS))
}
