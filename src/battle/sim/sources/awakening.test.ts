/*
 * Plays short fights with an awakened hero and checks the orders that a watcher would receive.
 * Both tests build a battle, step it until round 8 and filter what takeOrders returned.
 */
import { afterAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { buff_name } from '#core/battle/buff_name'
import { hit_type } from '#core/battle/enums'
import { ApiTool } from '#core/tables/ApiTool'
import { loadContent, table } from '../../testing/content'
import { team } from '../../testing/fight'
import type { Order } from '../orders'
import { step } from '../road'
import { newBattle } from '../save'
import { takeOrders } from '../show'

loadContent()
table('TXNAME', ['id', 'effect'], [7, 'LUCKY#buff#1|1|0|0|0|99|0'])
table('AWAKEYW', ['id', 'name', 'unlock_hero', 'unlock_hero2'], [1, '同行', 136, 137])
afterAll(() => ApiTool.clear())

test('in her awakened actions the effect that a hero wears works, and once she dances with whom she is bound to', () => {
  // Status 1 marks the form as worn, and since it has no form number of its own, the key 1 serves
  // as one.
  const csjx = { 1: { star: 3, status: 1, skill1: 1, skill2: 1 } }
  const awakened = { HP: 1e7, mid: 136, csjx, ycfs: '7', yingwu: { yw_id: 1, level: 1 } }
  const hero_data = { 1: team([awakened], 1), 2: team([{ HP: 1e7 }], -1) }
  const b = newBattle({ mode: 1, hero_data })
  const orders: Order[] = []
  // takeOrders has to come before step: its first call turns show from null into a list, without
  // which the first step would leave no orders.
  for (; b.round_num < 8; step(b)) orders.push(...takeOrders(b))
  const lucky = orders.filter((order) => order.kind === 'buff' && order.buff.name === buff_name[buff_name.LUCKY])
  // One for each awakened action. With an awakening after three actions and energy for four,
  // acting once a round fills rounds 1 to 3 and then 4 to 7.
  expect(lucky).toHaveLength(4)
  expect(orders.filter((order) => order.kind === 'figure' && order.op === 'badge')).toMatchObject([
    { badge: { kind: 'ycfs', id: 7 } },
  ])
  // The lengths must match too, so a second dance would fail here; use_cs shows it only when the
  // companion's count is exactly 2.
  expect(orders.filter(({ kind }) => kind === 'cutin')).toMatchObject([
    { cutin: { view: 'CSYWXX', units: [{ mid: 136 }, { mid: 137 }] } },
  ])
})

test('against monsters the talent of a combat art comes with each awakened skill, as divine damage', () => {
  const csjx = { 1: { star: 3, status: 1, skill1: 1, skill2: 1 } }
  const divine = (mode: battle_mode): number[] => {
    const hero = { HP: 1e7, mid: 136, csjx, zf: { id: 1, star: 1, talent_star: 5 } }
    const b = newBattle({ mode, hero_data: { 1: team([hero], 1), 2: team([{ HP: 1e7 }], -1) } })
    const orders: Order[] = []
    for (; b.round_num < 8; step(b)) orders.push(...takeOrders(b))
    return orders.flatMap((order) => (order.kind === 'hit' && order.hittype === hit_type.shenwei ? order.amount : []))
  }
  // The set ignores how many hits there were, but fails if there were none or if one had another
  // amount.
  expect(new Set(divine(battle_mode.fuben))).toEqual(new Set([-500]))
  expect(divine(battle_mode.jjc)).toEqual([])
})
