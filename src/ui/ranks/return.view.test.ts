/*
 * Plays whole visits: somebody enters, opens a screen, taps her way to a player's page and comes
 * back, and what is open then is compared with what she left. game.shown names the open views with
 * the topmost last, and game.text() gives the words on them, so that a lost tab or scroll position
 * is noticed as well as a lost window. While the player's page is open it is the only view shown.
 * Some tests let time pass on that page, after which the way back must lead elsewhere.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { HOUR, set_phase } from '#dev/server/calendar'
import { household } from '#dev/server/household'

test('back from a player’s page the ranking that she came from is open', async () => {
  const game = await enter('old1')
  await game.open('JFSFubenScreen')
  await game.tap('rank_b', 'MsjPhRender > tx_ui')
  expect(game.shown).toEqual(['OtherScreen'])
  await game.tap('back_b')
  expect(game.shown).toEqual(['JFSFubenScreen', 'JFSFubenRankAlert'])
  // Closes the ranking and then leaves the screen beneath it; a single view must remain, so the
  // return has piled nothing up.
  await game.tap('close_b', 'back_b')
  expect(game.shown).toHaveLength(1)
})

test('so is the ranking of a season between guilds, at the tab that she left', async () => {
  const game = await enter('act208_h9')
  await game.open('UnionPVP3Screen')
  // It greets her with the servers that take part.
  Tools.close_pop()
  await game.tap('排行', '伤害排行')
  // Taken before she leaves and used twice: to find a name that can be tapped, and to compare the
  // tab with on her return.
  const shown = game.text()
  // Pages of players of other servers can't be seen.
  const [, name] = /(\S+) \d+级 · \S+ · 晴都春市/.exec(shown) ?? []
  await game.tap(`${name} > tx_ui`)
  expect(game.shown).toEqual(['OtherScreen'])
  await game.tap('back_b')
  expect([game.shown.at(-1), game.text()]).toEqual(['UnionPVPRankScreen', shown])
})

test('a long ranking is scrolled as she left it', async () => {
  const game = await enter('old1')
  await game.open('JJCNewMainScreen')
  // Entry 40 lies well down the list, so a ranking that began at the top again would not show the
  // name expected below.
  await game.tap('排行', 'JJCPaiHangAlert.list.40 > tx_ui')
  expect(game.shown).toEqual(['OtherScreen'])
  await game.tap('back_b')
  expect([game.shown.at(-1), game.text()]).toEqual(['JJCPaiHangAlert', expect.stringContaining('周暮云')])
})

test('back in the second ranking she waits for no answer about the first, and its prizes show her place', async () => {
  const game = await enter('old1')
  // Counts the requests sent for the first ranking and for the second, in that order.
  const asked = () => [OZ_NETS.CS_XBS_FIGHT_RANK, OZ_NETS.CS_XBSL_PH].map((t) => game.page.sent(t).length)
  await game.open('XBSScreen')
  await game.tap('排行', 'XBSRankAlert > 征讨', 'MsjPhRender > tx_ui')
  expect(game.shown).toEqual(['OtherScreen'])
  expect(asked()).toEqual([1, 1])
  await game.tap('back_b')
  // The return passes over the first tab without asking for it, so only the second count rises.
  expect([game.shown.at(-1), asked()]).toEqual(['XBSRankAlert', [1, 2]])
  await game.tap('XBSRankAlert.close_b', '排行', '征讨排行奖励')
  // Opened anew, the window has no replies left. Both rankings are asked for once more although
  // she goes straight to the prizes, since only their replies tell her place.
  expect(asked(), 'also without a look at the rankings').toEqual([2, 3])
})

test('what had greeted her there does not come again with the ranking', async () => {
  const game = await enter('old1')
  await game.open('WSFScreen')
  await game.tap('WSFDati.close_b', '排行', 'MsjPhRender > tx_ui', 'back_b')
  // WSFDati, which she closed at the start, must not be among the open views.
  expect(game.shown).toEqual(['WSFScreen', 'WSFRank'])
})

// Each row tells who enters, which view opens, the taps that lead to the list, and whom to tap
// there if a plain tx_ui will not do.
test.each<[string, ViewName, string[], string?]>([
  ['top1', 'BYScreen', ['visit_b', '家族', 'next_b']],
  ['m1', 'FriendScreen', ['tab_ui > 好友', '猜拳', 'tab_ui > 挑战', 'next_b']],
  ['act189', 'JJCKuaFu4PVEScreen', ['进入战区', '互赠', '排行']],
  ['act516', 'FishTZAlert', ['yz_b', 'next_b']],
  ['act169_day2', 'Acty169Screen', ['kind_ui.list.1']],
  ['act210_h9', 'UnionPVP4Screen', ['转盘', '赠礼排行'], '苏合眠 > tx_ui'],
])('%s finds the list that she has opened in %s as she left it', async (who, view, road, head = 'tx_ui') => {
  const game = await enter(who)
  await game.open(view)
  // The servers of a season cannot be closed at once.
  await game.settle(3000)
  await game.tap(...road)
  // Views and words are both kept: the same windows with another tab or list in them would not
  // pass.
  const left = [game.shown, game.text()]
  await game.tap(head)
  expect(game.shown).toEqual(['OtherScreen'])
  await game.tap('back_b')
  expect([game.shown, game.text()]).toEqual(left)
})

// Each row has the button that opens the window, the part that holds her terms, and how she sets
// them: a price typed in, or a gift chosen from a list.
test.each<[string, string, (game: Game) => Promise<void>]>([
  ['zjin_b', 'price_et', (game) => game.type('price_et', '300')],
  ['lhe_b', 'gift_t', (game) => game.tap('gift_b', 'gift_list.0')],
])(
  'whom she has looked at she can still choose from a list, for the window beneath it: %s',
  async (kind, terms, ask) => {
    const game = await enter('m1')
    // Near relatives marry nobody for a gift.
    const child = household(game.visit.player).children.find(({ fenghao, daishu }) => fenghao && daishu === '_4')
    const own = retrv('PalaceProxy').get_hz1_by_id(child?.id ?? 0)
    if (own) await game.open('HzLyinLxPop', own)
    await game.tap(kind)
    await ask(game)
    // Her terms are read before she goes to the list. After the look at the player the choice must
    // still arrive in to_t, and these terms must stand unchanged.
    const asked = game.text(terms)
    await game.tap('to_b', '雨停再说 > tx_ui', 'back_b', '雨停再说 > 选定')
    expect([game.text('to_t'), game.text(terms)]).toEqual([expect.stringContaining('雨停再说'), asked])
  },
)

test('from a player’s page no way leads back into a season that has ended meanwhile', async () => {
  const game = await enter('act208_ending', { epoch: new Date(2026, 2, 9, 12).getTime() })
  await game.open('UnionPVP3Screen')
  await game.settle(4500)
  await game.tap('进入战区', '排行', 'MsjPhRender > tx_ui')
  // The season ends while she is on the player's page, so the screens that she came through are no
  // longer a place to return to.
  await game.pass(95_000)
  await game.tap('back_b')
  expect(game.shown[0]).toBe('MainScreen')
})

test('nor into the hall of a season whose results are no longer shown', async () => {
  // They are shown for two days, of which a minute is left.
  const game = await enter('act189_over', {
    prepare: ({ player, now }) => set_phase(player, 189, 'over', now - 47 * HOUR + 60),
  })
  await game.open('JJCKuaFu4ShowScreen')
  await game.tap('排行', 'MsjPhRender > tx_ui')
  // 95 seconds outlast the minute that was left.
  await game.pass(95_000)
  await game.tap('back_b')
  expect(game.shown[0]).toBe('MainScreen')
})

test('from a player’s page she goes on to talk, looks at somebody there, and is back in that talk', async () => {
  const game = await enter('old1')
  await game.open('FriendScreen')
  await game.tap('tab_ui > 好友', '沈渡 > tx_ui', 'chat_b')
  await game.type('input_et', '在吗')
  await game.tap('send_b')
  await game.open('FriendScreen')
  // Another talk comes between, and partners_ui brings her back to the first one; the return must
  // find that one and not the talk opened last.
  await game.tap('雨停再说 > tx_ui', 'chat_b', 'partners_ui > 沈渡')
  const left = game.text()
  // Makes sure that the message is there before the two texts are compared, for two talks without
  // it could be equal too.
  expect(left).toContain('在吗')
  await game.tap('沈渡 > tx_ui', 'look_b')
  expect(game.shown).toEqual(['OtherScreen'])
  await game.tap('back_b')
  expect([game.shown, game.text()]).toEqual([['ChatScreen'], left])
})

// Each row has the screen she comes from, the one she goes to, and the taps that take her to
// somebody's page or another screen and back again.
test.each<[ViewName, ViewName, string[]]>([
  ['PalaceScreen', 'ShiJianScreen', ['next_b', '前往', 'back_ui.back_b']],
  ['MainScreen', 'JJCNewMainScreen', ['排行', 'tx_ui', 'back_b', 'JJCPaiHangAlert.close_b']],
  ['MainScreen', 'XBSScreen', ['排行', 'MsjPhRender > tx_ui', 'back_b', 'XBSRankAlert.close_b']],
])('who came from %s to %s and has looked at somebody there still goes back to the former', async (from, to, look) => {
  const game = await enter('m1')
  await game.open(from)
  await game.open(to)
  await game.tap(...look)
  // Nothing but the second screen may be open here, so that the next back_b is its own and leads
  // to where she came from.
  expect(game.shown).toEqual([to])
  await game.tap('back_b')
  expect(game.shown).toEqual([from])
})
