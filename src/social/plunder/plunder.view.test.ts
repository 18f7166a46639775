import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import type { Visit } from '#dev/server/define'
import { fort, full_defence } from '#dev/server/forts'
import { give, item, owned } from '#dev/server/give'
import { heroes } from '#dev/server/handlers/heroes'
import { player_of } from '#dev/server/others'

const SLOW = { timeout: 180_000 }
const plunder = () => retrv('LueDuoProxy')

async function until(game: Game, target: string): Promise<void> {
  for (let turn = 0; turn < 200 && !game.sees(target); turn++) await game.pass(1000)
  expect(game.sees(target), target).toBe(true)
  await game.settle(500)
}

/** Her first target has a single hero, and one blow of its defence left. */
function weaken(visit: Visit, id: number): void {
  const target = player_of(visit.world, id)
  if (!target) return
  heroes(target).splice(1)
  fort(visit.world, target, visit.now).damage = full_defence(target) - 1
}

test('a raid costs points, the palace falls, and she decides about its captive', SLOW, async () => {
  const game = await enter('old1')
  await game.tap('京城', '掠夺', '寻找目标')
  const [target] = plunder().lists[0]?.rows() ?? []
  const points = plunder().lueduo
  weaken(game.visit, Number(target?.user_id))
  await game.tap('first_b', 'LDDRAlert.ok_b')
  await until(game, 'FightResult2View.ok_b')
  expect(game.text('FightResult2View')).toContain('防御剩余')
  await game.tap('FightResult2View.ok_b')
  await game.settle(3000)
  expect(plunder().lueduo).toBe(points - 20)
  expect(game.shown.at(-1)).toBe('AVGView')
})

test('a captive is won with gifts and stays; another goes home', SLOW, async () => {
  const prepare = (visit: Visit) => void give(visit, item(2017, 30))
  const game = await enter('old1', { prepare })
  await game.tap('京城', '掠夺', '俘虏宫')
  const [won, half] = plunder().qfg_list
  const consorts = Object.keys(Object(retrv('PalaceProxy').mn_d)).length
  await game.tap(half?.name ?? '')
  const had = owned(game.visit, { type: 4, id: 2017 })
  await game.touch('kda_b')
  await game.touch('kda_b')
  await game.settle(5000)
  expect(owned(game.visit, { type: 4, id: 2017 })).toBe(had - 1)
  await game.tap('遣送回国', 'AlertView.ok_b', won?.name ?? '', '接入后宫')
  expect(game.shown).toEqual(['QFGongScreen', 'ShengZhiAlert'])
  expect(Object.keys(Object(retrv('PalaceProxy').mn_d))).toHaveLength(consorts + 1)
  await game.reload()
  await game.open('QFGongScreen')
  expect(plunder().qfg_list).toHaveLength(1)
})

test('she guards her palace: protection, a lineup, more points, and at last a closed gate', SLOW, async () => {
  const game = await enter('old1', { prepare: (visit) => void give(visit, item(OZ_ITEM.bhl)) })
  await game.tap('京城', '掠夺')
  const points = plunder().lueduo
  await game.tap('闭宫')
  expect(game.page.floats()).toContain('闭宫须在保护期间进行')
  await game.tap('add_b', 'BuyAlertView.ok_b')
  expect(plunder().lueduo).toBe(points + 20)
  await game.tap('布防')
  expect(game.shown.at(-1)).toBe('JJCQueAlert')
  await game.tap('JJCQueAlert.close_b', 'bhl_b', 'AlertView.ok_b')
  expect(game.text('LDMainScreen')).toContain('保护中')
  await game.tap('闭宫', 'AlertView.ok_b')
  expect([retrv('GameProxy').user_xlv, game.text('LDMainScreen')]).toEqual([8, expect.stringContaining('未开放')])
  await game.reload()
  await game.tap('京城', '掠夺', '寻找目标', 'first_b')
  expect(game.page.floats()).toContain('闭宫期间无法进行掠夺')
})
