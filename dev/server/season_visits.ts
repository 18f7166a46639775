/** What an arena's season keeps of a player besides her points: her first visit, her days, her battles. */
import { type Held, per_run } from './calendar'
import { day_of } from './daily'
import type { Visit } from './define'
import { new_log } from './rivals'

export const season_visits = per_run('season_visits', () => ({
  /** She has been in its war zone. */
  been: false,
  days: [] as number[],
  claimed: [] as number[],
  log: new_log(),
}))

/** On how many days of the season she has played. */
export function login_days(visit: Visit, run: Held): number {
  const { days } = season_visits(run)
  const today = day_of(visit)
  if (run.running && !days.includes(today)) days.push(today)
  return days.length
}
