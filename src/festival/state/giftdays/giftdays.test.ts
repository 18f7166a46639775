/*
 * Checks the awards of the gift days twice over: first by giving gift_task made-up purchases, then
 * by buying and claiming through the dev server. The second test relies on its order, since packs
 * must be bought before the claim, and the first claim must be kept to compare with what later
 * replies leave.
 */
import { expect, test } from 'vitest'
import { gift_task } from '#activity/state/series/gift_tasks'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { purse } from '#dev/server/handlers/purse'
import { ask, play } from '#dev/server/playing'

const MAIN = { t: OZ_NETS.CS_XCLQ_MAIN, act_id: 225 } as const
const events = () => retrv('Acty2Proxy')
const buy = (libao: number) =>
  ask({ t: OZ_NETS.CS_RECHARGE, id: 0, libao, qudao: 'dev', platform: 0 }, { t: OZ_NETS.CS_RECHARGE_INFO })

test('an award for buying waits for money, for zijin or for any pack', () => {
  play('act225')
  // Stands in for her purchases: a listed pack counts as bought once, others not at all. Each
  // award reached is written as its pack and its buy_need.
  const ready = (...packs: number[]) =>
    (ApiTool.getAPINodes('NEWYEAR2024TASK', { act_id: 225 }) ?? []).flatMap((task) =>
      gift_task(task, (pack) => Number(packs.includes(pack)), []).reached ? [`${task.libao_id} ${task.buy_need}`] : [],
    )
  expect(ready()).toEqual([])
  expect(ready(203_014)).toEqual(['203014 0'])
  // Adding the second pack brings four more awards, not one, so some of those of 203_014 wait for
  // more than that pack.
  expect(ready(203_011, 203_014)).toEqual(['203011 0', '203014 0', '203014 1', '203011 3', '203011 1'])
})

test('a pack for money and one for zijin are hers, and their awards come once', () => {
  const page = play('act212-225')
  const [player] = page.server.world.players
  if (player) purse(player)[11] = 400
  ask(MAIN)
  buy(203_011)
  // Asked for twice, the pack is still counted once.
  ask({ t: OZ_NETS.CS_XCLQ_ZJB_BUY, gift_id: 203_014 }, { t: OZ_NETS.CS_XCLQ_ZJB_BUY, gift_id: 203_014 }, MAIN)
  expect([events().newyear_libao_buy[203_011], events().newyear_libao_buy[203_014]]).toEqual([1, 1])
  const all = { t: OZ_NETS.CS_XCLQ_TASK, act_id: 225, type: 1 } as const
  ask(all)
  // Kept before the second claim, which must leave the same five entries and only float a message.
  const claimed = events().newyear_tasklq[225]
  ask(all, MAIN)
  expect([claimed?.length, events().newyear_tasklq[225], page.floats().at(-1)]).toEqual([
    5,
    claimed,
    '暂无可领取的奖励',
  ])
  // Her other gift days know nothing of these.
  ask({ ...MAIN, act_id: 212 })
  expect(events().newyear_tasklq[225]).toEqual(claimed)
})
