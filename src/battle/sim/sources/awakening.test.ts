import { afterAll, expect, test } from 'vitest'
import { buff_name } from '#core/battle/buff_name'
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
  const csjx = { 1: { star: 3, status: 1, skill1: 1, skill2: 1 } }
  const awakened = { HP: 1e7, mid: 136, csjx, ycfs: '7', yingwu: { yw_id: 1, level: 1 } }
  const hero_data = { 1: team([awakened], 1), 2: team([{ HP: 1e7 }], -1) }
  const b = newBattle({ mode: 1, hero_data })
  const orders: Order[] = []
  for (; b.round_num < 8; step(b)) orders.push(...takeOrders(b))
  const lucky = orders.filter((order) => order.kind === 'buff' && order.buff.name === buff_name[buff_name.LUCKY])
  expect(lucky).toHaveLength(4)
  expect(orders.filter((order) => order.kind === 'figure' && order.op === 'badge')).toMatchObject([
    { badge: { kind: 'ycfs', id: 7 } },
  ])
  expect(orders.filter(({ kind }) => kind === 'cutin')).toMatchObject([
    { cutin: { view: 'CSYWXX', units: [{ mid: 136 }, { mid: 137 }] } },
  ])
})
