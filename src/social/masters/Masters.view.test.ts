import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { school_role } from '../state/schools'

const SLOW = { timeout: 120_000 }
const school = () => retrv('ShiTuProxy')

async function open_school(game: Game): Promise<void> {
  await game.open('ShiTuScreen')
}

test('she finds a master, sees the homework, and still has both after a reload', SLOW, async () => {
  const game = await enter('m1')
  await open_school(game)
  await game.tap('师徒关系')
  expect(game.page.floats()).toContain('尚未建立师徒关系')
  await game.tap('师徒申请', '同意')
  expect([school().shitu_type, school().list5]).toEqual([school_role.apprentice, []])
  await game.reload()
  await open_school(game)
  await game.tap('师徒关系', 'homework_b')
  expect(game.shown.at(-1)).toBe('ShiTuTaskAlert')
  expect(school().tasks).toHaveLength(3)
})

test('she assigns homework once, and a feast for a graduate is paid once', SLOW, async () => {
  const game = await enter('old1')
  const gold = () => Tools.get_item_num(0, itemtype.YBAO)
  const had = gold()
  await open_school(game)
  await game.tap('师徒关系', 'first_b', 'homework_b', '选择', 'assign_b')
  expect(game.text('ShiTuInfoScreen')).toContain('今日功课 0/1')
  await game.tap('出师', 'feast_b')
  expect([game.shown, school().list1.length, gold()]).toEqual([['ShiTuFindScreen'], 1, had - 500])
  await game.reload()
  expect([school().list1.length, gold()]).toEqual([1, had - 500])
})
