/** What a player's invitations have brought. */
import type { COUNTED } from '#activity/state/invitations/rules'
import { INVITES } from '#activity/state/invitations/rules'
import { type Held, run_of } from './calendar'
import { day_of } from './daily'
import { deed, deeds } from './deeds'
import type { Visit } from './define'
import { card } from './faces'
import { days_here, guests, welcome } from './guests'
import { payments } from './ledger'
import { is_resident, manner, player_of, residents, shuffled } from './others'

/** So many residents follow a player's word in a run. What each of them pays a day. */
const MOST = 12
const SPENDING = 6

export const invitations_run = (visit: Visit): Held | undefined => run_of(visit, INVITES * 100)

/** Who has come since the run began, with the days on which she was here, and what she has paid. */
export function guests_of({ world, player, now }: Visit, run: Held) {
  return Object.entries(guests(player)).flatMap(([id, came]) => {
    const guest = came >= run.start && player_of(world, id)
    if (!guest) return []
    const days = is_resident(guest) ? day_of({ now }) - day_of({ now: came }) + 1 : days_here(guest)
    const orders = payments(guest, { start: came, end: now })
    const paid = is_resident(guest) ? SPENDING * days : orders.reduce((sum, { num }) => sum + num, 0)
    return { ...card(guest), days, paid }
  })
}

/** How far she has come with each kind of step. */
export function invited(visit: Visit, run: Held): Record<(typeof COUNTED)[number], number> {
  const friends = guests_of(visit, run)
  const grown = (level: number) => friends.filter((friend) => friend.level >= level).length
  const true_for = (days: number) => friends.filter((friend) => friend.days >= days).length
  return {
    share_num: deeds(visit.player, 'share', run.start),
    nuli_toal: deeds(visit.player, 'invitation', run.start),
    level10: grown(10),
    level20: grown(20),
    level30: grown(30),
    login2: true_for(2),
    login3: true_for(3),
    login7: true_for(7),
    pay_total: friends.reduce((sum, { paid }) => sum + paid, 0),
  }
}

/** She has told others of the game. While invitations count, a resident comes. */
export function spread_word(visit: Visit): void {
  const { world, player, now } = visit
  const run = invitations_run(visit)
  deed(visit, 'share')
  if (!run?.running) return
  const here = guests_of(visit, run).map(({ user_id }) => user_id)
  if (here.length >= MOST) return
  const next = shuffled(residents(world), player.user_id).find(
    (other) => other.sid === player.sid && manner(other) === 'willing' && !here.includes(other.user_id),
  )
  if (next) welcome(player, next, now)
}
