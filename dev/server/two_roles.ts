import type { Visit } from './define'
import { play } from './playing'
import { type Player, seconds } from './World'

/**
 * For tests of what two players do to each other: the role of the member who plays, and somebody else's on her server. By
 * `as`, either comes to the server so many seconds from now.
 */
export function two_roles(member = 'm1', epoch?: number) {
  const { world } = play(member, epoch).server
  const account = world.account('other')
  const [her] = world.players
  if (!her) throw new Error(`${member} has no role`)
  const other = world.create(account, her.sid, '路人')
  const as = (player: Player, later = 0): Visit => ({
    world,
    account,
    player,
    now: seconds() + later,
    say() {},
    add() {},
  })
  return { world, her, other, as }
}
