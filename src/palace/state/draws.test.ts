/*
 * Checks which day of the fate cycle a moment falls on, and that the popup with a draw's result
 * carries the request for that same draw. For the latter, a page is played with a prepared reply
 * under the request's name, the draw is asked, and the last popup is read.
 */
import { expect, test } from 'vitest'
import { build_draw } from '#activity/state/building/rules'
import { peerless_draw } from '#activity/state/peerless/rules'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ask, play } from '#dev/server/playing'
import { fate_day } from './draws'
import { selection_box, selection_draw } from './outcomes'

const DAY = 86_400

// Counted from a start at 1000: 7 * DAY - 1 is six whole days, so day 7; 7 * DAY + 1 is seven,
// which wraps to day 1.
test.each([
  [0, 1],
  [DAY - 1, 1],
  [DAY + 1, 2],
  [7 * DAY - 1, 7],
  [7 * DAY + 1, 1],
])('%i seconds into the fate cycle it is day %i', (seconds, day) => {
  expect(fate_day(1000, 1000 + seconds)).toBe(day)
})

test.each([
  ['a selection', 'CS_XXIU_TYPE', { type: 3, num: 100 }, { state: selection_draw.done, type: 3, num: 100 }],
  ['a box', 'CS_XXIU_SY', { pool: 1 }, { state: selection_box.done, pool: 1, num: 1 }],
  ['a later box', 'CS_XXIU_SY', { pool: 102, act_id: 512 }, { state: selection_box.done, pool: 102, num: 1 }],
  [
    'the tower',
    'CS_ZHENXING_PICK',
    { type: 110, pool_type: 2, act_id: '1054' },
    { state: build_draw.done, type: 110, pool_type: 2, pick_hero: 3 },
  ],
  ['the peerless', 'CS_ACT_WS_BUY', { type: 1 }, { state: peerless_draw.done, wus_num: 10 }],
] as const)('the result of %s repeats that draw', (_, name, fields, answer) => {
  const thing = { type: itemtype.ITEM, id: 901, shuliang: 1 }
  const page = play('act54', undefined, { [name]: { ...answer, awards: [thing, thing, thing] } })
  const draw = { t: OZ_NETS[name], ...fields }
  ask(draw)
  // A partial match: the popup may carry more, but `again` must hold every field of the draw.
  expect(page.bodies(OZ_NOTICE.POP_VIEW).at(-1)).toMatchObject({ name: 'XXiuResAlert', param: { again: draw } })
})
