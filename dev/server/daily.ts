import type { Visit } from './define'
import { corner, type Player } from './World'

/** A player at a time: a visit, or somebody whom a visit concerns. */
export type Moment = Pick<Visit, 'player' | 'now'>

export const HOUR = 3600
export const DAY = 24 * HOUR

/** The game keeps the time of Beijing. */
const ZONE = 8 * HOUR
/** Day 0 was a Thursday. */
const FIRST_MONDAY = 4

/** The number of the day. Days change at `hour` o'clock. */
export const day_of = ({ now }: Pick<Visit, 'now'>, hour = 0): number => Math.floor((now + ZONE - hour * HOUR) / DAY)

/** When this day began, in seconds. */
export const day_start = (at: Pick<Visit, 'now'>, hour = 0): number => day_of(at, hour) * DAY - ZONE + hour * HOUR

/** When this week's Monday began, in seconds. */
export const week_start = (at: Pick<Visit, 'now'>, hour = 0): number =>
  day_start(at, hour) - ((day_of(at, hour) - FIRST_MONDAY) % 7) * DAY

/** A corner that begins anew each day, at `hour` o'clock. */
export function daily<T extends object>(name: string, make: (player: Player) => T, hour = 0): (at: Moment) => T {
  const kept = corner(name, (): { day?: number; today?: T } => ({}))
  return (at) => {
    const own = kept(at.player)
    const day = day_of(at, hour)
    if (own.day !== day || !own.today) {
      own.today = make(at.player)
      own.day = day
    }
    return own.today
  }
}
