/*
 * Plays the winter event from the outside: its riddles and gifts, the dot that calls her to it,
 * and its shop. The second and third tests exchange rows of the tables while the game runs, so
 * that the outcome depends on the rule under test and not on this year's goods.
 */
import { expect, onTestFinished, test } from 'vitest'
import { dot_key } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { RET } from '#core/names/common'
import { item_category } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'

const way = ['更多', '活动', '限时', '雪夜挂灯']

test('she answers riddles until none is left, also when one is refused, and takes a gift that she has chosen', async () => {
  const game = await enter('act55', { prepare: (visit: Visit) => give(visit, item(90_300, 5)) })
  // Looked up on every call, because the current riddle changes with each answer that the server
  // accepts.
  const riddle = () => ApiTool.getAPINode('XMASDENGMI', { id: retrv('Acty55Proxy').riddle })
  await game.tap(...way, '灯谜')
  const first = riddle()?.id
  // The server refuses an answer. After the message is confirmed the same riddle must still be
  // there.
  game.server.faults.add(OZ_NETS.CS_XMAS_ANSWER, RET.redheart2)
  await game.tap(riddle()?.choose1 ?? '')
  await game.tap('AlertTip > 确定')
  expect(riddle()?.id).toBe(first)
  // The refused answer used up nothing, so five riddles are left. The wait of 2000 outlasts the
  // mark and both fades, 900 + 300 + 300 = 1500; a tap during them would be ignored.
  for (let left = 5; left; left--) {
    await game.tap(riddle()?.choose2 ?? '')
    await game.settle(2000)
  }
  expect(game.text('ShengDanDmAlert')).toContain('灯谜已全部答完')
  // The way of the task leads out of the event, so its screen has to be gone.
  await game.tap('ShengDanDmAlert.close_b', '任务', '挑战摘星楼1次 > 前往')
  expect(game.shown).not.toContain('ActyShengDanScreen')
  await game.reload()
  await game.tap(...way)
  expect(retrv('Acty55Proxy').riddle).toBe(0)
  await game.tap('gifts', 'pick_b')
  expect(retrv('Acty55Proxy').jl_ids).toHaveLength(1)
})

test('the event calls her as soon as she can pay for a gift, whatever gifts take this year', async () => {
  // Without riddles, tasks or gifts in the answer, nothing but the price can raise the dot.
  const game = await enter('act55', { answers: { CS_XMAS_MAIN: { guess: [], id: 1, task_info: {}, jl_ids: [] } } })
  // Until she has seen the event it calls her in any case.
  await game.tap(...way)
  await game.go_home()
  const run = retrv('Acty2Proxy').get_acty(55)
  const calls = () => !!run && !!Tools.get_tishi(dot_key(run))
  // An item made up for this test serves as payment, which shows that the price is read from the
  // table. A gift costs two of it, so one must not light the dot and two must.
  set_table('EQUIP', [...ApiTool.getAPI('EQUIP'), { id: 9968, name: '雪花', Category: item_category.xhp }])
  set_table('XMASCOST', [{ times: 1, cost: '4#9968#2' }])
  for (const [num, called] of [
    [1, false],
    [2, true],
  ] as const) {
    retrv('PackProxy').set_item_num(9968, num)
    await game.settle()
    expect(calls(), `with ${num}`).toBe(called)
  }
})

test('the clothes of the festival are new only while clothes are drawn, and one that nobody knows is not for sale', async () => {
  const game = await enter('act55')
  await game.tap(...way, '兑换')
  const pools = ApiTool.getAPI('CLOTHPOOL')
  const goods = ApiTool.getAPI('XMASITEM')
  // Registered before the tables are touched, so they are put back even when an expectation fails.
  onTestFinished(() => {
    set_table('CLOTHPOOL', pools)
    set_table('XMASITEM', goods)
  })
  const [cloth] = goods
  // Its award points to clothes that no table knows. Were it on sale, it could add a second mark
  // to the one expected below.
  const unknown = { ...cloth, id: 1, exchange: 1, cloth_id: 0, award: '9#999999#1' }
  // Gives every pool the same closing time, draws the shop again and counts how often the mark
  // occurs: a text cut at n marks has n + 1 pieces.
  const marks = async (close: number) => {
    set_table(
      'CLOTHPOOL',
      pools.map((pool) => ({ ...pool, close })),
    )
    set_table('XMASITEM', [{ ...cloth, exchange: 1 }, unknown])
    state_changed()
    await game.settle()
    return game.text('ShengDanDH').split(Lang.pick_hot).length - 1
  }
  // A pool that closes in a minute still counts as open, one that closes at this very second does
  // not.
  expect([await marks(Tools.s_time + 60), await marks(Tools.s_time)]).toEqual([1, 0])
})
