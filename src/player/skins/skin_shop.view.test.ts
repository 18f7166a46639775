/*
 * Plays the skin shop through taps as the test member and checks the results on both sides, in the
 * client's proxies and through the development server's handlers. The cases cover asking and
 * buying, granting a request, a letter with a broken picture, and an answer that is overtaken by a
 * later one.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { enter } from '#dev/member/enter'
import { hero_of } from '#dev/server/handlers/heroes'
import { handlers } from '#dev/server/handlers/skin_shop'
import { player_of } from '#dev/server/others'
import { sale_of, skin_price } from '../state/skin_sales'

const gold = (): number => Number(retrv('DataProxy').ud_dia)

test('she asks for a skin and then buys it with cards; it is hers after a reload', async () => {
  const game = await enter('m1', {
    // The hero's skins are emptied first, since owning this one would block both asking and
    // buying.
    prepare: (visit) => Object.assign(hero_of(visit.player, { mid: 128 }) ?? {}, { skin: '' }),
  })
  const cards = () => game.text('cards_ui')
  await game.open('XZShopMainAlert')
  const before = Number(cards())
  await game.tap('雪夜折枝 > buy_b', 'ask_b', '雨停再说 > 索要', 'XZShopFun2Alert.do_b')
  // Sending the request has closed the letter, the friend list and the purchase popup, which
  // leaves the shop on top.
  expect(game.shown.at(-1)).toBe('XZShopMainAlert')
  await game.tap('雪夜折枝 > buy_b', 'XZShopBuyAlert.buy_b', 'JFengGiftAlert.ok_b')
  // The count was taken before the request, so a difference of exactly 3 also shows that asking
  // cost no cards.
  expect(Number(cards())).toBe(before - 3)
  await game.reload()
  // After the reload the hero comes from the server again, so this proves that the purchase was
  // stored there.
  expect(retrv('HeroProxy').get_hero_by_mid(128)?.skin).toContain('128001')
})

test('a granted request costs her once, and reaches the friend as a gift and not as a refusal', async () => {
  const game = await enter('m1')
  await game.open('XZShopMainAlert')
  await game.tap('好友心愿')
  // The defaults of 0 cover an empty list; the check below then stops the test with a clear
  // message.
  const [{ skin = 0, to_id = 0 } = {}] = retrv('ShopProxy').xzshop_info_data
  const sale = sale_of(skin)
  const player = player_of(game.visit.world, to_id)
  if (!sale || !player) throw new Error('Nobody asks her')
  await game.tap('答复', 'XZShopFun2Alert.do_b', 'XZShopFunAlert.do_b')
  // Calls the handler as the friend in the same world, which shows the friend's letters without a
  // second client.
  const post = (type: number) => handlers.CS_XZSHOP_INFO?.({ type }, { ...game.visit, player }).data
  // Her own list is empty and one CS_XZSHOP_JJ was sent, which settles the request; the friend's
  // empty list of type 3 shows that this did not arrive as a refusal.
  expect([game.sees('暂无来信'), game.page.sent(OZ_NETS.CS_XZSHOP_JJ).length, post(3)]).toEqual([true, 1, []])
  expect(post(1)?.filter((letter) => letter.skin === skin)).toHaveLength(1)
  // A second gift of the same skin is answered with state 3, and the gold checked next is less by
  // one price only.
  expect(handlers.CS_XZSHOP_BUY?.({ id: sale.id, to_id }, game.visit).state).toBe(3)
  expect(gold()).toBe(12_860 - skin_price(sale, game.visit.now).num)
})

test('a letter whose writer has a broken picture opens like any other', async () => {
  const game = await enter('m1')
  await game.open('XZShopMainAlert')
  await game.tap('好友心愿')
  // A lone brace is not valid JSON, so opening the letter has to survive a failed parse.
  for (const letter of retrv('ShopProxy').xzshop_info_data) letter.avatar = '{'
  await game.tap('答复')
  expect(game.shown.at(-1)).toBe('XZShopFun2Alert')
})

test('the letters that she has chosen last are shown, though those before them come later', async () => {
  const game = await enter('m1')
  await game.open('XZShopMainAlert')
  // The fault delays the answer for the first tab, so that she has already moved to the second
  // when it matters.
  game.server.faults.add(OZ_NETS.CS_XZSHOP_INFO, 'late')
  await game.touch('好友赠礼')
  await game.pass(500)
  await game.tap('好友心愿')
  // This label belongs to requests, so seeing it means that the second tab's letters are on show.
  expect(game.sees('答复')).toBe(true)
})
