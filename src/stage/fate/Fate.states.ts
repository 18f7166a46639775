/*
 * Stages the exchange screen and the arrival popup for display: the screen gets 520 fate points
 * and a row of taps, the popup is given parameters for each of its two wordings.
 */
import { itemtype } from '#core/names/items'
import { member } from '#dev/member/member'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'
import { fate_points } from '../state/fate_offers'

const after = (...taps: string[]) =>
  member('YFDHScreen', {
    prepare: (visit) => void give(visit, fate_points(520), 'add'),
    walk: (game) => game.tap(...taps),
  })

export const states: States = {
  consorts: after(),
  goods: after('道具'),
  consort: after('安抱月'),
  locked: after('夜合'),
  arrival: member('GetSystemFzAlert', { param: { id: 216 } }),
  known: member('GetSystemFzAlert', { param: { id: 203, type: itemtype.ITEM } }),
}
