/*
 * Opens two draw windows with an empty purse and a fixed server answer, to show that the client
 * sends the draw and does not refuse it by its own count.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { purse } from '#dev/server/handlers/purse'

const awards = [{ type: itemtype.YINBI, id: 0, shuliang: 100 }]

test.each([
  ['act25', 'ActyWSMainAlert', '十次', { CS_ACT_WS_BUY: { state: 2, wus_num: 70, awards } }, 'wsb_num'],
  [
    'act28',
    'ActyZhuanPanAlert',
    'turn_b',
    { CS_ZHUANPAN_CHOU: { state: 2, id: 1, score_total: 70 } },
    'zhuanpan_jifen',
  ],
] as const)('%s: who has less gold than a draw seems to cost draws where the server takes less', async (...row) => {
  const [who, view, button, answers, points] = row
  // Gold is set to 0 before she enters, so a check of the price in the client would stop the tap.
  const prepare = ({ player }: Visit) => Object.assign(purse(player), { [itemtype.YBAO]: 0 })
  const game = await enter(who, { answers, prepare })
  await game.open(view)
  await game.tap(`${view} > ${button}`)
  // 70 is the figure in the fixed answer, wus_num in one row and score_total in the other, so
  // finding it shows that the request went out.
  expect(retrv('ActyProxy')[points]).toBe(70)
})
