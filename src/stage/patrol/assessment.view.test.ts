/*
 * Plays the assessment through the real screens against the dev server, in three tests: climbing
 * the ladder, fighting for points while resting, and the end of the season under her eyes. Each
 * enters as a prepared player, taps by captions, and then compares the proxies or the visible
 * texts. Where a test changes the server's record itself, it reloads so that the client learns of
 * it.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import type { Visit } from '#dev/server/define'
import { profile } from '#dev/server/profile'
import type { Climber } from '#dev/server/standings'
import { PATROLS } from '#pvp/state/ladder_rules'

/** The dot of a season that she has not looked at yet. */
const FIRST = 'risk_xbskh_first'
const arena = () => retrv('JingJiProxy')

test('only heroes of one kind are assessed; who has stood high enough also fights for points', async () => {
  // Lights the dot by hand, so the test can see it go out when the season's tab is opened.
  const prepare = ({ player }: Visit) => void Object.assign(profile(player).dots, { risk_xbskh_first: 1 })
  const game = await enter('act273', { prepare })
  expect(Tools.get_tishi(FIRST)).toBe(1)
  await game.tap('京城', 'pssbxbs', '考核')
  await game.settle(3500)
  await game.tap('进入战区', '十面开花')
  expect(Tools.get_tishi(FIRST)).toBe(0)
  // The tab of points was tapped too early in her climb: she stays on the ladder and is told why.
  expect(game.page.floats().at(-1)).toBe(Lang.xbssm03)
  // Counted before the first battle; both later sums start from this number.
  const tickets = Tools.get_item_num(PATROLS.item)
  // Remembered now, since the list of opponents changes once she has won.
  const [target] = arena().patrols.opponents
  await game.tap('挑战', 'JJCQueAlert > 挑战')
  expect(game.page.floats().at(-1)).toBe(Lang.xbssm08[0])
  // She has set no lineup yet, and may think it over.
  await game.tap('JJCQueAlert.close_b')
  expect(game.shown).toEqual(['XBSScreen'])
  await game.tap('挑战')
  await game.tap('JJCQueAlert > 英雄', '霓沙', '萧折枝', '乌兰朵', '保存')
  await fight(game, 'JJCQueAlert > 挑战')
  // A win gives her the rank of the beaten opponent and costs one ticket.
  expect([arena().patrols.rank, Tools.get_item_num(PATROLS.item)]).toEqual([target?.rank, tickets - 1])
  // The other ladder keeps a rank of its own, beyond the lowest of this one, so the two have not
  // been mixed up.
  expect(arena().duels.rank).toBeGreaterThan(PATROLS.lowest)
  await game.tap('一键挑战', 'AlertView.ok_b', 'JJCYJTZView.ok_b', '成就', 'JJCKuaFu5CJAlert.all_b')
  // One battle was fought by hand and the other tickets went at once, so the battles come to 1 +
  // (tickets - 1) = tickets.
  expect([arena().patrols.fought, arena().patrols.claimed.length > 0]).toEqual([tickets, true])
})

test('who rests on the ladder may still fight for points, three times a day', async () => {
  const game = await enter('act273')
  await game.open('XBSScreen')
  await game.tap('考核')
  const { own } = game.visit.player.corners.duel_climber_273 as { own: Climber }
  // Sets a best place of 50 and a rest of 300 from now; the rest must not block the battles for
  // points.
  Object.assign(own, { best: 50, until: game.visit.now + 300 })
  await game.reload()
  await game.open('XBSScreen')
  // Back from the ranking she goes on with her opponents.
  await game.tap('考核', '十面开花', '排行', 'back_b', '挑战')
  expect([game.text('cishu_t'), game.text('quere_b')]).toEqual([`${Lang.duel_tries}3/3`, Lang.tyviewbtn20[0]])
})

test('the assessment ends while she looks at its ladder: its results take the place, and she claims what she has earned', async () => {
  const game = await enter('act273_ending')
  await game.open('XBSScreen')
  await game.tap('考核')
  await game.settle(3500)
  await game.tap('进入战区', '一键挑战', 'AlertView.ok_b', 'JJCYJTZView.ok_b')
  expect([game.sees('XBSKFKHUI'), game.sees('XBSKHShowUI')]).toEqual([true, false])
  await game.tap('商店')
  expect(game.text('JJCKuaFu2DHAlert')).toContain('赠礼')
  await game.tap('JJCKuaFu2DHAlert.close_b')
  // Lets the clock run past the end of the season with the screen left open; the page must change
  // without a tap.
  await game.pass(95_000)
  expect([game.sees('XBSKFKHUI'), game.sees('XBSKHShowUI')]).toEqual([false, true])
  expect(game.text('podium')).not.toContain('0')
  await game.tap('商店')
  // The shop offered these gifts during the season and must not do so after it.
  expect(game.text('JJCKuaFu2DHAlert')).not.toContain('赠礼')
  await game.tap('JJCKuaFu2DHAlert.close_b', '成就', 'JJCKuaFu5CJAlert.all_b')
  expect(arena().patrols.claimed.length).toBeGreaterThan(0)
})
