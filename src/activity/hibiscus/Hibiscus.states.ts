/*
 * Poses the hibiscus event four ways: its screen twice, reached by taps once prepare has put items
 * in the bag, and its result alert twice, fed by params alone, with prizes and with none.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const prepare = (visit: Visit): void =>
  void give(visit, [item(3060, 3), item(92_011, 80), item(92_012, 3), item(92_013, 3)])

/** Until the first three have come. */
const WALKED = 2500

export const states: States = {
  leaders: member('ActyScreen', { who: 'm1', prepare, param: { type: 3 }, walk: (game) => game.tap('花街掷花') }),
  parade: member('ActyScreen', {
    who: 'm1',
    prepare,
    param: { type: 3 },
    async walk(game) {
      await game.tap('花街掷花', '去掷花')
      // Without this pass the walk would end at the tap itself, before time had moved on in the
      // parade.
      await game.pass(WALKED)
    },
  }),
  won: member('ActyFRYResultAlert', {
    param: [
      { equip_id: 965, equip_num: 1 },
      { equip_id: 901, equip_num: 5 },
    ],
  }),
  none: member('ActyFRYResultAlert', { param: [] }),
}
