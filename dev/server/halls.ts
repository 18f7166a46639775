/** Halls of fame between two runs of an event: who was best in the last one. */
import type { LikeInSeason, SeasonPlace } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { hall_look } from '#guild/state/contest/rules'
import { HALL, war_like } from '#guild/state/seasons/wars'
import type { Visit } from './define'
import { like, likes_given } from './likes'

interface Hall {
  /** Names its likes. */
  key: string
  leaders(): SeasonPlace[]
  /** Those that take part, where it is one of several servers. */
  servers?: { sid_name: string }[]
}

/** By event; nothing while it has none. */
export const halls = new Map<number, (visit: Visit) => Hall | undefined>()

export function look_into_hall(visit: Visit, act: Num | undefined) {
  const hall = halls.get(Number(act ?? 0))?.(visit)
  if (!hall) return { state: hall_look.closed }
  const { leaders, key, servers } = hall
  return {
    state: hall_look.told,
    data: leaders(),
    like_num: likes_given(visit, key),
    ...(servers && { server: servers }),
  }
}

/** One of those in it gets a heart a day. */
export function like_in_hall(visit: Visit, { act_id, target_id }: LikeInSeason) {
  const hall = halls.get(Number(act_id))?.(visit)
  if (!hall?.leaders().some(({ user_id }) => Number(user_id) === Number(target_id))) return { state: war_like.nobody }
  const given = like(visit, hall.key, target_id)
  if (!given) return { state: war_like.used_up }
  return { state: war_like.done, type: HALL, target_id: Number(target_id), ...given }
}
