/*
 * Plays through the guardian beast screens by tapping as a player would, then checks the proxies,
 * the goods and the screen that is left open. Each test enters a game of its own, with supplies
 * where it has to pay, so the tests do not depend on one another; within a test each tap builds on
 * the one before. A reload before a check shows that the result was kept and did not merely stand
 * on the screen.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { guardians } from '#dev/server/handlers/guardians'

/**
 * Looked up at each use, so that no test carries a proxy across a reload.
 */
const temple = () => retrv('TempleProxy')
const power = (): number => retrv('HeroProxy').get_fightPower()

/** Books, dyes, fragments and what else guardian beasts are raised with. */
const SUPPLIES = [441, 968, 969, 11_223, 43_003, 43_009, 49_301, 49_302, 49_705]
const supply = (visit: Visit): void => {
  for (const id of SUPPLIES) give(visit, item(id, 3000))
}

test('she raises the beast that assists in level, star and talent, and resets its level', async () => {
  const game = await enter('old1', { prepare: supply })
  const before = power()
  // Counted before the feeding, for the comparison at the end.
  const fruits = get_item_num(968)
  await game.tap('京城', 'pssbtm', 'guard_b', '培养', 'step.ok_b', 'GuardSJAlert.ok_b')
  expect(temple().guard_infos[3]?.level).toBeGreaterThan(30)
  expect(power()).toBeGreaterThan(before)
  await game.tap('升星', 'step.ok_b', 'GuardJFAlert.ok_b', '天赋', 'step.ok_b', 'GuardJFAlert.ok_b')
  // Star and talent star are checked only after the reload, so they must have been stored.
  await game.reload()
  expect(temple().guard_infos[3]).toMatchObject({ star: 4, talent_star: 1 })
  await game.open('GuardScreen')
  await game.tap('等级重置', 'AlertView.ok_b')
  // The count ends above the one taken before the feeding: the reset to level 1 also returns what
  // the beast had been fed before this test began.
  expect([temple().guard_infos[3]?.level, get_item_num(968) > fruits]).toEqual([1, true])
})

test('a talent star that adds a share says so in percent', async () => {
  const game = await enter('top1', { prepare: supply })
  await game.open('GuardScreen', { id: 10 })
  // The beast's amounts for this talent are shares, so both the old and the new value must carry
  // the sign, even the old one of 0.
  await game.tap('天赋', 'step.ok_b')
  expect(game.text('GuardJFAlert')).toContain('生命 0% 1%')
})

test('from a piece of equipment she comes back to the beast, and from there to where she had come from', async () => {
  const game = await enter('top1', { prepare: supply })
  await game.open('TempleScreen')
  await game.open('GuardScreen', { from: 'TempleScreen' })
  // The tab and the beast are both changed from what the screen opens with, so that the comparison
  // below can tell whether they are restored. The alert unlocks the piece, and the next tap on it
  // opens its screen.
  await game.tap('秘诀', 'select_list.1', 'equip_list.0', 'AlertView.ok_b')
  const left = game.text()
  await game.tap('equip_list.0', 'back_b')
  // The whole text must be the same, which covers the chosen beast and the open tab at once.
  expect(game.text()).toBe(left)
  await game.tap('back_b')
  // The way back follows the from given at opening, and the visit to the piece in between must not
  // have replaced it.
  expect(game.shown).toEqual(['TempleScreen'])
})

test('another beast assists once she has agreed; the order of the list stays', async () => {
  const game = await enter('old1')
  await game.open('GuardScreen')
  await game.tap('守门石狮阿左', '助战')
  // Asking alone changes nothing: beast 3 still assists while the alert is open.
  expect([temple().guard_assist_id, game.text('AlertView')]).toEqual([3, expect.stringContaining('守门石狮阿左')])
  await game.tap('AlertView.ok_b')
  expect([temple().guard_assist_id, game.text('assist_b')]).toEqual([1, '取消助战'])
  await game.tap('select_list.0')
  // A list sorted anew would put the assisting beast first. That another still holds the first
  // place shows that the order stays while the screen is open.
  expect(game.text('name_g')).toContain('衔灯白鹿')
})

