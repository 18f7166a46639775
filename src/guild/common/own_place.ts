import { Main } from '#core/Main'
import type { Num } from '#core/names/messages/fields'
import { own_face } from '#social/state/face'
import type { Ranking } from '#ui/ranks/places'

/** Her own row below a ranking of players: her place, or that she has none yet. */
export const own_place = <T extends { user_id?: Num | undefined }>(
  rows: readonly T[] | undefined,
): Pick<Ranking<T>, 'own' | 'unplaced'> => ({
  own: rows?.find(({ user_id }) => Number(user_id) === Main.USER_ID),
  unplaced: rows && { ...own_face(), point: 0 },
})
