/*
 * Follows a spirit's growth and the item that pays for rolls through locking, rolling and a
 * reload, including the case where so much is locked that a roll is refused.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'

const DEW = 3223
/**
 * Returns a copy, so a snapshot taken before a roll stays as it was even if the record is changed
 * in place. A missing spirit gives an empty object.
 */
const growth = () => ({ ...retrv('LingYaoProxy').get_elf_by_id(1)?.growth })

test('locked growth outlasts a roll and costs more; once she wants no question there is none, also after a reload', async () => {
  const game = await enter('old1')
  await game.tap('dock_list.1', 'type_list > 灵妖', 'fun_list > 淬炼')
  const before = growth()
  const owned = Tools.get_item_num(DEW)
  await game.tap('lock_b', 'LYaoCLLockAlert.list > 生命', 'LYaoCLLockAlert.list > 攻击', 'LYaoCLLockAlert.ok_b')
  await game.tap('roll_b', 'LYaoCLAlert.never_b', 'LYaoCLAlert.ok_b')
  const rolled = growth()
  expect([rolled.HP, rolled.AD]).toEqual([before.HP, before.AD])
  expect(rolled).not.toEqual(before)
  // One roll with two locks costs 4.
  expect(Tools.get_item_num(DEW)).toBe(owned - 4)
  await game.reload()
  expect([growth(), Tools.get_item_num(DEW)]).toEqual([rolled, owned - 4])
  await game.open('LYaoCLScreen')
  await game.tap('roll_b')
  // The locks went with the reload, so this roll costs only 1 and the total is 4 + 1 = 5.
  expect([Tools.get_item_num(DEW), game.shown.includes('LYaoCLAlert')]).toEqual([owned - 5, false])
  await game.tap('lock_b')
  // The popup starts with no marks here, so one tap on each name locks all six, and the next roll
  // must be refused without a cost.
  for (const name of ['生命', '攻击', '防御', '暴击', '抗暴', '攻速']) await game.tap(`LYaoCLLockAlert.list > ${name}`)
  await game.tap('LYaoCLLockAlert.ok_b', 'roll_b')
  expect(game.page.floats()).toContain(Lang.elfcl06)
  expect(Tools.get_item_num(DEW)).toBe(owned - 5)
})
