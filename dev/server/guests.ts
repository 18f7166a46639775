import { day_of, type Moment } from './daily'
import { deed, deeds } from './deeds'
import { last_seen } from './profile'
import { corner, type Player } from './World'

/** Who has come by a player's invitation > when. */
export const guests = corner('guests', (): Record<number, number> => ({}))

export function welcome(host: Player, guest: Player, now: number): void {
  guests(host)[guest.user_id] = now
}

/** She logs in, or a new day finds her still playing. */
export function be_here({ player, now }: Moment): void {
  const seen = last_seen(player)
  if (day_of({ now: seen.time }) < day_of({ now })) deed({ player, now }, 'return')
  seen.time = now
}

/** On how many days a member's role has been here. */
export const days_here = (player: Player): number => 1 + deeds(player, 'return')
