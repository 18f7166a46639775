import { UNTOLD } from '#core/growth/cost'
import { itemtype, TICKET_TYPE } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { ApiTool } from '#core/tables/ApiTool'
import type { Ours } from '#core/tables/rows/cells'
import type { AwardEntry } from '#core/tools/awards'
import type { Goods } from '#core/tools/wares'
import type { AutoBuyRecord } from './auto_buy'

/** A row of any shop's table. */
export interface Good {
  id: number
  type: number
  item_id: number
  num: number
  price: Ours<number>
  /** The general shop alone has these: the shelf, and the currency. */
  kind?: number
  p_type?: number
}

/** What the feature that owns a shop tells of it. Its replies end with FRESH_SHOP or `open_shop_direct`. */
export interface Keeper {
  /** Ids of the rows on offer, and how often the one at each place was bought. */
  stock(): { offers: readonly number[]; bought: readonly number[]; refresh_cost: AwardEntry }
  auto_buy(): AutoBuyRecord
  buy(id: number): Request
  refresh: Request
  /** Why the whole shop is closed to her. */
  closed?(): string | undefined
  /** Why she may not buy that yet. */
  locked?(good: Good): string | undefined
}

export interface Shop {
  tab: shop_type
  sub: number
  /** What auto-buy knows it by. */
  kind: number
  table: `${'' | 'GH' | 'JJC' | 'PJJC' | `KFJJC${'' | 2 | 3 | 4 | 5}` | 'XBS' | 'WENSHU' | 'GXSZ' | 'HYSZ' | 'SSZF' | 'EMPIRE'}SHOP`
  coin?: Omit<AwardEntry, 'num'>
  /** The request for its offers, and what must be open for it. */
  load?: { t: Request['t']; type?: number }
  module?: string
  /** The way to more tickets: treasures of these kinds, or one mode with the keys of its two texts. */
  tickets?: { type_arr: number[] } | { type: TICKET_TYPE; txt: string; gotxt: string }
  /** On this scene its tab begins with it. */
  scene?: string
}

/** In the general shop, the kind of the goods that the day's offers are drawn from. */
const OFFERED = 1

/** Whether it is always there. Other shops have nothing but offers. */
export const is_standing = ({ kind = OFFERED }: { kind?: number }): boolean => kind !== OFFERED

const { prop, jzu, jji } = shop_type
const { CS_ASURA_SHOP } = OZ_NETS
const coin = (id: number) => ({ type: itemtype.ITEM, id })

export const GENERAL: Shop = { tab: prop, sub: 0, kind: 1, table: 'SHOP' }
/** Clothes and packs: no offers, and so no auto-buy. */
export const BOUTIQUE: Shop = { tab: prop, sub: 1, kind: 0, table: 'SHOP' }