test('a colour is filled bit by bit, activated, raised and worn, and the beast shows it', async () => {
  const game = await enter('old1', { prepare: (visit) => void give(visit, item(969, 12)) })
  const has = get_item_num(969)
  const own = guardians(game.visit.player).beasts.find(({ id }) => id === 3)
  // Each feather adds 50, and the start is set so that all she has end 20 short of the 1000
  // needed. With 12 of them it is 1000 - 600 - 20 = 380, and 380 + 600 = 980. Counting what she
  // has keeps this right if she owned some already.
  if (own) own.color_exp2 = 1000 - 50 * has - 20
  // The record was changed on the server's side, so her side has to load it again before the
  // screen opens.
  await game.reload()
  await game.open('GuardColorScreen')
  await game.tap('靛蓝', 'step.ok_b', 'AlertView.ok_b')
  expect([get_item_num(969), temple().guard_infos[3]?.color_exp2]).toEqual([0, 980])
  await game.tap('step.ok_b')
  // With no feathers left the step only reports the lack, and the colour stays unfilled.
  expect(game.page.floats().at(-1)).toBe('道具不足：守护彩羽')
  give(game.visit, item(969, 300))
  await game.reload()
  await game.open('GuardColorScreen')
  // One more filling passes 1000, after which the same button activates the colour and then raises
  // it, and the last tap puts it on.
  await game.tap(
    '靛蓝',
    'step.ok_b',
    'AlertView.ok_b',
    'step.ok_b',
    'step.ok_b',
    'GuardColorSJConfirmAlert.ok_b',
    '使用',
  )
  expect(temple().guard_infos[3]).toMatchObject({ is_use: 2, color_lv2: 2 })
  await game.tap('back_b')
  expect(game.shown).toEqual(['GuardJSScreen'])
})

test('she dresses a beast: what she only tries on is asked for when she leaves', async () => {
  const game = await enter('top1', { prepare: supply })
  await game.open('GuardZbanScreen', { id: 9 })
  await game.tap('云纹披挂', 'step.ok_b', 'step.ok_b', 'GuardZBSJAlert.ok_b')
  // The piece is owned and raised by now but only tried on, so it is not stored as worn.
  expect(temple().beast_cloth_info[1091]).toMatchObject({ dress: 0 })
  // Leaving with pieces tried on brings up the question instead of closing the screen.
  await game.tap('头饰', '雷纹头饰', 'step.ok_b', 'back_b')
  expect(game.text('AlertView')).toContain('尚未保存')
  await game.tap('AlertView.ok_b')
  // One consent saves both pieces, the one tried on first and the headgear, and then the screen
  // closes.
  expect([
    game.shown,
    temple()
      .get_guard_cloth(9)
      .map(({ dress }) => dress),
  ]).toEqual([['GuardJSScreen'], [1, 1]])
  await game.open('GuardZbanScreen', { id: 9 })
  await game.tap('取下')
  expect(game.page.floats().at(-1)).toContain('云纹披挂')
  await game.reload()
  // Taking off one piece leaves the other worn, and both facts outlast the reload.
  expect(temple().beast_cloth_info).toMatchObject({ 1091: { dress: 0 }, 2092: { dress: 1 } })
})

test('what she has taken off a beast is not asked for when she leaves', async () => {
  const game = await enter('top1', { prepare: supply })
  // Lists the ids of worn pieces only: with 1091 worn and 2092 not, the result is [1091].
  const worn = () =>
    temple()
      .get_guard_cloth(9)
      .flatMap(({ cloth_id, dress }) => (dress ? cloth_id : []))
  await game.open('GuardZbanScreen', { id: 9 })
  await game.tap('云纹披挂', 'step.ok_b', '使用', '头饰', '雷纹头饰', 'step.ok_b', '使用')
  expect(worn()).toEqual([1091, 2092])
  // The headgear was chosen last, so it is the piece taken off, and the screen closes at once
  // because nothing tried on remains.
  await game.tap('取下', 'back_b')
  expect([game.shown, worn()]).toEqual([['GuardJSScreen'], [1091]])
  await game.open('GuardZbanScreen', { id: 9 })
  // Choosing the headgear again tries it on; taking everything off must clear that too, or leaving
  // would bring up the question.
  await game.tap('头饰', '雷纹头饰', '全部取下', 'back_b')
  expect([game.shown, worn()]).toEqual([['GuardJSScreen'], []])
})

