/*
 * Names the states in which the market's views can be shown. An entry gives the view to open, the
 * moment in time, sometimes another member, a function that prepares her data and a walk of taps
 * that leads to the wanted place. Walks find things by part name or by the label on the screen, so
 * renaming a part or changing a label breaks the walks that use it.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { market, put_up, trader } from '#dev/server/market'
import type { States } from '#engine/skin/States'

/**
 * One fixed moment for all entries keeps times on the screen the same from run to run. Months
 * count from 0, so 2 means March, and the hour is local.
 */
const epoch = new Date(2026, 2, 9, 15).getTime()

/** She has sold something of each kind, and some deals have failed. */
function traded(visit: Visit): void {
  const { player, now } = visit
  // Sold for 300 with a gain of 285, so 15 of the price does not reach her.
  const sale = { time: now - 7200, price: 300, gain: 285, type: itemtype.ITEM, item_id: 904, num: 3, who: 999 }
  const sold = { ...sale, name: '千军亲历录', buyer: '顾晚棠', collected: false }
  // Three sales of goods, with ids 1 to 3; the sale of a child below takes 9 and so does not clash
  // with them.
  trader(player).sales.push(...[1, 2, 3].map((id) => ({ ...sold, id, kind: 'goods' as const })))
  trader(player).sales.push({ ...sold, id: 9, kind: 'child', name: '祝承光', num: 1, gain: 860 })
  const failed = { time: now - 9000, name: '祝承光', price: 860 }
  // Five failures, all on side 1, with the same child, price and time.
  trader(player).failures.push(...[1, 2, 3, 4, 5].map((id) => ({ ...failed, id, side: 1 as const, other: '' })))
}

/** Things of hers are on the market. */
function offering(visit: Visit): void {
  // Three different things, five of each at the same price, fill her own list.
  for (const item_id of [904, 1041, 45001])
    put_up(visit, 'goods', { type: itemtype.ITEM, item_id, num: 5, price: 480, name: '' })
  market(visit.world)
}

/**
 * Asks for her own offers directly instead of tapping the house; settling waits for the answer
 * before the state is taken.
 */
const own_children = async (game: Game): Promise<void> => {
  cs_data({ t: OZ_NETS.CS_HS_SELL_ZN })
  await game.settle()
}

export const states: States = {
  market: member('HeiShiScreen', { epoch, prepare: traded }),
  goods: member('HeiShiScreen', { epoch, walk: (game) => game.tap('goods_ui') }),
  own_goods: member('HeiShiScreen', {
    epoch,
    prepare: offering,
    walk: (game) => game.tap('goods_ui', '我的珍宝'),
  }),
  records: member('HeiShiScreen', {
    epoch,
    prepare: traded,
    // Goes one tap further than her own goods, to the records, which is why this entry needs the
    // finished deals prepared.
    walk: (game) => game.tap('goods_ui', '我的珍宝', 'record_b'),
  }),
  pick_goods: member('HeiShiScreen', { epoch, walk: (game) => game.tap('goods_ui', '我的珍宝', 'main_b') }),
  pick_cards: member('HeiShiScreen', {
    epoch,
    // Gives her two of an item first, so that there are cards to pick from.
    prepare: (visit) => give(visit, [{ type: itemtype.ITEM, id: 49001, num: 2 }]),
    walk: (game) => game.tap('goods_ui', '我的珍宝', 'main_b', '立绘'),
  }),
  spirits: member('HeiShiScreen', { epoch, walk: (game) => game.tap('spirits_ui') }),
  pick_spirit: member('HeiShiScreen', { epoch, walk: (game) => game.tap('spirits_ui', '我的灵妖', 'main_b') }),
  weapons: member('HeiShiScreen', { epoch, who: 'old1', walk: (game) => game.tap('weapons_ui') }),
  weapon_price: member('HeiShiScreen', {
    epoch,
    who: 'old1',
    // Goes from the list through her own weapons to the first one and its sale, as the member
    // old1, who is used for both weapon entries.
    walk: (game) => game.tap('weapons_ui', '我的神兵', 'main_b', 'list.0', '出售'),
  }),
  children: member('HeiShiBuyScreen', { epoch }),
  deal: member('HeiShiBuyScreen', { epoch, walk: (game) => game.tap('paged.list.0') }),
  own_children: member('HeiShiScreen', { epoch, walk: own_children }),
  pick_child: member('HeiShiScreen', { epoch, walk: (game) => game.tap('own_ui', 'offer_b') }),
  offer_child: member('HeiShiScreen', {
    epoch,
    // Walks the whole way of an offer: her own list, the picker, the first child, the
    // confirmation, and then the choice of zijin. The last step names its popup, so that the
    // button is looked for there.
    walk: (game) => game.tap('own_ui', 'offer_b', 'paged.list.0', 'queding_b', 'HzLyinLxPop.zjin_b'),
  }),
  awards: member('HeiShiAwardScreen', { epoch, prepare: traded, walk: (game) => game.tap('珍宝') }),
  news: member('HeiShiDTAlert', { epoch, prepare: traded }),
  coins: member('HeiShiBiBuyAlert', { epoch }),
  change: member('HeiShiBiBuyAlert', { epoch, walk: (game) => game.tap('兑换元宝') }),
}