// biome-ignore format: a table
export const SHOPS: readonly Shop[] = [
  GENERAL,
  BOUTIQUE,
  { tab: prop, sub: 2, kind: 8, table: 'XBSSHOP', coin: coin(OZ_ITEM.xsb), load: { t: OZ_NETS.CS_XBS_FIGHT_SHOP_MAIN },
    tickets: { type: TICKET_TYPE.xbs, txt: 'xbs08', gotxt: 'xbs09' } },
  { tab: prop, sub: 3, kind: 10, table: 'WENSHUSHOP', coin: coin(OZ_ITEM.wenshubi), load: { t: OZ_NETS.CS_WSF_SHOP_MAIN },
    tickets: { type: TICKET_TYPE.wsf, txt: 'wsf02', gotxt: 'wsf03' } },

  { tab: jzu, sub: 0, kind: 2, table: 'GHSHOP', coin: { type: itemtype.JIAZU, id: 0 }, load: { t: OZ_NETS.CS_UNION_SHOP } },
  { tab: jzu, sub: 1, kind: 12, table: 'HYSZSHOP', coin: coin(OZ_ITEM.hzb), load: { t: OZ_NETS.CS_UNIONHUANG_SHOP } },
  { tab: jzu, sub: 2, kind: 11, table: 'GXSZSHOP', coin: coin(OZ_ITEM.gxb), load: { t: OZ_NETS.CS_UNIONPVP_SHOP },
    scene: 'UnionPVP3Screen' },
  { tab: jzu, sub: 3, kind: 13, table: 'SSZFSHOP', coin: coin(OZ_ITEM.ssb), load: { t: OZ_NETS.CS_UNIONPVP2_SHOP },
    scene: 'UnionPVP4Screen' },
  { tab: jzu, sub: 4, kind: 15, table: 'EMPIRESHOP', coin: coin(OZ_ITEM.xzb), load: { t: CS_ASURA_SHOP, type: 3 } },

  { tab: jji, sub: 0, kind: 3, table: 'JJCSHOP', coin: coin(OZ_ITEM.wxun), load: { t: OZ_NETS.CS_JJC_SHOP } },
  { tab: jji, sub: 1, kind: 4, table: 'PJJCSHOP', coin: coin(OZ_ITEM.fhb), load: { t: OZ_NETS.CS_NHJJC_SHOP },
    module: 'pjjc', scene: 'NHJJCMainScreen' },
  { tab: jji, sub: 2, kind: 5, table: 'KFJJCSHOP', coin: coin(OZ_ITEM.wsb), load: { t: OZ_NETS.CS_KFJJC_SHOP },
    module: 'gonghuijjc', scene: 'JJCKuaFuScreen' },
  { tab: jji, sub: 3, kind: 6, table: 'KFJJC2SHOP', coin: coin(OZ_ITEM.xlb), load: { t: CS_ASURA_SHOP },
    module: 'asura', scene: 'JJCKuaFuPVPScreen', tickets: { type_arr: [3] } },
  { tab: jji, sub: 4, kind: 7, table: 'KFJJC3SHOP', coin: coin(OZ_ITEM.zyb), load: { t: CS_ASURA_SHOP, type: 1 },
    module: 'dayandnight', tickets: { type_arr: [104] } },
  { tab: jji, sub: 5, kind: 9, table: 'KFJJC4SHOP', coin: coin(OZ_ITEM.zuyub), load: { t: CS_ASURA_SHOP, type: 2 },
    module: MODULE_NAME.ptxq, tickets: { type: TICKET_TYPE.ptxq, txt: 'kfjjc450', gotxt: 'kfjjc451' } },
  { tab: jji, sub: 6, kind: 14, table: 'KFJJC5SHOP', coin: coin(OZ_ITEM.jxianb), load: { t: OZ_NETS.CS_KFJJC5_SHOP },
    module: 'ssjj', scene: 'JJCKuaFu5MainScreen', tickets: { type: TICKET_TYPE.sjx, txt: 'kfjjc562', gotxt: 'kfjjc563' } },
]

/** All that a shop may ever offer. */
export function goods_of(shop: Shop): Good[] {
  const rows: readonly Good[] = ApiTool.getAPI(shop.table)
  return rows.filter((good) => is_standing(good) === (shop === BOUTIQUE))
}

/** The same goods may stand in several rows, at several prices. */
export const alike = (a: Good, b: Good): boolean => a.type === b.type && a.item_id === b.item_id && a.num === b.num

const GOLD = { type: itemtype.YBAO, id: 0 }

/** By a row's `p_type`. */
const COINS: Record<number, Omit<AwardEntry, 'num'>> = {
  1: { type: itemtype.YINBI, id: 0 },
  2: GOLD,
  3: { type: itemtype.JIAZU, id: 0 },
  4: coin(OZ_ITEM.wxun),
  5: { type: itemtype.ZIJIN, id: 0 },
  6: coin(OZ_ITEM.yqd),
  7: coin(OZ_ITEM.std),
  8: coin(OZ_ITEM.fhb),
}

export const price_of = ({ price, p_type = 1 }: Good, own?: Shop['coin']): AwardEntry =>
  price === undefined ? UNTOLD : { ...(own ?? COINS[p_type] ?? GOLD), num: price }

/** An offer and a piece of clothing are sold once, the rest without end. */
export const trade_of = (good: Good, coin?: Shop['coin']): Goods & { id: number } => ({
  id: good.id,
  award: [{ type: good.type, id: good.item_id, num: good.num }],
  cost: [price_of(good, coin)],
  limit: Number(!is_standing(good) || good.type === itemtype.CLOTH),
})

/** The first refresh of a day is free; then it is 10 gold more each time, up to 100. Nobody knows before `made` is told. */
export const refresh_cost = (made: number | undefined): AwardEntry =>
  made === undefined ? UNTOLD : { type: itemtype.YBAO, id: 0, num: Math.min(100, 10 * made) }
