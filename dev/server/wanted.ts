import type { Phase } from './calendar'
import { DAY, day_start, HOUR, week_start } from './daily'
import { type Account, seconds } from './World'

/** What the id of a member "act..." asks for: "act249-273_ending_h20" has two events that end soon, at 20 o'clock; "_w2_h20" is next Tuesday. */
const WANTED = /^act(\d+(?:-\d+)*)(?:_(soon|day\d+|ending|over|off))?(?:_w([1-7]))?(?:_h(\d+))?/

interface Wanted {
  readonly acts: readonly number[]
  readonly phase: Phase
}

export function wanted_by({ member_id }: Account): Wanted | undefined {
  const [, acts, phase = 'open'] = WANTED.exec(member_id) ?? []
  return acts ? { acts: acts.split('-').map(Number), phase: phase as Phase } : undefined
}

/** By how many seconds her clock is ahead of the world's: it showed the wanted day of the week and hour when she first came. */
export function ahead(account: Account): number {
  if (account.ahead === undefined) {
    const now = seconds()
    const [, , , weekday, hour] = WANTED.exec(account.member_id) ?? []
    const today = (day_start({ now }) - week_start({ now })) / DAY + 1
    const days = weekday ? (Number(weekday) - today + 7) % 7 : 0
    account.ahead = days * DAY + (hour ? day_start({ now }) + Number(hour) * HOUR - now : 0)
  }
  return account.ahead
}
