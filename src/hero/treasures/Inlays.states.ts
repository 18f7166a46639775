/*
 * Lists the states in which the treasure screens can be shown, each as a member who enters, is
 * prepared if need be, and taps to the wanted view.
 */
import { member } from '#dev/member/member'
import { casket } from '#dev/server/gems'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

/**
 * Gives the member a stock of treasures first; the result of give is dropped, as nothing here uses
 * it.
 */
const stocked = (visit: Parameters<typeof give>[0]) => void give(visit, '4#1035#300|4#1032#9')
/**
 * The seats screen with that stock; without further taps it is shown just as it opens.
 */
const seats = (who: string, ...taps: string[]) =>
  member('ZhenBaoXQianScreen', { who, prepare: stocked, walk: (game) => game.tap(...taps) })

/**
 * The state none empties the casket in place, while no_dust goes the same way as refine but
 * without the added stock.
 */
export const states: States = {
  treasures: member('ZhenBaoScreen', { who: 'old1' }),
  none: member('ZhenBaoScreen', { who: 'm1', prepare: ({ player }) => void casket(player).treasures.splice(0) }),
  special: member('ZhenBaoScreen', { who: 'old1', walk: (game) => game.tap('特殊') }),
  merge: member('ZhenBaoScreen', { who: 'old1', walk: (game) => game.tap('merge_b') }),
  merge_all: member('ZhenBaoScreen', { who: 'old1', walk: (game) => game.tap('all_b') }),
  refine: member('ZhenBaoScreen', { who: 'old1', prepare: stocked, walk: (game) => game.tap('refine_b') }),
  no_dust: member('ZhenBaoScreen', { who: 'm1', walk: (game) => game.tap('refine_b') }),
  dissolve: member('ZhenBaoScreen', { who: 'old1', prepare: stocked, walk: (game) => game.tap('refine_b', '熔解') }),
  seats: seats('old1'),
  attributes: seats('old1', 'attr_b'),
  played: seats('m1'),
}
