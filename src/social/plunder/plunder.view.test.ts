/*
 * Plays the plunder views from tap to tap against a simulated server and checks what she sees as
 * well as what the proxy and the server's world hold. Each test enters a game of its own. Some
 * change the world directly to bring about a rare case, and some delay or lose answers to see what
 * happens when they come out of order. A reload separates what the server keeps from what the
 * client merely remembers.
 */
import { expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { oz_game_mode } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import type { Visit } from '#dev/server/define'
import { fort, full_defence } from '#dev/server/forts'
import { give, owned } from '#dev/server/give'
import { heroes } from '#dev/server/handlers/heroes'
import { household } from '#dev/server/household'
import { player_of } from '#dev/server/others'
import { enrol } from '#dev/server/schools'

const plunder = () => retrv('LueDuoProxy')

async function until(game: Game, target: string): Promise<void> {
  // At most 200 seconds of game time pass, one at a time, so a fight that does not end fails at
  // the check below instead of hanging.
  for (let turn = 0; turn < 200 && !game.sees(target); turn++) await game.pass(1000)
  expect(game.sees(target), target).toBe(true)
  await game.settle(500)
}

/** Her first target has a single hero, and one blow of its defence left. */
function weaken(visit: Visit, id: number): void {
  const target = player_of(visit.world, id)
  if (!target) return
  // The list is cut in place, because the server goes on using the same array.
  heroes(target).splice(1)
  household(target).children = []
  fort(visit.world, target, visit.now).damage = full_defence(target) - 1
}

test('a raid costs points, the palace falls, and she decides about its captive', async () => {
  const game = await enter('old1')
  await game.tap('京城', '掠夺', '寻找目标')
  const [target] = plunder().lists[0]?.rows() ?? []
  const points = plunder().lueduo
  // The world is changed after the list has been read, since the id comes from it, and before the
  // raid starts.
  weaken(game.visit, Number(target?.user_id))
  await game.tap('first_b', 'LDDRAlert.ok_b')
  await until(game, 'FightResult2View.ok_b')
  expect(game.text('FightResult2View')).toContain('防御剩余')
  await game.tap('FightResult2View.ok_b')
  await game.settle(3000)
  expect(plunder().lueduo).toBe(points - 20)
  // The number of taps on the story is not fixed; the bound of 40 keeps a story that does not
  // close from looping for good.
  for (let taps = 0; taps < 40 && game.shown.includes('AVGView'); taps++) await game.tap('AVGView')
  expect(game.shown).toEqual(['CXGongFzScreen'])
  await game.tap('收留', 'ShengZhiAlert')
  await game.settle(1000)
  expect(game.shown).toEqual(['LDOtherScreen'])
  expect(game.text('LDOtherScreen')).toContain('休养中')
  await game.tap('休养中 > first_b')
  expect(game.text('LDXQAlert')).toContain('云初')
  // She starts with three captives. Counting four after a reload shows that the server has kept
  // the new one.
  await game.reload()
  await game.open('QFGongScreen')
  expect(plunder().qfg_list).toHaveLength(4)
})

test('the list that she has chosen last stays, though the one before it is renewed later', async () => {
  const game = await enter('old1')
  await game.tap('京城', '掠夺', '寻找目标')
  // The answer for the first list is held back, so it arrives after she has turned to the fourth.
  // It must not pull her back: ld_type stays 3, and so does the hint.
  game.server.faults.add(OZ_NETS.CS_LUEDUO_OTHER, 'late')
  await game.touch('fresh_b')
  await game.pass(500)
  await game.tap('tab_ui > 悬赏')
  expect([plunder().ld_type, game.text('hint_t')]).toEqual([3, Lang.plunder_hints[3]])
})

test('among her targets she sees who is her master', async () => {
  const game = await enter('old1')
  await game.tap('京城', '掠夺', '寻找目标')
  const { world, player, now } = game.visit
  const target = player_of(world, plunder().lists[0]?.rows()?.[0]?.user_id)
  // The word has to be absent first, or finding it after the enrolment would prove nothing.
  expect(game.text()).not.toContain('师父')
  if (target) enrol(world, player, target, now)
  // The list is already held by the client, so it takes a fresh start to fetch the new relation.
  await game.reload()
  await game.tap('京城', '掠夺', '寻找目标')
  expect(game.text()).toMatch(/级 师父/)
})

test('a bounty has a least sum, is paid and heads the list', async () => {
  const game = await enter('old1')
  await game.tap('京城', '掠夺', '寻找目标', 'first_b', '发布悬赏')
  // 49 is one below the least sum of 50, and the refusal leaves the window open for a second try.
  await game.type('input_et', '49')
  await game.tap('LDAlertView.ok_b')
  expect(game.page.floats()).toContain('悬赏不得低于50紫金')
  await game.type('input_et', '5000')
  await game.tap('LDAlertView.ok_b')
  expect(game.part('LDDRAlert.xs_b').present).toBe(true)
  await game.tap('去看看')
  await game.settle(1000)
  expect(game.shown).toEqual(['LDOtherScreen'])
  expect(game.text('LDOtherScreen')).toContain('第1名')
  expect(plunder().lists[3]?.rows()?.[0]).toMatchObject({ total: 5000 })
})

test('she can go home past a target whom she has written to, and finds her own palace there', async () => {
  const game = await enter('old1')
  // The visit and the letter lie between the plunder and the way home; the mode must still end up
  // normal.
  await game.tap('京城', '掠夺', '寻找目标', 'LDOtherScreen.tx_ui', 'OtherScreen.chat_b', 'back_b')
  expect([game.shown, AppConfig.game_mode]).toEqual([['MainScreen'], oz_game_mode.normal])
})

test('a captive is won with gifts and stays; another goes home', async () => {
  const prepare = (visit: Visit) => void give(visit, item(2017, 30))
  const game = await enter('old1', { prepare })
  await game.tap('京城', '掠夺', '俘虏宫')
  const [won, half] = plunder().qfg_list
  // Object() turns missing data into an empty object, so the count starts at 0 instead of failing.
  const consorts = Object.keys(Object(retrv('PalaceProxy').mn_d)).length
  await game.tap(half?.name ?? '')
  const had = owned(game.visit, { type: 4, id: 2017 })
  // Two touches without waiting for the answer between them may spend one gift, not two.
  await game.touch('kda_b')
  await game.touch('kda_b')
  await game.settle(5000)
  expect(owned(game.visit, { type: 4, id: 2017 })).toBe(had - 1)
  await game.tap('遣送回国', 'AlertView.ok_b', won?.name ?? '', '接入后宫')
  expect(game.shown).toEqual(['QFGongScreen', 'ShengZhiAlert'])
  expect(Object.keys(Object(retrv('PalaceProxy').mn_d))).toHaveLength(consorts + 1)
  await game.reload()
  await game.open('QFGongScreen')
  // Of three captives one was sent home and one taken in, which leaves one.
  expect(plunder().qfg_list).toHaveLength(1)
})

test('what a captive is given moves her alone, though another one is looked at before the answer', async () => {
  const game = await enter('old1', { prepare: (visit) => void give(visit, item(2017, 2)) })
  await game.tap('京城', '掠夺', '俘虏宫')
  const submission = () => plunder().qfg_list.map(({ qufu }) => qufu)
  const before = submission()
  const names = plunder().qfg_list.map(({ name }) => name)
  await game.tap(names[1] ?? '')
  // The answer about the second captive is held back until the third is on view. The second's
  // value must rise, the others' stay, and the window must show the third's.
  game.server.faults.add(OZ_NETS.CS_QFG_USE_ITEM, 'late')
  await game.touch('kda_b')
  await game.pass(500)
  await game.tap('QFChuZhiView.mn_list.2')
  const [first, given = 0, third] = submission()
  expect([first, given > Number(before[1]), third]).toEqual([before[0], true, before[2]])
  expect(game.text('QFChuZhiView.qufu_t')).toContain(`${third}/`)
  // The count is changed in the pack itself, so the window has to follow the notice and not an
  // answer of its own.
  retrv('PackProxy').set_item_num(2017, 9)
  await game.settle()
  expect(game.text('QFChuZhiView.item2017_t')).toBe('×9')
})

test('she guards her palace: protection, a lineup, more points, and at last a closed gate', async () => {
  const game = await enter('old1', { prepare: (visit) => void give(visit, item(OZ_ITEM.bhl)) })
  await game.tap('京城', '掠夺')
  await game.tap('ld_rules')
  expect(game.text('TYwordShuoMingAlert')).toContain('保护令可保皇宫8小时不受掠夺')
  await game.tap('TYwordShuoMingAlert.close_b')
  const points = plunder().lueduo
  retrv('PackProxy').set_item_num(OZ_ITEM.bhl, 3)
  await game.settle()
  expect(game.text('bhl_b')).toContain('3')
  // Tried before there is any protection, to meet the refusal; the same button works further down,
  // once she is protected.
  await game.tap('闭宫')
  expect(game.page.floats()).toContain('闭宫须在保护期间进行')
  await game.tap('add_b', 'BuyAlertView.ok_b')
  expect(plunder().lueduo).toBe(points + 20)
  await game.tap('布防')
  expect(game.shown.at(-1)).toBe('JJCQueAlert')
  await game.tap('JJCQueAlert.close_b', 'bhl_b', 'AlertView.ok_b')
  expect(game.text('LDMainScreen')).toContain('保护中')
  await game.tap('闭宫', 'AlertView.ok_b')
  // Closing leaves her at rank 8, and the rank is looked at before the protection. So the text
  // says that she cannot be raided yet, although it said protected a moment ago.
  expect([retrv('GameProxy').user_xlv, game.text('LDMainScreen')]).toEqual([8, expect.stringContaining('尚不会被掠夺')])
  await game.reload()
  await game.tap('京城', '掠夺', '寻找目标', 'first_b')
  expect(game.page.floats()).toContain('闭宫期间无法进行掠夺')
})

test('her defence counts as whole until the server tells', async () => {
  // The server's answer is replaced by an empty one. The back-reference in the pattern wants the
  // same number on both sides of the slash: 120/120 passes, 0/120 does not.
  const game = await enter('old1', { answers: { CS_LUEDUO_MINE: {} } })
  await game.tap('京城', '掠夺')
  expect(game.text('fangyu_t')).toMatch(/防御 (\d+)\/\1 /)
})

test('who holds a palace need not fight; a namesake learns from the server that she must', async () => {
  const game = await enter('old1')
  await game.tap('京城', '掠夺', '寻找目标')
  const { world, player, now } = game.visit
  const target = player_of(world, Number(plunder().lists[0]?.rows()?.[0]?.user_id))
  const rival = player_of(world, Number(plunder().lists[0]?.rows()?.[1]?.user_id))
  if (!target || !rival) throw new Error('nobody to raid')
  const own = fort(world, target, now)
  const hold = (by: typeof player) => Object.assign(own, { holder: { id: by.user_id, until: now + 600 } })
  // The holder now bears her name but another id. A comparison of names would take her for the
  // holder, so it is the refusal that is checked here.
  rival.name = player.name
  hold(rival)
  await game.tap('first_b', '快速掠夺')
  expect(game.page.floats()).toContain(Lang.ld143)
  await game.tap('LDDRAlert.close_b')
  hold(player)
  await game.tap('first_b', '子女', 'back_b')
  // Coming back from the children opens the window about the target again, and the quick raid goes
  // on from there.
  expect(game.shown).toEqual(['LDOtherScreen', 'LDDRAlert'])
  await game.tap('快速掠夺')
  expect(game.text('FightResult2View')).toContain('掠夺令剩余')
  // The raid is on the server's record under her id, so it did take place, though without a fight
  // to wait for.
  expect([own.raids[0]?.from, plunder().lueduo]).toEqual([player.user_id, 80])
})

test('a raid that she reads of leads to her enemies, and from there home', async () => {
  const game = await enter('old1')
  await game.tap('京城', '掠夺', 'back_b')
  await game.open('ShiJianScreen')
  await game.tap('闯入宫门 > 复仇')
  await game.settle(1000)
  expect([game.shown, game.text('hint_t')]).toEqual([['LDOtherScreen'], Lang.plunder_hints[1]])
  expect(game.text('LDOtherScreen')).toContain(plunder().lists[2]?.rows()?.[0]?.name)
  // Going back must end at her palace: the wish for revenge was fulfilled once and may not send
  // her to the enemies again. The next search then starts at the first list, not at the one seen
  // last.
  await game.tap('back_b')
  expect(game.shown).toEqual(['LDMainScreen'])
  await game.tap('寻找目标')
  expect(game.text('hint_t')).toBe(Lang.plunder_hints[0])
})

test('when her palace does not open for revenge, she comes to it and not to her enemies the next time', async () => {
  const game = await enter('old1')
  await game.tap('京城', '掠夺', 'back_b')
  await game.settle(60_000)
  await game.open('ShiJianScreen')
  // The high count lets repeated requests fail as well as the first one, so her palace does not
  // open at all.
  game.server.faults.add(OZ_NETS.CS_LUEDUO_MINE, 'lost', 99)
  await game.tap('闯入宫门 > 复仇', 'AlertTip.exit_b')
  game.server.faults.clear()
  expect(game.shown).toEqual(['ShiJianScreen'])
  await game.open('JingChengScreen')
  await game.tap('掠夺')
  // The wish for revenge belonged to the failed attempt. Had it been kept, this ordinary visit
  // would have ended at her enemies.
  expect(game.shown).toEqual(['LDMainScreen'])
})

test('she sees who pays for a raid on her, until the last price has lapsed', async () => {
  const prepare = ({ world, player, now }: Visit) => {
    fort(world, player, now).bounties = [{ from: 9001, num: 80, time: now + 60 }]
  }
  const game = await enter('old1', { prepare })
  await game.tap('京城', '掠夺', '查看悬赏')
  expect(game.text('LDInfoAlertView')).toContain('80')
  // The single price runs for 60 seconds, and as many pass here, so the window has to close by
  // itself.
  await game.settle(60_000)
  expect(game.shown).toEqual(['LDMainScreen'])
})
