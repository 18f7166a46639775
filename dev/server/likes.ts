/** Likes in halls of fame and on podiums: one a day for each list, or as many as it says. */
import type { Num } from '#core/names/messages/fields'
import { may_like } from '#core/tools/likes'
import { daily, type Moment } from './daily'
import type { Visit } from './define'
import { shared, type World } from './World'

const received = shared('likes', (): Record<string, number> => ({}))
const given = daily('likes_given', (): Record<string, number> => ({}))
const liked = daily('liked', (): Record<string, number[]> => ({}))

/** What residents have given each other before anybody plays. */
const usual = (target: Num): number => (Number(target) * 7919) % 1200

/** How often somebody was liked in the list `key`. */
export const likes_of = (world: World, key: string, target: Num): number =>
  usual(target) + (received(world)[`${key}|${target}`] ?? 0)

/** Her counter of today, as replies send it. */
export const likes_given = (at: Moment, key: string): { num: number } => ({ num: given(at)[key] ?? 0 })

/** Whom she has liked in it today. */
export const liked_today = (at: Moment, key: string): readonly number[] => liked(at)[key] ?? []

/** Nothing when she has given hers today. That there is such a target is the caller's to check. */
export function like(
  visit: Visit,
  key: string,
  target: Num,
  most?: number,
): { like_num: number; num: number } | undefined {
  const { num } = likes_given(visit, key)
  if (!may_like({ num }, most)) return undefined
  const all = received(visit.world)
  all[`${key}|${target}`] = (all[`${key}|${target}`] ?? 0) + 1
  given(visit)[key] = num + 1
  liked(visit)[key] = [...liked_today(visit, key), Number(target)]
  return { like_num: likes_of(visit.world, key, target), num: num + 1 }
}
