import { corner, type Player } from './World'

/** Who has come by a player's invitation > when. */
export const guests = corner('guests', (): Record<number, number> => ({}))

export function welcome(host: Player, guest: Player, now: number): void {
  guests(host)[guest.user_id] = now
}
