import { expect, test } from 'vitest'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { retrv } from '#core/facade/proxies'
import { clock } from '#engine/clock'
import { play } from '../playing'

test('her friends and some strangers lend heroes, whole or page by page', () => {
  play('m1')
  const stages = retrv('FubenProxy')
  for (const whole of [true, false, false, false, false]) {
    stages.getZhuzhan(whole)
    clock.step(2000)
  }
  const { _supStranger: all, _supList: paged, _supNum: total } = stages
  const ids = (list: typeof all) => list.map(({ user_id }) => user_id).sort()
  expect([total, all.filter(({ is_ff }) => is_ff).length, ids(paged)]).toEqual([17, 12, ids(all)])
  expect(ids(all)).not.toContain(101)
  for (const { zhanli, heroCombatData: lent } of all)
    expect(cal_fight_power({ ...lent, fy_skill: lent?.battle_soul }, { skip: true })).toBe(zhanli)
})
