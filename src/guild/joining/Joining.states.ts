/*
 * Lists the situations in which the joining views can be looked at, each prepared by setting the
 * player's union_id to 0 first, since these views are for players without a guild.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { profile } from '#dev/server/profile'

/** She belongs to no guild. */
const alone = ({ player }: Visit): void => void Object.assign(profile(player), { union_id: 0 })

export const states = {
  cover: member('UnionFengMianAlert', { prepare: alone }),
  all: member('UnionScreen', { param: undefined, prepare: alone }),
  search: member('UnionScreen', { param: { tab: 1 }, prepare: alone }),
  found_by_id: member('UnionScreen', {
    param: { tab: 1 },
    prepare: alone,
    // The number must be typed before the tap, because the search reads the field at that moment.
    walk: async (game) => {
      await game.type('search_et', '3')
      await game.tap('search_b')
    },
  }),
  found: member('UnionScreen', { param: { tab: 2 }, prepare: alone }),
  guild: member('UnionScreen', { param: undefined, prepare: alone, walk: (game) => game.tap('晴光阁') }),
}
