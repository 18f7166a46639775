/*
 * Each of the two tests writes a known start into the server's player, enters as top1, taps
 * through the game by its labels and then checks the proxies and the emblem count. The first goes
 * from unlocking a team to its second member, then reloads and looks at the battle sides. The
 * second follows only the value of one dot across one step.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { load_table } from '#core/tables/load'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { assist_teams } from '#dev/server/formations'
import { bag } from '#dev/server/handlers/bag'
import { new_assist_team } from '#hero/state/awakening/records'
import { own_team } from '#stage/state/battle_setup/sides'

/**
 * Looked up at each call, so that no proxy fetched before the reload is read after it.
 */
const heroes = () => retrv('HeroProxy')
const EMBLEM = 45401

test('an assist team opens, grows with its members, and helps the lineup that it is bound to', async () => {
  const fresh = ({ player }: Visit) => {
    Object.assign(assist_teams(player), { assist_team_info: [], assist_team_binding_info: [] })
    // The 20 emblems are spent to the last: 10 on the second stage and 10 on the second hero,
    // which gives the 0 checked below.
    bag(player)[EMBLEM] = 10 + 10
  }
  const game = await enter('top1', { prepare: fresh })
  expect(fronts.get_tishi('bbu_support_unlockteam')).toBe(1)
  await game.tap('英雄', 'zhiyuan_b')
  await game.tap('三人成灯 > 解锁', '三人成灯 > 上阵', '三人成灯 > 查看')
  const before = heroes().teamzl
  // The second stage takes 10; with its main hero alone the team goes no further.
  await game.tap('step.ok_b', 'step.ok_b')
  expect([heroes().get_assist_team(1)?.level, heroes().teamzl > before]).toEqual([2, true])
  await game.tap('宋小满', 'ZYJFengAlert.jf_b')
  await game.settle(6000)
  expect([heroes().get_assist_team(1)?.unlock_hero, get_item_num(EMBLEM)]).toEqual(['128|195', 0])
  const now = () => [heroes().assist_team_info, heroes().assist_team_binding_info, heroes().teamzl]
  const told = now()
  await game.reload()
  expect(now()).toEqual(told)
  // The loads are not awaited; the settle after them gives the tables time to arrive before the
  // sides are built.
  for (const table of ['AWAKEYW', 'CSTL']) void load_table(table)
  await game.settle()
  const { tb_info } = own_team(battle_mode.jjc).info as { tb_info?: { herodata: Record<string, { mid: number }> }[] }
  expect(Object.values(tb_info?.[0]?.herodata ?? {}).map(({ mid }) => mid)).toEqual([128, 195])
  // The same team helps in one mode and is left out of the other.
  expect(own_team(battle_mode.fuben).info.tb_info).toBeUndefined()
})

test('a hero who could join has a dot only until a stage has taken her emblems', async () => {
  const begun = ({ player }: Visit) => {
    const team = { ...new_assist_team(), assist_team_id: 1, unlock_hero: '128' }
    Object.assign(assist_teams(player), { assist_team_info: [team] })
    // Ten emblems are enough for the dot, and the step spends the same ten, so it goes from 1 to
    // 0.
    bag(player)[EMBLEM] = 10
  }
  const game = await enter('top1', { prepare: begun })
  const dot = () => fronts.get_tishi('bbu_support_unlockperson')
  await game.open('ZYYChengScreen', 1)
  const before = dot()
  await game.tap('step.ok_b')
  expect([before, dot(), get_item_num(EMBLEM)]).toEqual([1, 0, 0])
})
