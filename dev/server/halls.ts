/** Halls of fame between two runs of an event: who was best in the last one. */
import type { SeasonPlace } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import type { Visit } from './define'
import { known_of } from './handlers/names'
import { like, likes_given } from './likes'
import { player_of } from './others'

interface Hall {
  /** Names its likes. */
  key: string
  leaders(): SeasonPlace[]
}

/** By event; nothing while it has none. */
export const halls = new Map<number, (visit: Visit) => Hall | undefined>()

/** Everybody in a hall is seen as she is dressed, with what her profile says. */
export const seen_whole = ({ world }: Visit, leaders: readonly SeasonPlace[]): SeasonPlace[] =>
  leaders.map((place) => {
    const player = player_of(world, place.user_id)
    return { ...place, ...(player && known_of(player)) }
  })

/** One of those in it gets a heart a day. */
export function look_into_hall(visit: Visit, act: Num, liked: Num | undefined) {
  const hall = halls.get(Number(act))?.(visit)
  if (!hall) return { data: [] }
  const is_there = hall.leaders().some(({ user_id }) => Number(user_id) === Number(liked))
  if (liked !== undefined && is_there) like(visit, hall.key, liked)
  return { data: seen_whole(visit, hall.leaders()), like_num: likes_given(visit, hall.key) }
}
