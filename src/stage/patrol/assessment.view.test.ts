import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { PATROLS } from '#pvp/state/ladder_rules'

const SLOW = { timeout: 300_000 }
const arena = () => retrv('JingJiProxy')

test('only heroes of one kind are assessed; who has stood high enough also fights for points', SLOW, async () => {
  const game = await enter('act273')
  await game.tap('京城', 'pssbxbs', '考核')
  await game.settle(3500)
  await game.tap('进入战区', '十面开花')
  expect(game.page.floats().at(-1)).toBe(Lang.xbssm03)
  const tickets = Tools.get_item_num(PATROLS.item)
  const [target] = arena().patrols.opponents
  await game.tap('挑战', 'JJCQueAlert > 挑战')
  expect(game.page.floats().at(-1)).toBe(Lang.xbssm08[0])
  await game.tap('JJCQueAlert > 英雄', '霓沙', '萧折枝', '乌兰朵', '保存')
  await fight(game, 'JJCQueAlert > 挑战')
  expect([arena().patrols.rank, Tools.get_item_num(PATROLS.item)]).toEqual([target?.rank, tickets - 1])
  expect(arena().duels.rank).toBeGreaterThan(PATROLS.lowest)
  await game.tap('一键挑战', 'AlertView.ok_b', 'JJCYJTZView.ok_b', '成就', 'JJCKuaFu5CJAlert.all_b')
  expect([arena().patrols.fought, arena().patrols.claimed.length > 0]).toEqual([tickets, true])
})
