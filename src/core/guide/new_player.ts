import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'

/** `OZ_MARK.IN_GUIDE` during her first guide. */
export const FIRST_HOURS = 5

/** Whether a new player is in her first guide. */
export const is_guided = (): boolean => OZ_MARK.IN_GUIDE === FIRST_HOURS

/** Counts how far new players come. */
export function report_step(key: string): void {
  if (is_guided()) fronts.notice(OZ_NOTICE.REPORT_GUIDE_KEY, { key })
}
