/*
 * Follows the coins through purchases, the ranking's prize mails and the price of a ware. The
 * first two tests let the development server reckon and move its clock; the third fixes the
 * server's answer to see what the client books by itself.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import { set_phase } from '#dev/server/calendar'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

const COIN = 4038
const HOUR = 3_600_000
const DAY = 24 * HOUR

test('a ware asks for coins in her hand; who has spent the most in three days gets her prize by mail once', () => {
  const { server } = play('act127_day1')
  for (const player of server.world.players) bag(player)[COIN] = 3100
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_MHL_MAIN })
  // Finds a ware by its value, not by its place in the table; 0 stands for none found.
  const ware = (value: number) => ApiTool.getAPI('MHL_SHOP').find((row) => row.value === value)?.id ?? 0
  const buy = (id: number) => ask({ t: OZ_NETS.CS_MHL_DH, id, num: 1 })
  buy(ware(3600))
  buy(ware(3000))
  // Of 3100 coins the ware of 3600 takes nothing and the one of 3000 is bought once, which leaves
  // 100.
  expect([get_item_num(COIN), retrv('Acty2Proxy').get_dh_info_byid(ware(3000))]).toEqual([100, 1])
  // Asks the server first, then picks the rank lines out of the mail as text; each match is one
  // prize mail's rank.
  const prizes = () => {
    ask({ t: OZ_NETS.CS_MHL_MAIN })
    return server.world.players.flatMap(({ corners }) => JSON.stringify(corners.mail ?? {}).match(/名列第\d+/g) ?? [])
  }
  const early = prizes()
  // A period lasts 72 hours and is still counted for 5 more, so its prize is due after 77; this
  // step is 84 hours. Asking twice afterwards must not bring a second mail.
  clock.step(3.5 * DAY)
  expect([early, prizes(), prizes()]).toEqual([[], ['名列第1'], ['名列第1']])
})

test('the prize for the last three days reaches her five hours after the end, also when the event has left the list', () => {
  const { server } = play('act127_day9')
  const [player] = server.world.players
  if (player) bag(player)[COIN] = 3100
  ask({ t: OZ_NETS.CS_MHL_MAIN }, { t: OZ_NETS.CS_MHL_DH, id: ApiTool.getAPI('MHL_SHOP')[0]?.id ?? 0, num: 1 })
  if (player) set_phase(player, 127, 'ending')
  const prizes = () => {
    ask({ t: OZ_NETS.CS_ACTY_INFO })
    return JSON.stringify(player?.corners.mail ?? {}).match(/名列第\d+/g)
  }
  // One hour after the step to the ending phase is still within the five hours of grace, so match
  // finds nothing and gives null.
  clock.step(HOUR)
  expect(prizes()).toBeNull()
  clock.step(3 * DAY)
  expect([prizes(), prizes()]).toEqual([[expect.any(String)], [expect.any(String)]])
})

// State 5 is coin_exchange.done, so the client books the purchase itself. Both rows have id 1; the
// one of this edition costs 20, and two of them take 40 from 100. Looking the row up by id alone
// could find the price of 90.
test('a ware costs what it does in this edition, whatever an earlier one has sold under the same number', () => {
  play('act127', undefined, { CS_MHL_DH: { state: 5 } })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  set_table('MHL_SHOP', [
    { act_id: 12_600, id: 1, cost: 90 },
    { act_id: 12_700, id: 1, cost: 20 },
  ])
  retrv('PackProxy').set_item_num(COIN, 100)
  ask({ t: OZ_NETS.CS_MHL_DH, id: 1, num: 2 })
  expect([get_item_num(COIN), retrv('Acty2Proxy').get_dh_info_byid(1)]).toEqual([60, 2])
})
