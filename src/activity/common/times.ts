import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { is_ready } from '#core/tools/claims'
import { period } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { type ActyTimeItem, is_over, is_running } from '../state/entry'

/** An end that is further away is not told. */
const FAR = 180 * OZ_COMMON.TIMESTAMP_DAY

export const time_line = (run: ActyTimeItem): string =>
  run.endTime - Tools.s_time >= FAR ? Lang.acty_ty016 : Lang.acty_ty002 + period(run)

/** Why nothing can be had of that run now; one that there is no longer is over. */
export function why_closed(run: ActyTimeItem | undefined): string | undefined {
  if (run && is_running(run)) return undefined
  return !run || is_over(run) ? Lang.acty_ty005 : Lang.acty_ty004
}

/** The same for the run of an act that counts now. */
export const why_act_closed = (act: Id): string | undefined => why_closed(retrv('Acty2Proxy').get_acty(act))

/**
 * A task of that run as it stands now. While the run is closed nothing counts for the task, so that no way leads on, and
 * nothing can be claimed. Where an event gives its awards `late`, what she has reached by the end is still to be had.
 */
export function task_in(run: ActyTimeItem | undefined, task: Claimable, { late = false } = {}): Claimable {
  const closed = run && why_closed(run)
  if (!closed || (late && is_over(run) && is_ready(task))) return task
  const label = Lang.acty_badges[is_over(run) ? 'over' : 'soon']
  return { ...task, reached: false, way: undefined, too_early: closed, label }
}
