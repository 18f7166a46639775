import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { DUELS } from '../state/ladder_rules'

const SLOW = { timeout: 180_000 }

test('each challenge of the duel season takes a ticket, and is paid', SLOW, async () => {
  const game = await enter('act249')
  const ladder = () => retrv('JingJiProxy').duels
  await game.tap('京城', '竞技场', 'JJCEnter > 赛季竞技')
  await game.settle(3500)
  await game.tap('进入战区')
  expect(game.shown).toEqual(['JJCKuaFu5MainScreen'])
  const tickets = Tools.get_item_num(DUELS.item)
  const [target] = ladder().opponents
  await game.tap('挑战')
  await fight(game)
  expect([ladder().rank, Tools.get_item_num(DUELS.item)]).toEqual([target?.rank, tickets - 1])
  await game.tap('战报')
  expect(game.text('JJCKuaFu5LogAlert')).toContain(target?.name)
  await game.tap('JJCKuaFu5LogAlert.back_b', '一键挑战', 'AlertView.ok_b', 'JJCYJTZView.ok_b')
  expect([Tools.get_item_num(DUELS.item), ladder().fought]).toEqual([0, tickets])
  await game.tap('一键挑战')
  expect(game.page.floats().at(-1)).toBe(Lang.actboss09)
  await game.tap('成就', 'JJCKuaFu5CJAlert.all_b')
  expect(ladder().claimed.length).toBeGreaterThan(0)
  await game.reload()
  await game.open('JJCKuaFu5MainScreen')
  expect(ladder().fought).toBe(tickets)
})
