/*
 * Plays the event 8700 on the development server, first for its draws and then for its awards.
 * Requests go out through ask, and the checks read the client's own state, so the server's answers
 * and the handling of them are tested together. Changes made directly on the server reach the
 * client with the next answer.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { bag } from '#dev/server/handlers/bag'
import { book_payment } from '#dev/server/ledger'
import { ask, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'

const RUN = 8700
const BELL = 1057
const DATA = { t: OZ_NETS.CS_ZHUOYAO_ACTY, act_id: RUN }
const DAY = 86_400_000
const spirits = () => retrv('LingYaoProxy')

test('the great spirit comes within a hundred draws, each of which takes a bell and brings its thing besides the dew', () => {
  const { server } = play('act87')
  for (const player of server.world.players) bag(player)[BELL] = 105
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_LINGYAO_INFO }, DATA)
  ask({ t: OZ_NETS.CS_ZHUOYAO_ACTYPICK, act_id: RUN, num: 100, type: 1 })
  ask({ t: OZ_NETS.CS_ZHUOYAO_ACTYPICK, act_id: RUN, num: 10, type: 1 })
  // The 105 bells pay for a hundred draws. The 5 that are left cannot pay for ten more, so the
  // second request takes nothing.
  expect([get_item_num(BELL), Number(spirits().pick_data[1]) < 100]).toEqual([5, true])
  expect(Object.values(spirits().lingyaos).some(({ mid }) => mid === 60_009)).toBe(true)
})

test('an award for today is there again tomorrow, one for several days only once', () => {
  const { server } = play('act87')
  const pay = (num: number) => {
    for (const player of server.world.players) book_payment({ player, now: seconds() }, num)
    // The booking is made on the server alone; this request tells the client of it.
    ask(DATA)
  }
  const claim = (type: number, step_id: number) => ask({ t: OZ_NETS.CS_ZHUOYAO_ACTYLQ, act_id: RUN, type, step_id })
  pay(6)
  claim(1, 1)
  claim(1, 2)
  claim(2, 1)
  claim(2, 2)
  // Six paid on one day earns the first step of both types and the second of neither.
  expect({ ...spirits().lq_record }).toEqual({ 1: [1], 2: [1] })
  clock.step(DAY)
  pay(6)
  claim(1, 1)
  claim(2, 1)
  expect({ ...spirits().lq_record }).toEqual({ 1: [1], 2: [1] })
  // Steps count from 1, so index 1 is step 2: paid on two days of three, not yet earned.
  expect(spirits().steps_of(2)[1]).toMatchObject({ now: 2, days: 3 })
})