test('equipment is unlocked on its beast, raised, advanced and exchanged for', async () => {
  const game = await enter('top1', { prepare: supply })
  await game.open('GuardScreen', { id: 9 })
  // The first tap on the piece unlocks it through the alert, the second opens its screen, where it
  // is raised.
  await game.tap('equip_list.1', 'AlertView.ok_b', 'equip_list.1', 'step.ok_b', 'GuardEquipSJAlert.ok_b')
  // Read anew at each call, since the piece changes between the checks.
  const piece = () => temple().get_equip_by_beastid(9)[0]
  expect(piece()?.level).toBe(2)
  const books = get_item_num(49_301)
  await game.tap('升阶', 'step.ok_b', '兑换图册', 'NSFDHuanView > 兑换', 'PackUseItemView.ok_b')
  // The advance costs 2 books and the exchange brings 1, so she is 1 below the earlier count.
  expect([piece()?.advance, get_item_num(49_301)]).toEqual([2, books - 2 + 1])
  await game.tap('NSFDHuanView.close_b', '阶级重置')
  // The reset returns the 2 books of the advance, and the exchanged one stays hers: books - 1 + 2
  // = books + 1.
  expect([piece()?.advance, get_item_num(49_301)]).toEqual([1, books + 1])
})

test('a form of the weapon is unlocked, raised and used, and its look changes', async () => {
  const game = await enter('top1', { prepare: supply })
  const before = power()
  await game.open('GuardHHScreen', { id: 9 })
  await game.tap('化弓', '解锁', '一键升级', '使用', '外观', 'step.ok_b', 'step.yj_b')
  // The list must hold exactly one form, since matching arrays also compares their length.
  expect(temple().beastHuanhuaData).toMatchObject([{ huanhua_id: 3, level: 30, is_assist: 1, use_yihua: 301 }])
  expect(power()).toBeGreaterThan(before)
  // Another look is put on once this one is off.
  await game.tap('looks_list.1', 'step.ok_b', '取下')
  // 0 means that no look is worn, although the form itself is still in use.
  expect(temple().beastHuanhuaData[0]?.use_yihua).toBe(0)
  await game.tap('step.yj_b')
  expect(temple().beastHuanhuaData[0]?.use_yihua).toBe(302)
  await game.tap('停用')
  // Ending the use of the form is stored as is_assist 0; the form remains in the list.
  expect(temple().beastHuanhuaData[0]?.is_assist).toBe(0)
})

test('a secret skill is learnt from its teacher, advances at its tenth level, and gives all back', async () => {
  const game = await enter('top1', { prepare: supply })
  // Read before the first level is learnt, so the reset at the end has to bring the count back to
  // exactly this.
  const ash = get_item_num(441)
  await game.open('GuardScreen')
  await game.tap('秘诀', 'secret_list.0')
  // Ten taps lead from level 0 to level 10, where the advance becomes possible.
  for (let level = 0; level < 10; level++) await game.tap('GuardSJueAlert.ok_b')
  await game.tap('GuardSJueAlert > 突破', 'GuardSJueAlert.ok_b')
  // The screen opened with no beast named, so the one that learnt is found by its secret_level,
  // the only one that is not empty.
  const own = Object.values(temple().guard_infos).find(({ secret_level }) => Object.keys(secret_level).length)
  expect([Object.values(own?.secret_level ?? {}), Object.values(own?.secret_advance ?? {})]).toEqual([[10], [1]])
  await game.tap('GuardSJueAlert > 重置', 'AlertView.ok_b')
  expect(get_item_num(441)).toBe(ash)
})

test('a reply that is late or refused leaves her free to go on, and nothing is paid twice', async () => {
  const game = await enter('old1', { prepare: supply })
  await game.open('GuardScreen')
  await game.tap('升星')
  // The reply to the star request is held back, which leaves time to act before it arrives.
  game.server.faults.add(OZ_NETS.CS_GUARD_SX, 'late')
  await game.touch('step.ok_b')
  // She leaves before settle has waited for the reply, so it arrives when the screen that asked
  // may be gone. The star must be counted all the same.
  await game.touch('back_b')
  await game.settle()
  expect(temple().guard_infos[3]?.star).toBe(4)
  await game.reload()
  // One star costs 60, so 2940 are left; a second payment would leave 2880. After the reload both
  // numbers come from what was stored.
  expect([temple().guard_infos[3]?.star, get_item_num(43_003)]).toEqual([4, 3000 - 60])
})
