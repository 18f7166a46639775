/*
 * Joins the state of each trial with her rank, anew on every call.
 */
import { retrv } from '#core/facade/proxies'
import { TRIALS } from '../state/temple/trial_rules'
import type { TrialCell } from './TempleFbRender'

/** The trials as their cells show them. */
export function trial_cells(): TrialCell[] {
  const rank = retrv('GameProxy').user_xlv
  return TRIALS.flatMap((id) => {
    // A trial without data gets no cell.
    const trial = retrv('TempleProxy').get_fuben_data(id)
    if (!trial) return []
    const { xlv, num, max, time } = trial
    // The rank xlv itself already opens it.
    return { id, xlv, suo: xlv > rank, num, max, time }
  })
}
