import { DAY } from './daily'
import type { Visit } from './define'
import { profile } from './profile'
import { corner, seconds } from './World'

/** For so long she is welcomed. */
const WELCOME = 14 * DAY

/** Who was away for long: since when she is back, and what she has claimed since. */
export const comeback = corner('comeback', () => ({
  since: seconds(),
  days: [] as number[],
  gift: false,
  points: 0,
  claimed: [] as number[],
}))

/** Is she welcomed now? */
export const is_returning = ({ player, now }: Visit): boolean =>
  !!profile(player).was_away && now < comeback(player).since + WELCOME

/** What the login tells of it. */
export const returning_data = (visit: Visit) =>
  is_returning(visit) ? { goback: 1, hzgl_time: comeback(visit.player).since } : {}
