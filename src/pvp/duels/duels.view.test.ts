/*
 * Plays the duel season through its screens, against the server the test tools provide: the ladder
 * with its tickets, the solo trial with its wounds and boons, and the boss with her damage. Each
 * test enters a game, taps buttons by their labels and compares the proxies' state before and
 * after. State is read through small functions, because a value kept from before a battle would be
 * stale after it.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { in_duel_trial } from '#dev/member/duel_trial'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { DUELS } from '../state/ladder_rules'

test('each challenge of the duel season takes a ticket, and is paid', async () => {
  const game = await enter('act249')
  const ladder = () => retrv('JingJiProxy').duels
  // Lit by hand, so that the 0 expected below shows that opening the screen has put it out.
  light('risk_kfjjc5_first', true)
  await game.tap('京城', '竞技场', 'JJCEnter > 赛季竞技')
  await game.settle(3500)
  await game.tap('进入战区')
  expect([game.shown, Tools.get_tishi('risk_kfjjc5_first')]).toEqual([['JJCKuaFu5MainScreen'], 0])
  const tickets = Tools.get_item_num(DUELS.item)
  // Taken before the battle: the rank won and the names in the log and the details are compared
  // with this opponent.
  const [target] = ladder().opponents
  await game.tap('挑战')
  await fight(game)
  // The winner takes over the rank of the one she beat, and the battle costs one ticket: 5 before
  // would leave 4.
  expect([ladder().rank, Tools.get_item_num(DUELS.item)]).toEqual([target?.rank, tickets - 1])
  await game.tap('战报')
  expect(game.text('JJCKuaFu5LogAlert')).toContain(target?.name)
  await game.tap('JJCKuaFu5LogRender > tx_ui')
  expect(game.text('JJCDetailAlert')).toContain(target?.name)
  await game.tap('JJCDetailAlert.close_b', 'JJCKuaFu5LogAlert.back_b', '一键挑战', 'AlertView.ok_b', 'JJCYJTZView.ok_b')
  // The single battle and the mass challenge together use up all tickets: with 5 at the start, 1
  // by hand and 4 at once make fought 5 and leave 0.
  expect([Tools.get_item_num(DUELS.item), ladder().fought]).toEqual([0, tickets])
  // With no tickets left the same button just floats a message.
  await game.tap('一键挑战')
  expect(game.page.floats().at(-1)).toBe(Lang.actboss09)
  await game.tap('成就', 'JJCKuaFu5CJAlert.all_b')
  expect(ladder().claimed.length).toBeGreaterThan(0)
  // A reload drops what the client held, so an unchanged count shows that it was kept outside the
  // page.
  await game.reload()
  await game.open('JJCKuaFu5MainScreen')
  expect(ladder().fought).toBe(tickets)
})

test('one hero duels alone: he keeps his wounds, and a boon has to be chosen in time', async () => {
  const game = await enter('act249', { prepare: in_duel_trial({ boon: 6 }) })
  const trial = () => retrv('JingJiProxy').dx_info
  const life = () => retrv('JingJiProxy').duellist ?? { hp: 0, max: 0 }
  await game.open('JJCKuaFu5DXUI')
  await fight(game, '1倍积分 > 挑战')
  // Starting from a prepared boon of 6, one battle brings it to 10; it also gives points and
  // leaves him wounded.
  expect([trial().boon, trial().num > 0, life().hp < life().max]).toEqual([10, true, true])
  // While a boon waits to be chosen, the next challenge is turned down with a floating text.
  await game.tap('3倍积分 > 挑战')
  expect(game.page.floats().at(-1)).toBe(Lang.dxwj11[5])
  await game.tap('择福', 'ActySelectZY.pick_b')
  // The choice sets the waiting boon back to 0 and raises at least one boon's level.
  expect([trial().boon, Object.values(trial().boons).some((level) => level > 0)]).toEqual([0, true])
  // His life after the battle, to be found unchanged when the trial is opened again after a
  // reload.
  const { hp } = life()
  await game.reload()
  await game.open('JJCKuaFu5DXUI')
  expect(life().hp).toBe(hp)
})

test('the boss of the trial counts damage, and her best battle is repeated', async () => {
  const game = await enter('act249', { prepare: in_duel_trial() })
  const trial = () => retrv('JingJiProxy').dx_info
  Tools.scene_change('JJCKuaFu5DXUI')
  await game.settle()
  // Back from the ranking the boss is still before her.
  await game.tap('首领试炼', '排行', 'back_b')
  await fight(game, 'JJCKuaFu5DXUI.fight_b')
  expect([trial().best > 0, trial().fought]).toEqual([true, 1])
  // Read after the first battle, so it counts just the ones still open to her.
  const left = retrv('JingJiProxy').boss_fights
  await game.tap('一键挑战', Lang.kfjjc507[2])
  // Repeating uses up what is left: with 2 left, fought goes from 1 to 3 and boss_fights falls to
  // 0.
  expect([trial().fought, retrv('JingJiProxy').boss_fights]).toEqual([1 + left, 0])
})
