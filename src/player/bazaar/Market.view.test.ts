/*
 * Plays trade on the market through its screens, with the handlers of a simulated server called
 * directly wherever another member acts. Several tests read stock or purse first and then assert
 * the difference, so a request carried out twice shows up as a wrong count. Answers are made to
 * fail or to come late just before the tap that asks for them, which checks that the screens
 * recover without paying twice or showing a stale list.
 */
import { expect, test } from 'vitest'
import { WEB_NOTICE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { Other } from '#dev/member/Other'
import { give } from '#dev/server/give'
import { bag } from '#dev/server/handlers/bag'
import { handlers as bargains } from '#dev/server/handlers/bargains'
import { handlers as maps } from '#dev/server/handlers/maps'
import { handlers as goods } from '#dev/server/handlers/market'
import { purse } from '#dev/server/handlers/purse'
import { household } from '#dev/server/household'
import { get_elf_by_type } from '#spirit/state/lists'

/**
 * Key of the traded goods in the bag, and also the `sell_id` under which the neighbour lists them
 * later.
 */
const NOTES = 903

/** Another member of her server, who has 5000 zijin and 100 gold. */
function neighbour({ visit }: Game) {
  // Both members trade on one world; only account and player are replaced. The spread copies `now`
  // as it stands at this moment, so handler calls made after time has passed hand it in again.
  const { world, player } = visit
  const account = world.account('other')
  const other = world.create(account, player.sid, '路人')
  Object.assign(purse(other), { [itemtype.ZIJIN]: 5000, [itemtype.YBAO]: 100 })
  return { ...visit, account, player: other }
}

test('goods go from one member to another and back, each paid once, though answers are lost', async () => {
  const game = await enter('m1')
  // A function rather than a value, so that each call reads the bag as the server has it at that
  // point.
  const held = () => bag(game.visit.player)[NOTES]
  const zijin = () => purse(game.visit.player)[itemtype.ZIJIN]
  const before = [held(), zijin()]
  const other = neighbour(game)
  await game.tap('后宫', '闲云殿', 'goods_ui', '我的珍宝', 'main_b', '用品', 'paged.list.1')
  await game.type('price_et', '1500')
  // The answer to the listing gets lost, yet the listing itself counts: one piece fewer in the bag
  // and one of eight places taken.
  game.server.faults.add(OZ_NETS.CS_MIBAO_SELL2, 'silent')
  await game.tap('sell_b', 'AlertView.ok_b', 'back_b')
  expect([game.text(), held()]).toEqual([expect.stringContaining('上架珍宝：1/8'), Number(before[0]) - 1])

  // The buyer needs the id of the offer, which is taken from the server's own list of what she
  // sells.
  const [offer] = goods.CS_MIBAO_SELL?.({}, game.visit).data ?? []
  expect(goods.CS_MIBAO_BUY_DEAL?.({ id: offer?.id ?? 0 }, other).state).toBe(1)
  // The purchase went past her client, so the game is loaded again before she collects the money.
  await game.reload()
  await game.open('HeiShiScreen')
  await game.tap('award_b', '珍宝')
  // Collecting is answered late. She must still end with exactly the 1500 that she typed, once,
  // and with nothing left to collect.
  game.server.faults.add(OZ_NETS.CS_XYD_AWARD_LQ, 'late')
  await game.tap('all_b', 'PRewardAlert.ok_b')
  expect([zijin(), game.sees('暂无可领取的奖励')]).toEqual([Number(before[1]) + 1500, true])

  // The price differs from the first by one on purpose: +1500 and then -1501 leave her at `before
  // - 1`, which fails if either payment is missing or doubled.
  goods.CS_MIBAO_SELL2?.({ type: 2, sell_id: NOTES, num: 1, price: 1501 }, { ...other, now: game.visit.now })
  await game.tap('back_b', 'goods_ui', '路人 > buy_b', 'AlertView.ok_b', 'PRewardAlert.ok_b')
  // The piece is back, and the seller's row is gone from the shelf.
  expect([held(), zijin(), game.sees('路人')]).toEqual([before[0], Number(before[1]) - 1, false])
})

test('a treasure map changes hands', async () => {
  const map = { type: itemtype.BAOTU, id: 1 }
  const game = await enter('m1', { prepare: (visit) => give(visit, [{ ...map, num: 2 }]) })
  // Reads the client's own count, whereas `theirs` asks the server, as no client runs for the
  // neighbour.
  const held = () => get_item_num(map.id, map.type)
  const before = held()
  const other = neighbour(game)
  const theirs = () => maps.CS_CBT_MAIN?.({}, other).data?.length ?? 0
  const had = theirs()
  await game.tap('后宫', '闲云殿', 'goods_ui', '我的珍宝', 'main_b', '宝图')
  await game.type('price_et', '70')
  await game.tap('sell_b', 'AlertView.ok_b')
  const [offer] = goods.CS_MIBAO_SELL?.({}, game.visit).data ?? []
  expect([held(), goods.CS_MIBAO_BUY_DEAL?.({ id: offer?.id ?? 0 }, other).state]).toEqual([before - 1, 1])
  expect(theirs()).toBe(had + 1)
  // Before this the count was the client's own reckoning; afterwards it is loaded anew, and both
  // must come to one less.
  await game.reload()
  expect(held()).toBe(before - 1)
})

test('cards for sale are narrowed down by blood line', async () => {
  // One card of each of two blood lines, so that a filter for one has something to show and
  // something to hide.
  const cards = [49001, 49002].map((id) => ({ type: itemtype.ITEM, id, num: 1 }))
  const game = await enter('m1', { prepare: (visit) => give(visit, cards) })
  await game.tap('后宫', '闲云殿', 'goods_ui', '我的珍宝', 'main_b', '立绘', 'filter_b', 'ShaiXuanAlert > 流汀', 'ok_b')
  expect([game.sees('流汀立绘卡'), game.sees('朝晖立绘卡')]).toEqual([true, false])
  // The alert still holds the earlier pick: a second tap on it takes it off, and the line picked
  // now has no card among hers.
  await game.tap('filter_b', 'ShaiXuanAlert > 流汀', 'ShaiXuanAlert > 云脊', 'ok_b')
  expect(game.sees('没有符合条件的商品')).toBe(true)
})

test('she offers more for a child than the chat asks, and answers whoever does so for hers', async () => {
  const game = await enter('m1')
  const home = () => household(game.visit.player)
  const consorts = home().consorts.length
  await game.tap('chat_b', '交易', '所需聘礼 > 还价', 'HzLyinGiftRender')
  expect(game.page.floats().at(-1)).toBe('还价成功，请等待对方回复')
  // Her counter-offer is answered only after a while, so the clock moves on 301 seconds before the
  // household is read again.
  await game.pass(301_000)
  await game.reload()
  expect(home().consorts.length).toBe(consorts + 1)

  // Taken from the household before it is offered, because `includes` at the end looks for this
  // very object.
  const child = home().children.find(({ daishu, fenghao }) => fenghao && daishu === '_4')
  await game.open('HeiShiScreen')
  await game.tap('own_ui', 'offer_b', '祝承光', 'queding_b', 'HzLyinLxPop.lhe_b', 'send_b')
  const ask = { to_id: game.visit.player.user_id, zinv_id: child?.id ?? 0, pinli: 5 }
  expect(bargains.CS_CHAT_KANJIA?.(ask, { ...neighbour(game), now: game.visit.now }).state).toBe(5)
  await game.open('ShiJianScreen')
  await game.tap('路人 > 同意', 'AlertView.ok_b')
  expect([game.page.floats().at(-1), home().children.includes(child as never)]).toEqual(['交易成功，喜结良缘', false])
})

// Each row pairs the request whose answer is held back with the button that sends it.
test.each([
  ['CS_HS_SELL_ZN', 'own_ui'],
  ['CS_MIBAO_BUY', 'goods_ui'],
  ['CS_WQJY_SX', 'weapons_ui'],
] as const)('whoever has left the market before the answer to %s stays where she is', async (request, house) => {
  const game = await enter('old1')
  await game.open('HeiShiScreen')
  game.server.faults.add(OZ_NETS[request], 'late')
  // `touch` stands here instead of `tap` because the answer is still out when she walks away.
  await game.touch(house)
  await game.open('MainScreen')
  // The late answer must not open a selling screen over the main one. The second visit then shows
  // that the same button still works.
  expect(game.shown).toEqual(['MainScreen'])
  await game.open('HeiShiScreen')
  await game.tap(house)
  expect(game.shown).toEqual([expect.stringMatching('SellScreen')])
})

test('her own offers are shown when she has chosen them last, though those of others come later', async () => {
  const game = await enter('old1')
  await game.open('HeiShiScreen')
  await game.tap('goods_ui', '我的珍宝')
  game.server.faults.add(OZ_NETS.CS_MIBAO_BUY, 'late')
  await game.touch('tab_ui > 珍宝集市')
  // Half a second passes between the tabs while the list of others' offers is still on its way, so
  // it arrives after she has gone back to her own.
  await game.pass(500)
  await game.tap('tab_ui > 我的珍宝')
  expect(game.text('MiBaoSellScreen')).toContain('您还没有上架珍宝')
})

test('who offers nothing sees empty shelves, however the server says so', async () => {
  // An answer with a state but no data at all, which is not the same as an empty list.
  const nothing = { state: 0 }
  const game = await enter('old1', {
    answers: { CS_HS_SELL_ZN: nothing, CS_MIBAO_BUY: nothing, CS_MIBAO_SELL: nothing },
  })
  await game.tap('后宫', '闲云殿', 'own_ui')
  expect(game.shown).toEqual(['HeiShiSellScreen'])
  await game.tap('back_b', 'goods_ui')
  expect(game.shown).toEqual(['MiBaoSellScreen'])
})

test('a spirit is offered once, by its name and price; a second tap offers no other', async () => {
  const game = await enter('old2')
  await game.open('HeiShiElfSellScreen')
  // Counts the spirits that may be sold; one that is on offer drops out, so the difference tells
  // how many were offered.
  const held = () => get_elf_by_type('all', { sell: true }).length
  const before = held()
  await game.tap('sell_b', '豆腐精')
  await game.type('price_et', '60')
  await game.tap('sell_b')
  // The `s` flag lets the dot cross line breaks, so name and price may stand on different lines of
  // the question.
  expect(game.text('AlertView')).toMatch(/豆腐精.*60/s)
  // The second `sell_b` follows the confirmation at once. No new question may open, and the count
  // may fall by one only.
  await game.tap('ok_b', 'sell_b')
  expect([game.shown, before - held()]).toEqual([['HeiShiElfSellScreen'], 1])
})

test('a spirit that somebody buys leaves her offers while she looks at them', async () => {
  const game = await enter('old2')
  // The same filter by which the market decides whether she has a spirit to offer.
  const [spirit] = get_elf_by_type('all', { zzhan: 2, query: 2, sell: true, buy_time: true })
  goods.CS_ELF_SELL?.({ elf_id: Number(spirit?.id), price: 60 }, game.visit)
  const [offer] = goods.CS_ELF_MYINFO?.({}, game.visit).data ?? []
  const buyer = new Other(game, 'm21')
  // Exactly the asking price, so the purchase can just be paid.
  purse(buyer.player)[itemtype.ZIJIN] = 60
  await game.open('HeiShiScreen')
  await game.tap('spirits_ui', '我的灵妖')
  const before = game.text()
  buyer.ask('CS_ELF_BUY_DEAL', { id: Number(offer?.id) })
  // The notice comes after the purchase, so that a list asked for because of it already lacks the
  // spirit.
  buyer.tell(WEB_NOTICE.ELF, { elf_id: Number(spirit?.id) })
  await game.settle(2000)
  expect([before, game.text()]).toEqual([expect.stringContaining('：1/'), expect.stringContaining('：0/')])
})

test('she is asked before she offers a weapon at a price that the fee eats up', async () => {
  const game = await enter('top1')
  await game.open('HeiShiScreen')
  await game.tap('weapons_ui', '我的神兵', '出售', 'SpaceWeaponScreen > 出售')
  // At 800 the fee is no less than the price, so a question comes first. At 1500 something
  // remains, and the offer goes out without one.
  await game.type('price_et', '800')
  await game.tap('上架')
  expect(game.text('AlertView')).toContain(Lang.weapon_for_nothing)
  await game.tap('取消')
  await game.type('price_et', '1500')
  await game.tap('上架')
  expect(game.shown.at(-1)).toBe('SpaceWeaponScreen')
})
