import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { Num } from '#core/names/messages/fields'
import { own_face } from '#social/state/face'
import type { Ranking } from '#ui/ranks/places'

/** Her own row below a ranking of players: her place, or that she has none. The list may end before her: then `point` is hers. */
export const own_place = <T extends { user_id?: Num | undefined }>(
  rows: readonly T[] | undefined,
  point = 0,
): Pick<Ranking<T>, 'own' | 'unplaced'> => ({
  own: rows?.find(({ user_id }) => Number(user_id) === Main.USER_ID),
  unplaced: rows && { ...own_face(), point },
})

/** Likewise her guild, below a ranking of guilds. */
export function own_guild<T extends object>(rows: readonly T[] | undefined): Pick<Ranking<T>, 'own' | 'unplaced'> {
  const { union_id, union_name: name, union_lv: level, cur_huizhang: badge } = retrv('UnionProxy')
  return {
    own: rows?.find((place) => 'id' in place && place.id === union_id),
    unplaced: rows && { name, level, badge, point: 0 },
  }
}
