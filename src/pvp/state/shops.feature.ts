/** The shops of all arenas, of the seasons between guilds, of the patrol and the reading room. */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import type { Replies, Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { shop_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { in_shop } from '#core/tools/places'
import { texts } from '#core/tools/texts'
import { get_item_name } from '#core/tools/things'
import { goods_of, SHOPS } from '#player/state/shops'
import { ArenaShop } from './arena/shops'
import { shop_of_type, shop_sale } from './shop_rules'

/** What buys there, by the shop's kind. */
const PURCHASES = {
  3: OZ_NETS.CS_JJC_SHOP_DH,
  4: OZ_NETS.CS_NHJJC_SHOP_DH,
  5: OZ_NETS.CS_KFJJC_SHOP_DH,
  6: OZ_NETS.CS_ASURA_SHOP_DH,
  7: OZ_NETS.CS_KFJJC3_SHOP_DH,
  8: OZ_NETS.CS_XBS_FIGHT_SHOP_DH,
  9: OZ_NETS.CS_KFJJC4_SHOP_DH,
  10: OZ_NETS.CS_WSF_SHOP_DH,
  11: OZ_NETS.CS_UNIONPVP_SHOP_DH,
  12: OZ_NETS.CS_UNIONHUANG_SHOP_DH,
  13: OZ_NETS.CS_UNIONPVP2_SHOP_DH,
  14: OZ_NETS.CS_KFJJC5_SHOP_DH,
  15: OZ_NETS.CS_UNIONPVP4_SHOP_DH,
} as const

/** What renews the offers, where the shops do not share a question. */
const REFRESHES: Readonly<Record<string, Request>> = {
  8: { t: OZ_NETS.CS_XBS_FIGHT_SHOP_FRESH },
  10: { t: OZ_NETS.CS_WSF_SHOP_FRESH },
}

/**
 * `Object.entries` gives the kind as a string: that finds a refresh of its own, while the map is
 * keyed by number. Kind 8 renews by its own request; kind 6 has none and sends the shared one with
 * kind '6', which the handler of the answer turns back into a number.
 */
const open_shop = ([kind, t]: [string, (typeof PURCHASES)[keyof typeof PURCHASES]]): [number, ArenaShop] => [
  Number(kind),
  new ArenaShop({ buy: (id) => ({ t, id }), refresh: REFRESHES[kind] ?? { t: OZ_NETS.CS_JJC_SHOP_FRESH, kind } }),
]

/**
 * Built once, when the module loads. The handlers below change these same objects that `start`
 * hands to the proxy, so a reply reaches whoever holds the keeper.
 */
const shops = new Map(Object.entries(PURCHASES).map(open_shop))

type Coins = Pick<Replies['SC_JJC_SHOP'], 'wuxun' | 'phoenixCoin' | 'nwsCoin' | 'gxCoin'>

/**
 * A kind without a row or without a coin gets id 0 and type 0, so callers can read both fields
 * unchecked.
 */
const coin_of = (kind: number) => SHOPS.find((shop) => shop.kind === kind)?.coin ?? { id: 0, type: 0 }

/** Answers tell how many of its coins she has. Whether this one did. */
function count_coins(kind: number, { wuxun, phoenixCoin, nwsCoin, gxCoin }: Coins): boolean {
  // Shops name their coins differently, and the first name present counts. It has to be `??`: with
  // 0 coins left, `||` would pass over a valid count.
  const coins = wuxun ?? phoenixCoin ?? nwsCoin ?? gxCoin
  if (coins === undefined) return false
  retrv('PackProxy').set_item_num(coin_of(kind).id, coins)
  return true
}

/** Takes the price of one of its goods from her coins. */
function pay(kind: number, good_id: number): void {
  const shop = SHOPS.find((each) => each.kind === kind)
  // An unknown shop or ware gives an empty object, and so a price of 0.
  const { price = 0 } = (shop && goods_of(shop).find(({ id }) => id === good_id)) ?? {}
  retrv('PackProxy').change_item([{ item_id: coin_of(kind).id, num: price }])
}

/** Without a word of it a shop would buy by itself, and has nothing to buy yet. */
const NO_WISHES = { is_open: 1, allId: '' }

/**
 * The kind is bound when the command table is built; the stock comes later, with each reply.
 */
const opened =
  (kind: number) =>
  (stock: Replies['SC_JJC_SHOP']): void => {
    count_coins(kind, stock)
    // The stock is spread last, so wishes that the reply does tell replace the empty ones.
    shops.get(kind)?.take({ autoBuy: NO_WISHES, ...stock })
  }

/** There what is locked has to be reached. */
const ASURA = 6

/**
 * Only `done` touches coins and goods; the other outcomes just tell her why nothing was bought.
 */
function sold(kind: keyof typeof PURCHASES) {
  const { id, type } = coin_of(kind)
  return answer<'SC_JJC_SHOP_DH'>({
    [shop_sale.bad]: 'jjc24',
    [shop_sale.sold_out]: 'jjc22',
    // A function, because `sold` runs while the module loads, and this text is to be put together
    // only when the refusal arrives.
    [shop_sale.too_poor]: () => fronts.float(texts.format(Lang.jjc94, get_item_name(type, id))),
    [shop_sale.locked]: kind === ASURA ? 'jjc98' : 'vip001',
    [shop_sale.too_early]: 'jjc98',
    [shop_sale.done]: [
      'p0020',
      (reply, { request }) => {
        // `pay` compares ids strictly, so the id from the request has to be a number.
        const bought = Number(request.id)
        // Either the reply's count is taken over or the price is subtracted, never both, for a
        // count from the server has the price off already. With 100 coins and a price of 30, a
        // reply that tells 70 sets 70; one that tells nothing leaves it to `pay` to take 30.
        if (!count_coins(kind, reply)) pay(kind, bought)
        shops.get(kind)?.sold(bought, reply.goumai)
        if (reply.elf_id) fronts.pop_view('LingYaoNew', { id: reply.elf_id })
      },
    ],
  })
}

/**
 * If the reply names no coins, the known number stays and only the offers change.
 */
function renewed(kind: number, stock: Replies['SC_JJC_SHOP_FRESH']): void {
  count_coins(kind, stock)
  shops.get(kind)?.renew(stock)
}

/**
 * For shops whose refresh has an answer of its own, so the kind is fixed here. The shared answer
 * reads it from the request instead.
 */
const renewed_of = (kind: number) =>
  answer<'SC_WSF_SHOP_FRESH'>({
    [plain_outcome.refused]: jumps.offer_gold,
    [plain_outcome.done]: ['p0079', (stock) => renewed(kind, stock)],
  })

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_JJC_SHOP]: opened(3),
    [OZ_NETS.SC_NHJJC_SHOP]: opened(4),
    [OZ_NETS.SC_KFJJC_SHOP]: opened(5),
    [OZ_NETS.SC_KFJJC5_SHOP]: opened(14),
    [OZ_NETS.SC_XBS_FIGHT_SHOP_MAIN]: opened(8),
    [OZ_NETS.SC_WSF_SHOP_MAIN]: opened(10),
    [OZ_NETS.SC_UNIONPVP_SHOP]: opened(11),
    [OZ_NETS.SC_UNIONHUANG_SHOP]: opened(12),
    [OZ_NETS.SC_UNIONPVP2_SHOP]: opened(13),
    // Several seasons load their shops by this message, and only the type in the request tells
    // which. A missing type counts as 0; one that fits no shop leaves all stocks alone.
    [OZ_NETS.SC_ASURA_SHOP]: (stock, { request }) => {
      const shop = shop_of_type(request.type)
      if (shop) opened(shop.kind)(stock)
    },

    [OZ_NETS.SC_JJC_SHOP_DH]: sold(3),
    [OZ_NETS.SC_NHJJC_SHOP_DH]: sold(4),
    [OZ_NETS.SC_KFJJC_SHOP_DH]: sold(5),
    [OZ_NETS.SC_ASURA_SHOP_DH]: sold(6),
    [OZ_NETS.SC_KFJJC3_SHOP_DH]: sold(7),
    [OZ_NETS.SC_KFJJC4_SHOP_DH]: sold(9),
    [OZ_NETS.SC_KFJJC5_SHOP_DH]: sold(14),
    [OZ_NETS.SC_XBS_FIGHT_SHOP_DH]: sold(8),
    [OZ_NETS.SC_WSF_SHOP_DH]: sold(10),
    [OZ_NETS.SC_UNIONPVP_SHOP_DH]: sold(11),
    [OZ_NETS.SC_UNIONHUANG_SHOP_DH]: sold(12),
    [OZ_NETS.SC_UNIONPVP2_SHOP_DH]: sold(13),
    [OZ_NETS.SC_UNIONPVP4_SHOP_DH]: sold(15),

    [OZ_NETS.SC_JJC_SHOP_FRESH]: answer<'SC_JJC_SHOP_FRESH'>({
      [plain_outcome.refused]: jumps.offer_gold,
      [plain_outcome.done]: ['p0079', (stock, { request }) => renewed(Number(request.kind), stock)],
    }),
    [OZ_NETS.SC_XBS_FIGHT_SHOP_FRESH]: renewed_of(8),
    [OZ_NETS.SC_WSF_SHOP_FRESH]: renewed_of(10),
  },
  start() {
    // The proxy is asked for in `start` and not at load; until then the shops exist but nobody
    // finds them among the keepers.
    const { keepers } = retrv('ShopProxy')
    for (const [kind, shop] of shops) keepers.set(kind, shop)
  },
  ways: {
    [get_way.jjc_nws]: in_shop(shop_type.jji, 2),
    [get_way.jjc_xl]: in_shop(shop_type.jji, 3),
    [get_way.jjc_zy]: in_shop(shop_type.jji, 4),
    [get_way.jjc_pt]: in_shop(shop_type.jji, 5),
    [get_way.shop_wf_xb]: in_shop(shop_type.jji),
  },
}
