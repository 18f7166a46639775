/*
 * Plays whole stories through the friend views against the development server and checks what she
 * sees, what the proxies hold and which requests went out. Every story enters a game of its own,
 * and its steps build on each other, so their order matters. Several reload the game midway to
 * prove that a change was kept by the server and not just by the page.
 */
import { expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { oz_game_mode } from '#core/names/views'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { blocks } from '#dev/server/handlers/blocks'
import { ties_of } from '#dev/server/ties'
import { APPLICATION_TIME, friend_list } from '../state/friends'

/** No player has this number. */
const STRANGER = 4
/**
 * Looks the list up anew at each call, so that it stays right after a reload.
 */
const list = (type: keyof typeof friend_list & ('friends' | 'enemies' | 'applications')) =>
  retrv('FriendProxy').lists[friend_list[type]]

/**
 * The entry to the friends may be tucked away behind 更多, which is opened just when the entry is
 * not in sight.
 */
async function open_friends(game: Game): Promise<void> {
  if (!game.sees('好友')) await game.tap('更多')
  await game.tap('好友')
}

/**
 * Waits for the reward to appear and confirms it; if there is none, the story goes on, as not
 * every step has to bring one.
 */
async function take_reward(game: Game): Promise<void> {
  await game.settle(2000)
  if (game.shown.includes('PRewardAlert')) await game.tap('PRewardAlert.ok_b')
}

test('she applies, accepts, refuses, remarks, removes and unblocks', async () => {
  // Two are blocked at the start, so that one remains when the other is released at the end.
  const game = await enter('m1', { prepare: ({ player }) => blocks(player).ids.push(9070, 4) })
  await open_friends(game)
  await game.tap('申请', '接受', '拒绝')
  // One accepted and one refused: two applications fewer, but one friend more.
  expect([list('friends').total, list('applications').total]).toEqual([13, 2])

  await game.tap('search_b')
  await game.type('input_et', '半')
  await game.tap('FriendAdd2View.search_b', 'first_b')
  // The player just asked is marked in the results while they are still open.
  expect(game.text('FriendResultView')).toContain('已申请')
  await game.tap('FriendResultView.close_b', 'FriendAdd2View.close_b', 'tab_ui > 好友', '互动', '备注')
  await game.type('input_et', '老朋友')
  await game.tap('FriendBZnamePop.ok_b')
  await game.reload()
  await open_friends(game)
  // The count went from 13 to 14 without her accepting anybody else, so the player she asked is a
  // friend by now. The remark must have outlived the reload.
  expect([list('friends').total, game.sees('老朋友')]).toEqual([14, true])

  await game.tap('老朋友 > 互动', '删除好友', 'AlertView.ok_b')
  // Back to 13, and the page in view still has five rows after one of its players is gone.
  expect([list('friends').total, list('friends').rows()?.length, game.sees('老朋友')]).toEqual([13, 5, false])
  await game.tap('屏蔽列表', '移除屏蔽', 'AlertView.ok_b')
  // 9070 stood first and was released; 4 is left.
  expect(retrv('GameProxy').shield_arr).toEqual([4])
})

test('whom a search has found can be asked for her friendship on her own page', async () => {
  const game = await enter()
  await open_friends(game)
  await game.tap('search_b')
  await game.type('input_et', '9001')
  await game.tap('FriendAdd2View.search_b', 'FriendResultView.close_b')
  // A text of digits goes out as `id`, not as a name.
  expect(game.page.sent(OZ_NETS.CS_FRIEND_SEARCH)).toMatchObject([{ id: '9001' }])
  await game.type('input_et', '半')
  await game.tap('FriendAdd2View.search_b', 'FriendResultView.tx_ui', 'add_b')
  // Both popups must be gone when the other player's page opens, and the request must have been
  // sent once.
  expect([game.shown, game.page.sent(OZ_NETS.CS_FRIEND_SQING).length]).toEqual([['OtherScreen'], 1])
})

test('she receives stamina, visits, sees a palace and wins an enemy over with a gift', async () => {
  const game = await enter()
  const stamina = () => Tools.get_item_num(0, itemtype.TILI)
  const intimacies = () => list('friends').entries.map(({ qinmi }) => qinmi)
  await open_friends(game)
  // Taken before the first tap, as the sums below are measured against it.
  const had = stamina()
  const before = intimacies()
  await game.tap('second_b')
  await take_reward(game)
  await game.tap('一键领取')
  await take_reward(game)
  // The single receipt and the one for all together make 60.
  expect(stamina()).toBe(had + 60)

  await game.tap('姻亲', '拜访', 'FriendVisitView.ok_b', 'tab_ui > 好友', '一键拜访')
  // Compares friend by friend in order, so each must have gained exactly 10, and the visit to the
  // in-law before must not have moved anybody.
  expect(intimacies()).toEqual(before.map((qinmi) => qinmi + 10))

  await game.tap('仇人')
  // The foe is found by her intimacy of −5, close enough to zero for one gift to win her over.
  const foe = list('enemies').entries.find(({ qinmi }) => qinmi === -5)
  const twigs = Tools.get_item_num(2007, itemtype.ITEM)
  await game.tap(`${foe?.name} > 送礼`, 'buy_b', 'BuyAlertView.ok_b')
  // The purchase shows in the gift view at once, without opening it again.
  expect(game.text('FriendGiftView')).toContain(`拥有${twigs + 1}`)
  await game.tap('give_b', 'PackUseItemView.ok_b')
  // The foe has left the enemies and counts among the friends.
  expect([list('enemies').total, list('friends').total]).toEqual([1, 13])
  await game.reload()
  await open_friends(game)
  // One bought and one given: the stock is where it began, after the reload too.
  expect([Tools.get_item_num(2007, itemtype.ITEM), list('friends').total]).toEqual([twigs, 13])
})

test('lapsed applications and blocked players whom nobody knows are asked for once', async () => {
  const game = await enter('m1', {
    prepare({ world, player, now }) {
      blocks(player).ids.push(STRANGER)
      // Dates each application so that 60 seconds of its time are left when the game starts.
      for (const { tie } of ties_of(world, player))
        if (tie.application) tie.application.time = now + 60 - APPLICATION_TIME
    },
  })
  await open_friends(game)
  await game.tap('申请')
  expect(list('applications').total).toBe(4)
  // Three minutes in milliseconds, well past the 60 seconds, so the lapse happens while the tab is
  // open.
  await game.pass(180_000)
  expect(list('applications').total).toBe(1)
  // `toMatchObject` compares the length of arrays as well, so exactly one request is expected
  // here, for the first page.
  expect(game.page.sent(OZ_NETS.CS_FRIEND_SQ_DATA)).toMatchObject([{ type: '5', page: '1' }])
  await game.tap('屏蔽列表')
  await game.pass(30_000)
  // The chat asks for those who speak there.
  const asked = game.page.sent(OZ_NETS.CS_USER_CHAT).flatMap(({ other_id = '' }) => other_id.split('|'))
  // The stranger stays unknown after the answer, and 30 seconds of waiting must not lead to asking
  // for her again.
  expect(asked.filter((id) => id === String(STRANGER))).toHaveLength(1)
})

test("a visit leads into a friend's palace, and back to her own", async () => {
  const game = await enter()
  await open_friends(game)
  await game.tap('一键领取')
  await take_reward(game)
  await game.tap('second_b', '逛逛后宫')
  expect(game.shown).toEqual(['YXDianScreen'])
  // The name comes from the proxy, since it depends on whose palace was entered.
  await game.tap(retrv('WaiJiaoProxy').get_curr_hg()?.[0]?.name ?? '')
  await game.settle(4000)
  expect(game.shown.at(-1)).toBe('AVGView')
  // The scene takes a varying number of taps; the limit of five keeps the test from running on if
  // it does not end.
  for (let taps = 0; taps < 5 && game.shown.includes('AVGView'); taps++) await game.tap('AVGView')
  await game.tap('back_b')
  // The mode must be normal again, or the next scenes would still be treated as part of the visit.
  expect([game.shown, AppConfig.game_mode]).toEqual([['FriendScreen'], oz_game_mode.normal])
  await game.tap('back_b')
  // The scene before was YXDianScreen, one of the side trips, so `back` leads to the main screen.
  expect(game.shown).toEqual(['MainScreen'])
})

test('nobody plays the hand game with herself', async () => {
  const game = await enter()
  // The server is made to offer a game whose other player is she herself.
  const can_get = [{ id: 4, user_id: game.visit.player.user_id, name: '我', time: 5 }]
  game.server.by_hand({ CS_JZSZ_RANK: { state: 1, has_give: [], can_get, can_get2: [] } })
  await open_friends(game)
  await game.tap('猜拳', 'tab_ui > 应战', 'first_b')
  // The toast refuses, and no further view opens over the duels.
  expect([game.page.floats().at(-1), game.shown.at(-1)]).toEqual(['不能赠送给自己', 'LingTuZLScreen'])
})

test('she answers a hand game, challenges, and takes the prize', async () => {
  const game = await enter()
  const tokens = () => Tools.get_item_num(OZ_ITEM.lingtuq, itemtype.ITEM)
  const had = tokens()
  await open_friends(game)
  // No hand has been chosen yet, so playing just brings the toast checked next.
  await game.tap('猜拳', 'first_b', 'play_b')
  expect(game.page.floats()).toContain('请选择出拳')
  await game.tap('剪刀', 'play_b', 'LingTuCQuanResult.ok_b', '挑战', 'first_b', '石头', 'play_b')
  // The challenge costs one token; the answer given before it has cost none.
  expect([game.sees('已挑战'), tokens()]).toEqual([true, had - 1])
  await game.tap('LingTuZLScreen.back_b', '猜拳', 'first_b', 'LingTuCQuanResult.ok_b')
  // Keeps the avatars that have an `end` and drops the rest.
  const prizes = () => retrv('GameProxy').ex_avatar.flatMap(({ avatar_id, end }) => (end ? avatar_id : []))
  const won = prizes().sort()
  await game.reload()
  // Both sides are sorted, because the order may differ after the reload. At least one prize must
  // be there, or two empty lists would pass.
  expect([won.length > 0, prizes().sort(), tokens()]).toEqual([true, won, had - 1])
  expect(Tools.get_tishi('shouqi_hyou_lingtu')).not.toBe(1)
})
