import type { Visit } from './define'
import { shared } from './World'

/** States of `id_card`. */
export const [UNREGISTERED, MINOR, ADULT] = [0, 1, 2]

/** Neither name nor number is kept. */
interface Identity {
  id_card: number
  age: number
}

const identities = shared('identities', (): Record<string, Identity> => ({}))

export function identity({ world, account: { member_id } }: Pick<Visit, 'world' | 'account'>): Identity {
  const known = identities(world)
  const id_card = member_id.startsWith('guest') ? UNREGISTERED : member_id.startsWith('minor') ? MINOR : ADULT
  known[`member ${member_id}`] ??= { id_card, age: id_card === MINOR ? 14 : 30 }
  return known[`member ${member_id}`] as Identity
}
