/** Who is whose friend, and how a player's lists show another. */
import type { FriendEntry } from '#core/names/messages/social'
import { APPLICATION_TIME, DAILY_GIFTS, is_friend } from '#social/state/friends'
import { daily } from './daily'
import type { Visit } from './define'
import { portrait } from './faces'
import { fort } from './forts'
import { manner } from './others'
import { level } from './profile'
import { find_tie, guanxi, type Tie, ties_of } from './ties'
import { corner, type Player, type World } from './World'

const MOST_FRIENDS = 100

/** Whom she has visited today, and whose stamina she has received. */
export const today = daily('friends', () => ({ visited: [] as number[], received: [] as number[] }))

/** Her own names for her friends, by id. */
export const remarks = corner('remarks', (): Record<number, string> => ({}))

export const befriended = (tie?: Tie): boolean => is_friend(guanxi(tie))

/** Those with such a tie to her: her companion first, then by level, an order that visits and gifts leave alone. */
export const tied = (world: World, player: Player, by: (tie: Tie, other: Player) => unknown): Player[] =>
  ties_of(world, player)
    .filter(({ tie, other }) => by(tie, other))
    .sort((a, b) => Number(!!b.tie.companions) - Number(!!a.tie.companions) || level(b.other) - level(a.other))
    .map(({ other }) => other)

export const friends_of = (world: World, player: Player): Player[] => tied(world, player, befriended)

export const is_full = (world: World, player: Player): boolean =>
  manner(player) === 'full' || friends_of(world, player).length >= MOST_FRIENDS

/** Has that player asked for the other's friendship, and not too long ago? */
export const has_applied = (tie: Tie | undefined, from: Player, now: number): boolean =>
  tie?.application?.from === from.user_id && now < tie.application.time + APPLICATION_TIME

/** A friend's visit brings stamina. Willing residents come every day. */
const has_brought = ({ world, player, now }: Visit, other: Player): boolean =>
  befriended(find_tie(world, player, other)) &&
  (manner(other) ? manner(other) === 'willing' : today({ player: other, now }).visited.includes(player.user_id))

/** The friends whose stamina she can still receive today. */
export function waiting_stamina(visit: Visit): Player[] {
  const { received } = today(visit)
  return friends_of(visit.world, visit.player)
    .filter((other) => has_brought(visit, other) && !received.includes(other.user_id))
    .slice(0, DAILY_GIFTS - received.length)
}

export function entry_of(visit: Visit, other: Player): FriendEntry {
  const { world, player, now } = visit
  const tie = find_tie(world, player, other)
  const { visited, received } = today(visit)
  const { user_id } = other
  return {
    ...portrait(other),
    name: remarks(player)[user_id] ?? other.name,
    qinmi: tie?.qinmi ?? 0,
    guanxi: guanxi(tie),
    bf: Number(visited.includes(user_id)),
    apply: Number(has_applied(tie, player, now)),
    shouli: Number(received.includes(user_id)),
    is_sanction: Number(fort(world, other, now).sanction.until > now),
  }
}
