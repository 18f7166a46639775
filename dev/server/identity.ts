import { day_of, HOUR } from './daily'
import type { Visit } from './define'
import { shared } from './World'

/** States of `id_card`. */
export const UNREGISTERED = 0
export const MINOR = 1
export const ADULT = 2

/** Neither name nor number is kept. */
interface Identity {
  id_card: number
  age: number
  /** The day that a minor has last played, and when her time of that day ends. */
  day?: number
  until?: number
  /** The gift for the registration has been given. */
  thanked?: boolean
}

const identities = shared('identities', (): Record<string, Identity> => ({}))

export function identity({ world, account: { member_id } }: Pick<Visit, 'world' | 'account'>): Identity {
  const known = identities(world)
  const id_card = member_id.startsWith('guest') ? UNREGISTERED : member_id.startsWith('minor') ? MINOR : ADULT
  known[`member ${member_id}`] ??= { id_card, age: id_card === MINOR ? 14 : 30 }
  return known[`member ${member_id}`] as Identity
}

/** Seconds that a minor may still play today: her hour begins when she comes. Nobody counts for the others. */
export function time_left(visit: Pick<Visit, 'world' | 'account' | 'now'>): number | undefined {
  const own = identity(visit)
  if (own.id_card !== MINOR) return undefined
  if (own.day !== day_of(visit)) {
    own.day = day_of(visit)
    own.until = visit.now + HOUR
  }
  return (own.until ?? 0) - visit.now
}
