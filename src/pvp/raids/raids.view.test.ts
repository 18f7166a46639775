/*
 * Plays raids and duels on the arena screens by tapping as a member would, then checks what the
 * proxies hold and what the page shows. The helpers are functions, so each reading is taken anew
 * after the taps before it. The counts are compared with a reading from before the fight or with
 * fixed numbers.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { in_raids } from '#dev/member/raids'
import type { JJCKuaFu4PVEScreen } from './JJCKuaFu4PVEScreen'

/**
 * Months count from zero in Date.UTC, so 2 is March; hour 4 in UTC is noon eight hours further
 * east.
 */
const NOON = Date.UTC(2026, 2, 4, 4)

const arena = () => retrv('JingJiProxy')
const tickets = () => retrv('PackProxy').get_item_num(OZ_ITEM.pzs)
const lives = (stage: number) => arena().kfjjc4.raids.find((raid) => raid.stage === stage)?.res_num

test('a boss who falls loses a life, can be felled again at once, and rests after the last one', async () => {
  const game = await enter('act189', { epoch: NOON, prepare: in_raids() })
  await game.tap('京城', '竞技场', 'JJCEnter > 平叛讨逆')
  // Read before the fight, since later checks subtract the present number from it.
  const before = tickets()
  await game.tap('JJCKuaFu4PVEScreen.fight_b')
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  expect([lives(1), arena().kfjjc4.today, before - tickets(), arena().kfjjc4.felled]).toEqual([2, 1, 1, [1]])
  await game.tap('扫荡', 'JJCKuaFu4SDPreAlert.sweep_b', Lang.kfjjc437)
  // The sweep takes both lives that were left: 2 falls to 0, while fights and spent tickets go
  // from 1 to 3.
  expect([lives(1), arena().kfjjc4.today, before - tickets()]).toEqual([0, 3, 3])
  await game.tap('JJCKuaFu4KSRESAlert.ok_b', 'JJCKuaFu4PVEScreen.fight_b')
  expect(game.page.floats().at(-1)).toBe(Lang.kfjjc453)
  await game.tap('任务', 'JJCKF4DayTask.all_b')
  expect(arena().kfjjc4.claimed.length).toBeGreaterThan(3)
  // The same numbers after a reload show that they do not live in the page alone.
  await game.reload()
  await game.open('JJCKuaFu4PVEScreen')
  expect([lives(1), arena().kfjjc4.today]).toEqual([0, 3])
})

test('gods bring their wounds home, and those whom they have met keep theirs', async () => {
  const game = await enter('act189', { epoch: NOON, prepare: in_raids() })
  await game.open('JJCKuaFu4PVEScreen')
  await game.tap('bonus_b')
  expect(game.text()).toContain('22星：化灵对决获胜另有奖励')
  // The first tap closes what explains it.
  await game.tap('化灵对决', '化灵对决')
  await fight(game, 'JJCKuaFu4PVPRender > 挑战')
  const { succ, fail, fought, rivals } = arena().kfjjc4.duels
  // Holds whether she wins or loses: a win gives one rival with a state, a loss none.
  expect([succ + fail, fought, rivals.filter(({ state }) => state).length]).toEqual([1, 1, succ])
  // Either side may carry the wound, so both are searched together.
  const hurt = [...Object.values(arena().raid_gods.fighters), ...Object.values(rivals[0]?.gods ?? {})]
  expect(hurt.some(({ hp, max }) => hp < max)).toBe(true)
  expect(game.shown).toEqual(['JJCKuaFu4PVEScreen'])
})

test.each([5, -3])('after any request that is refused with %i her opponents still take taps', async (code) => {
  const game = await enter('act189', { epoch: NOON })
  await game.open('JJCKuaFu4PVEScreen')
  game.server.faults.add(OZ_NETS.CS_USER_CHAT, code)
  Tools.cs_data({ t: OZ_NETS.CS_USER_CHAT, skip: true } as never)
  await game.pass(6000)
  expect(game.part<JJCKuaFu4PVEScreen>('JJCKuaFu4PVEScreen').rival_list.touchChildren).toBe(true)
})
