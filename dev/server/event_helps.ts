/** Friends who help each other in an event, and fight beside each other. */
import type { EventAlly } from '#core/names/messages/festival'
import { type Held, per_run } from './calendar'
import { daily } from './daily'
import type { Visit } from './define'
import { portrait, power } from './faces'
import { friends_of } from './friendships'
import { keepsakes } from './keepsakes'
import { stars_of } from './rivals'
import { find_tie } from './ties'
import type { Player } from './World'

const LONGEST_LOG = 30

/** Whom she has helped, the latest first; and how often she has been helped. */
export const helps = per_run('event_helps', () => ({ log: [] as { user_id: number; time: number }[], received: 0 }))

/** By act: whom she has helped today, and who has fought beside her. */
const today = daily('event_friends', (): Record<number, { helped: number[]; beside: number[] }> => ({}))

export function friends_today(visit: Visit, { act_id }: Held) {
  const day = today(visit)
  const own = day[act_id] ?? { helped: [], beside: [] }
  day[act_id] = own
  return own
}

/** Stars of the keepsake of that hero. */
export const keepsake_star = (player: Player, hero: number): number =>
  keepsakes(player).find(({ hero_id }) => Number(hero_id) === hero)?.star ?? 0

/** Her friends as fighters of that event, with its hero. */
export function event_friends(visit: Visit, run: Held, hero: number): EventAlly[] {
  const { world, player } = visit
  const { helped, beside } = friends_today(visit, run)
  return friends_of(world, player).map((friend) => ({
    ...portrait(friend),
    qinmi: find_tie(world, player, friend)?.qinmi ?? 0,
    zhanli: power(friend),
    keepsake_star: keepsake_star(friend, hero),
    awake_star: stars_of(friend, hero),
    skill: [],
    today_assist: Number(helped.includes(friend.user_id)),
    state: Number(beside.includes(friend.user_id)),
  }))
}

/** She has helped that friend: both are closer now, and it stands in her log. */
export function note_help(visit: Visit, run: Held, friend: Player): void {
  friends_today(visit, run).helped.push(friend.user_id)
  const { log } = helps(run)
  log.unshift({ user_id: friend.user_id, time: visit.now })
  log.splice(LONGEST_LOG)
  const tie = find_tie(visit.world, visit.player, friend)
  if (tie) tie.qinmi++
}
