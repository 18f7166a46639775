import { arena_act } from '#pvp/state/arena_acts'
import { act_run } from '../server/calendar'
import type { Visit } from '../server/define'
import { kept } from '../server/handlers/duel_trial'

/** For pictures and tests: she has been in the trial of the duel season, as far as `standing` says. */
export const in_duel_trial =
  (standing: Partial<ReturnType<typeof kept>> = {}) =>
  (visit: Visit): void => {
    const run = act_run(visit, arena_act.duels)
    if (!run) throw new Error('The duel season does not run')
    Object.assign(kept(run), standing)
  }
