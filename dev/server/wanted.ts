import type { Phase } from './calendar'
import { day_start, HOUR } from './daily'
import { type Account, seconds } from './World'

/** What the id of a member "act..." asks for: "act249-273_ending_h20" has two events that end soon, at 20 o'clock. */
const WANTED = /^act(\d+(?:-\d+)*)(?:_(soon|day\d+|ending|over|off))?(?:_h(\d+))?/

interface Wanted {
  readonly acts: readonly number[]
  readonly phase: Phase
}

export function wanted_by({ member_id }: Account): Wanted | undefined {
  const [, acts, phase = 'open'] = WANTED.exec(member_id) ?? []
  return acts ? { acts: acts.split('-').map(Number), phase: phase as Phase } : undefined
}

/** By how many seconds her clock is ahead of the world's: it showed the wanted hour when she first came. */
export function ahead(account: Account): number {
  if (account.ahead === undefined) {
    const now = seconds()
    const hour = WANTED.exec(account.member_id)?.[3]
    account.ahead = hour ? day_start({ now }) + Number(hour) * HOUR - now : 0
  }
  return account.ahead
}
