import { STONES } from '#activity/state/wheel/rules'
import { item } from '#core/growth/cost'
import type { AwardEntry } from '#core/tools/awards'
import { run_of } from './calendar'
import { day_start } from './daily'
import { deeds } from './deeds'
import type { Visit } from './define'

/** The spirit stones, each with the number of a day's stages that leaves one. */
const STAGES_FOR = { 2038: 8, 2039: 15, 2040: 25, 2041: 60 }

/** What the stage that she has just won leaves while the stones can be exchanged. */
export function stones_left(visit: Visit): AwardEntry[] {
  if (!run_of(visit, STONES * 100)?.running) return []
  const won = deeds(visit.player, 'fuben1', day_start(visit))
  return Object.entries(STAGES_FOR).flatMap(([id, stages]) => (won % stages ? [] : item(Number(id), 1)))
}
