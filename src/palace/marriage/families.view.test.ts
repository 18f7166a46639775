/*
 * Plays two members against each other on the simulated server: one through her screens, the other
 * through direct requests. It covers proposals between friends, a refused offer of a child, and a
 * child bought while the seller is looking at him. What the friend does reaches the seller's
 * client in two steps: `ask` changes the server, then `tell` sends her the notice. The tests need
 * both where she is to learn of it.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { Other } from '#dev/member/Other'
import { purse } from '#dev/server/handlers/purse'
import { household } from '#dev/server/household'
import { tie } from '#dev/server/ties'
import { child_proposal } from '../state/children/outcomes'

/**
 * The friendship is made directly on the server before anything is opened, since the proposals and
 * offers below go to this friend.
 */
async function with_friend() {
  const game = await enter('m1')
  const friend = new Other(game, 'm21')
  const { world, player } = game.visit
  tie(world, player, friend.player).friends = true
  return { game, friend }
}

/**
 * Reads the server's household, so it counts what really happened, not what the client shows.
 */
const titled = ({ player }: Pick<Other, 'player'>) => household(player).children.filter(({ fenghao }) => fenghao)

test('what a friend proposes is among her events at once, also while she reads them, and the friend hears her answer', async () => {
  const { game, friend } = await with_friend()
  const child = titled(friend).find(({ daishu }) => daishu === '_4')
  const propose = async () => {
    const proposal = { id: Number(child?.id), pinli: 5, to_id: game.visit.player.user_id }
    expect(friend.ask('CS_HZ_LIANYIN', proposal).state).toBe(child_proposal.done)
    friend.tell(WEB_NOTICE.addZjbjy)
    await game.settle(6000)
  }
  // Result of the proposal, then the titled children of the friend and of the player. A refusal
  // leaves 2 and 2; consent takes one child from each side and leaves 1 and 1.
  const families = () => [child?.res, titled(friend).length, titled(game.visit).length]
  // The events are opened and left once beforehand, so the proposal arrives after a first visit.
  await game.tap('更多', '事件', 'back_ui.back_b')
  await propose()
  expect(Tools.get_tishi('shijian')).toBeGreaterThan(0)
  await game.tap('更多', '事件', `${friend.player.name} > 拒绝`, 'ok_b')
  expect(families()).toEqual([0, 2, 2])
  // The events page is still open here, so the second proposal has to appear in it without any
  // navigation.
  await propose()
  await game.tap(`${friend.player.name} > 同意`, 'ok_b')
  expect(families()).toEqual([0, 1, 1])
  // One notice for the refusal and one for the consent.
  expect(friend.notices).toEqual([WEB_NOTICE.zjbjy, WEB_NOTICE.zjbjy])
})

test('a child whom the one chosen buyer has refused is free again', async () => {
  const { game, friend } = await with_friend()
  const [child] = titled(game.visit)
  // Looks the child up again at each call, so both expectations see the client's present record.
  const own = () => retrv('PalaceProxy').get_hz1_by_id(child?.id ?? 0)
  const to_id = friend.player.user_id
  Tools.cs_data({ t: OZ_NETS.CS_HS_GUA_ZN, zinv_id: Number(child?.id), price: 300, to_id })
  await game.settle()
  expect(own()?.heishi_appoint_res).toBeGreaterThan(0)
  // The friend learns the id of the offer from her own buying list, as the seller's request does
  // not return it here.
  const { data } = friend.ask('CS_HS_BUY_DATA', { type: 1, page_id: 1 }) as { data: { hei_id: number }[] }
  friend.ask('CS_HS_REJECT_ZJB', { id: data[0]?.hei_id ?? 0 })
  friend.tell(WEB_NOTICE.zjbjy)
  await game.settle(2000)
  // Both the mark on the child and the seller's list of offers must be cleared.
  expect([own()?.heishi_appoint_res, retrv('HeiShiProxy').hs_sell_arr]).toEqual([0, []])
})

/** She offers a child to one friend, who can buy it at any moment. */
async function with_buyer() {
  const { game, friend } = await with_friend()
  const [child] = titled(game.visit)
  const to_id = friend.player.user_id
  // Exactly the price asked below, so the purchase can be paid.
  purse(friend.player)[itemtype.ZIJIN] = 300
  Tools.cs_data({ t: OZ_NETS.CS_HS_GUA_ZN, zinv_id: Number(child?.id), price: 300, to_id })
  await game.settle()
  const { data } = friend.ask('CS_HS_BUY_DATA', { type: 1, page_id: 1 }) as { data: { hei_id: number }[] }
  // Left as a function so that each test picks the moment of the sale.
  const buy = () => friend.ask('CS_HS_BUY_ZN', { hei_id: data[0]?.hei_id ?? 0, type: 1 })
  // `own` is the client's record from before the sale, with which the child's screen can be
  // opened.
  return { game, friend, buy, own: retrv('PalaceProxy').get_hz1_by_id(child?.id ?? 0) }
}

// Each case gives a title, the steps that lead deeper (a tap, then a screen) and the taps that
// lead back.
test.each([
  ['looks at him', [], []],
  ['trains him', ['培养'], []],
  ['has gone on from there', ['培养', 'HuaKuiScreen'], ['back_b']],
] as const)('a child is bought while she %s: she finds herself among the others', async (_, [train, scene], back) => {
  const { game, friend, buy, own } = await with_buyer()
  await game.open('HZSuoScreen')
  if (own) await game.open('HzHudongScreen', own)
  if (train) await game.tap(train)
  if (scene) await game.open(scene)
  // The sale happens on the server first; her client hears of it with the notice that follows.
  buy()
  friend.tell(WEB_NOTICE.XIAPIN)
  await game.settle(4000)
  await game.tap(...back)
  expect(game.shown).toEqual(['HZSuoScreen'])
  // The message is expected in the training case alone: with no step taken, or with a further
  // screen on top, it must not float.
  expect(game.page.floats().includes(Lang.hs0020)).toBe(!!train && !scene)
})

test('who calls off a sale that has just been made is told, and keeps no page or window of the child', async () => {
  const { game, buy, own } = await with_buyer()
  await game.open('HZSuoScreen')
  if (own) await game.open('HzHudongScreen', own)
  await game.tap('中止')
  // Sold between the opening of the question and her answer, so the call to stop comes too late.
  buy()
  await game.tap('AlertView.ok_b')
  expect([game.shown, game.page.floats().at(-1)]).toEqual([['HZSuoScreen'], Lang.hs0020])

  // The same race in a new game, this time from the market's own list and the window it opens.
  const second = await with_buyer()
  await second.game.open('HeiShiScreen')
  await second.game.tap('own_ui', second.own?.name ?? '')
  second.buy()
  await second.game.tap('HeiShiDsznView.main_b')
  expect([second.game.shown, second.game.page.floats().at(-1)]).toEqual([['HeiShiSellScreen'], Lang.hs0020])
})
