/*
 * Buys the supply of challenge 529 through its confirmation, then checks both that the proxy knows
 * of it and that the price is gone from the screen.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'

test('the supply of a challenge opens what its tasks give', async () => {
  const game = await enter('act529')
  Tools.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id: 529 })
  await game.settle(3500)
  await game.tap('ActyTeamServer.ok_b', '补给', '¥30', 'AlertView > 确定')
  await game.settle(5000)
  expect(retrv('ActyTeamProxy').has_supply(529)).toBe(true)
  expect(game.text()).not.toContain('¥30')
})
