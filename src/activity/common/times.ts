import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { period } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { type ActyTimeItem, is_over, is_running } from '../state/entry'

/** An end that is further away is not told. */
const FAR = 180 * OZ_COMMON.TIMESTAMP_DAY

export const time_line = (run: ActyTimeItem): string =>
  run.endTime - Tools.s_time >= FAR ? Lang.acty_ty016 : Lang.acty_ty002 + period(run)

/** Why nothing can be had of it now. */
export const why_closed = (run: ActyTimeItem): string | undefined =>
  is_running(run) ? undefined : is_over(run) ? Lang.acty_ty005 : Lang.acty_ty004
