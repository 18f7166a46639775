/*
 * Checks, through the client's own stage proxy, what the server offers when a player looks for a
 * hero to borrow. One test compares the whole list with the paged one and recalculates the power
 * of each lent hero; the other changes a friend's choice and asks again. The clock is stepped
 * after each request, before the answer is read from the proxy.
 */
import { expect, test } from 'vitest'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { retrv } from '#core/facade/proxies'
import { clock } from '#engine/clock'
import { everybody } from '../others'
import { play } from '../playing'
import { heroes, lineups, support } from './heroes'

test('her friends and some strangers lend heroes, whole or page by page', () => {
  play('m1')
  const stages = retrv('FubenProxy')
  for (const whole of [true, false, false, false, false]) {
    stages.getZhuzhan(whole)
    clock.step(2000)
  }
  const { _supStranger: all, _supList: paged, _supNum: total } = stages
  const ids = (list: typeof all) => list.map(({ user_id }) => user_id).sort()
  // The 17 offers are 12 friends and the 5 strangers that the handler adds at most.
  expect([total, all.filter(({ is_ff }) => is_ff).length, ids(paged)]).toEqual([17, 12, ids(all)])
  expect(ids(all)).not.toContain(101)
  for (const { zhanli, heroCombatData: lent } of all)
    expect(cal_fight_power({ ...lent, fy_skill: lent?.battle_soul }, { skip: true })).toBe(zhanli)
})

test('the hero whom a player has chosen is lent, also from outside her lineup', () => {
  const { world } = play('m1').server
  const stages = retrv('FubenProxy')
  const offered = () => {
    stages.getZhuzhan(true)
    clock.step(2000)
    return stages._supStranger
  }
  const { user_id, sid } = offered().find(({ level }) => level > 10) ?? {}
  const friend = everybody(world, Number(sid)).find((player) => player.user_id === user_id)
  const spare = friend && heroes(friend).at(-1)
  if (!friend || !spare) throw new Error('Nobody lends')
  // Leaves one entry in her lineup, so the spare hero is offered for being chosen.
  lineups(friend)[1] = [1]
  support(friend).support_mid = spare.mid
  expect(offered().find((each) => each.user_id === user_id)?.hero_id).toBe(spare.mid)
})
