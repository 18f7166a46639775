/** How the guilds' contest stands, an event that has a stage in the court. */
import { is_listed } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { server_clock } from '#core/tools/server_clock'

export const CONTEST = 237

/** The server's hours in which it is fought. */
const OPENS = 7
const CLOSES = 24

/** By the number of its stage's picture. */
export enum contest_phase {
  running = 1,
  none = 2,
  resting = 3,
  results = 4,
  announced = 5,
}

export function phase_of_contest(): contest_phase {
  const run = retrv('Acty2Proxy').get_acty(CONTEST)
  const now = server_clock.s_time
  if (!run || !is_listed(run)) return contest_phase.none
  if (now < run.startTime) return contest_phase.announced
  if (now >= run.endTime) return contest_phase.results
  return server_clock.check_time_zone2(OPENS, CLOSES) ? contest_phase.running : contest_phase.resting
}
