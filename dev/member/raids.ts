import { arena_act } from '#pvp/state/arena_acts'
import { act_run } from '../server/calendar'
import type { Visit } from '../server/define'
import { kept } from '../server/handlers/raids'
import { season_visits } from '../server/season_visits'

/** For pictures and tests: she knows the season of raids, and has felled so many of its bosses before. */
export const in_raids =
  (felled = 0, talents = 0) =>
  (visit: Visit): void => {
    const run = act_run(visit, arena_act.raids)
    if (!run) throw new Error('The season of raids does not run')
    season_visits(run).been = true
    const own = kept(run)
    own.felled = Array.from({ length: felled }, (_, place) => place + 1)
    own.stage = Math.max(1, felled)
    own.talents = talents
  }
