/** The shops of all arenas, of the seasons between guilds, of the patrol and the reading room. */
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { refresh_cost, SHOPS, type Shop } from '#player/state/shops'
import { shop_of_type, shop_sale } from '#pvp/state/shop_rules'
import type { Handlers, Visit } from '../define'
import { owned } from '../give'
import { rows } from '../rows'
import { auto_buy_of, stall } from '../shops'

/** By the shop's kind: what the answer to a purchase calls the coins that are left. */
const COINS = {
  3: 'wuxun',
  4: 'phoenixCoin',
  5: 'nwsCoin',
  6: 'nwsCoin',
  7: 'nwsCoin',
  8: 'nwsCoin',
  9: 'nwsCoin',
  10: 'nwsCoin',
  11: 'nwsCoin',
  12: 'nwsCoin',
  13: 'nwsCoin',
  14: 'gxCoin',
  15: 'nwsCoin',
} as const

/**
 * Exactly the keys of COINS, 3 to 15, so a kind of this type always has a name for its coins.
 */
type Kind = keyof typeof COINS
/**
 * Narrows a plain number to a Kind. The fallback kind 0 in CS_ASURA_SHOP fails here.
 */
const has_coins = (kind: number): kind is Kind => kind in COINS

/** By what has kept her from buying. */
const REFUSED = { bad: shop_sale.bad, short: shop_sale.too_poor, sold_out: shop_sale.sold_out }

/**
 * What stall returns is spread last and wins over fields of the same name in the shop. The rows go
 * in as a function, so the table isn't read at this point.
 */
const open_stall = (shop: Shop) => ({ ...shop, ...stall(shop, () => rows(shop.table)) })

/**
 * Built once, when the module loads. A shop whose kind has no entry in COINS is left out, and
 * stall_of throws for it.
 */
const stalls = new Map(SHOPS.filter(({ kind }) => has_coins(kind)).map((shop) => [shop.kind, open_stall(shop)]))

/**
 * The map's keys are numbers, so the kind is converted first: '3' would not find 3. An unknown
 * kind throws, which is why renew asks the map before it comes here.
 */
function stall_of(kind: Num) {
  const found = stalls.get(Number(kind))
  if (!found) throw new Error(`No arena has a shop of kind ${kind}`)
  return found
}

function stock(visit: Visit, kind: Num) {
  const { offers, bought, refreshes } = stall_of(kind).stock(visit)
  return { wupin: offers, goumai: bought, has_buy: refreshes }
}

/**
 * A shop without a coin gives a falsy value, and spreading that adds no field to the answer. For
 * kind 3 the field is wuxun, for kind 14 gxCoin.
 */
const coins = (visit: Visit, kind: Kind) => {
  const { coin } = stall_of(kind)
  return coin && { [COINS[kind]]: owned(visit, coin) }
}

const open = (kind: Kind) => (_: object, visit: Visit) => ({
  ...stock(visit, kind),
  ...coins(visit, kind),
  autoBuy: auto_buy_of(visit.player, kind),
})

/**
 * The kind is bound when the handler table is built, so the message only chooses the offer. The
 * purchase comes before stock and coins are read, so the answer shows both as they are afterwards.
 */
const buy =
  (kind: Kind) =>
  ({ id }: { id: Num }, visit: Visit) => {
    const { outcome, awards } = stall_of(kind).buy(visit, Number(id))
    if (outcome !== 'done') return { state: REFUSED[outcome] }
    // Only the first award can name an elf. The default keeps an empty list of awards from failing
    // and leaves elf_id undefined.
    const [{ elf_id } = { elf_id: undefined }] = awards
    return { state: shop_sale.done, goumai: stock(visit, kind).goumai, ...coins(visit, kind), elf_id }
  }

/**
 * Whether the stall exists is asked first, so an unknown kind is refused instead of throwing. The
 * stock is read after the refresh and holds the new offers.
 */
const renew = (visit: Visit, kind: Num) =>
  stalls.has(Number(kind)) && stall_of(kind).refresh(visit, refresh_cost)
    ? { state: plain_outcome.done, ...stock(visit, kind) }
    : { state: plain_outcome.refused }

export const handlers: Handlers = {
  CS_JJC_SHOP: open(3),
  CS_NHJJC_SHOP: open(4),
  CS_KFJJC_SHOP: open(5),
  CS_KFJJC5_SHOP: open(14),
  CS_XBS_FIGHT_SHOP_MAIN: open(8),
  CS_WSF_SHOP_MAIN: open(10),
  CS_UNIONPVP_SHOP: open(11),
  CS_UNIONHUANG_SHOP: open(12),
  CS_UNIONPVP2_SHOP: open(13),
  // The message names a type, not a kind. A type without a shop falls back to kind 0 and gets an
  // empty answer.
  CS_ASURA_SHOP({ type }, visit) {
    const { kind = 0 } = shop_of_type(type) ?? {}
    return has_coins(kind) ? open(kind)({}, visit) : {}
  },

  CS_JJC_SHOP_DH: buy(3),
  CS_NHJJC_SHOP_DH: buy(4),
  CS_KFJJC_SHOP_DH: buy(5),
  CS_ASURA_SHOP_DH: buy(6),
  CS_KFJJC3_SHOP_DH: buy(7),
  CS_KFJJC4_SHOP_DH: buy(9),
  CS_KFJJC5_SHOP_DH: buy(14),
  CS_XBS_FIGHT_SHOP_DH: buy(8),
  CS_WSF_SHOP_DH: buy(10),
  CS_UNIONPVP_SHOP_DH: buy(11),
  CS_UNIONHUANG_SHOP_DH: buy(12),
  CS_UNIONPVP2_SHOP_DH: buy(13),
  CS_UNIONPVP4_SHOP_DH: buy(15),

  // The kind comes from the message here, while the two below fix theirs.
  CS_JJC_SHOP_FRESH: ({ kind }, visit) => renew(visit, kind),
  CS_XBS_FIGHT_SHOP_FRESH: (_, visit) => renew(visit, 8),
  CS_WSF_SHOP_FRESH: (_, visit) => renew(visit, 10),
}
