import { arena_act } from '#pvp/state/arena_acts'
import { act_run } from '../server/calendar'
import type { Visit } from '../server/define'
import { season_visits } from '../server/season_visits'

/** For pictures and tests: she has been in the asura arena. */
export function in_asura(visit: Visit): void {
  const run = act_run(visit, arena_act.asura)
  if (!run) throw new Error('The asura arena does not run')
  season_visits(run).been = true
}
