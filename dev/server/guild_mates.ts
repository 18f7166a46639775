import type { Visit } from './define'
import { admit, guild_of } from './guilds'
import { profile } from './profile'
import { two_roles } from './two_roles'
import { type Player, seconds } from './World'

/** For tests: who leads a guild, another member of it, and how either comes to the server so long after that moment. */
export function guild_mates(start: number) {
  const { world, her: leader, other, as: visit } = two_roles('old1')
  profile(other).user_lv = 40
  const as = (player: Player, later = 0): Visit => ({ ...visit(player), now: start + later })
  const guild = guild_of(as(leader))
  if (!guild) throw new Error('She has no guild')
  admit(world, guild, other, seconds())
  return { leader, other, guild, as }
}
