import type { Visit } from './define'
import { World } from './World'

/** For tests that call handlers themselves: a member with a new role, named like her, comes to the server. */
export function newcomer(member = 'm1', now = 0, world = new World()): Visit {
  const account = world.account(member)
  return { world, account, player: world.create(account, 1, member), now, say() {}, add() {} }
}
