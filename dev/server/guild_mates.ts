import type { Visit } from './define'
import { admit, guild_of } from './guilds'
import { play } from './playing'
import { profile } from './profile'
import { type Player, seconds } from './World'

/** For tests: who leads a guild, another member of it, and how either comes to the server so long after that moment. */
export function guild_mates(start: number) {
  const { world } = play('old1').server
  const account = world.account('other')
  const [leader] = world.players as [Player]
  const other = world.create(account, leader.sid, '路人')
  profile(other).user_lv = 40
  const as = (player: Player, later = 0): Visit => ({ world, account, player, now: start + later, say() {}, add() {} })
  const guild = guild_of(as(leader))
  if (!guild) throw new Error('She has no guild')
  admit(world, guild, other, seconds())
  return { leader, other, guild, as }
}
