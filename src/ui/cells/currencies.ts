import { AppConfig } from '#core/config/AppConfig'
import { find_proxy } from '#core/facade/proxies'
import { ios_limit } from '#core/names/channels'
import { itemtype } from '#core/names/items'
import { jingli_arr } from '#core/names/lists'
import { OZ_ITEM } from '#core/names/named-items'
import { shop_type } from '#core/names/player'
import { Tools } from '#core/tools/Tools'
import { amount_text, out_of } from './amounts'

/** What a currency bar counts. */
export interface Currency {
  type: number
  id: number
  icon?: string
  text(amount: number): string
  /** Is there a way to more of it? */
  add(): boolean
  /** Leads to more of it. */
  more?(): void
}

const ENERGY = 120
const STAMINA = 60

/** The stamina that goes with the player's level. What she buys or is given may lie above it, up to `max_tili`. */
export const level_stamina = (): number => STAMINA + (find_proxy('GameProxy')?.user_lv ?? 0)

const never = (): boolean => false

/** The game's own currencies, by the state of the bar. */
const CURRENCIES: Record<string, Currency> = {
  ybi: {
    type: itemtype.YINBI,
    id: 1,
    icon: 'ybi_png',
    text: amount_text,
    add: Tools.is_selling,
    more: () => Tools.offer_silver(),
  },
  ybao: {
    type: itemtype.YBAO,
    id: 2,
    icon: 'ybao_png',
    text: amount_text,
    add: () => Tools.is_selling() && Tools.pay_limit() < ios_limit.no_pay,
    more: () => Tools.open_shop_direct(),
  },
  tili: {
    type: itemtype.TILI,
    id: 3,
    icon: 'tili_png',
    add: Tools.is_selling,
    text: (amount) => out_of(amount, level_stamina()),
    more: () => Tools.pop_view('TiLiGetWay'),
  },
  hsbi: {
    type: itemtype.ZIJIN,
    id: 4,
    icon: 'zjb_png',
    text: amount_text,
    add: () => Tools.is_selling() && !Tools.pay_limit(),
    more: () => Tools.open_shop_direct(shop_type.zjb),
  },
  jzbi: { type: itemtype.JIAZU, id: 5, icon: 'jzbix_png', text: amount_text, add: never },
  fhb: { type: itemtype.ITEM, id: OZ_ITEM.fhb, text: amount_text, add: never },
}

/** Tickets and tokens that players buy or earn more of as they need them. */
const REFILLED: ReadonlySet<number> = new Set([
  ...jingli_arr,
  ...[OZ_ITEM.txs, OZ_ITEM.mslp, OZ_ITEM.gslp, OZ_ITEM.jzlp, OZ_ITEM.jxb, OZ_ITEM.pick_cloth, OZ_ITEM.sticket],
  ...[OZ_ITEM.wsl, OZ_ITEM.yys, OZ_ITEM.jxs, OZ_ITEM.mjys, OZ_ITEM.kfjjcpoint, OZ_ITEM.xxt, OZ_ITEM.tzb],
  ...[OZ_ITEM.gjcp, OZ_ITEM.sxyz, OZ_ITEM.jzfc, OZ_ITEM.jzdd, OZ_ITEM.bshy, OZ_ITEM.tmtq, OZ_ITEM.xbkhquan],
  ...[OZ_ITEM.qmf, OZ_ITEM.ddjs, OZ_ITEM.xyf, OZ_ITEM.ylsn, OZ_ITEM.zclp, OZ_ITEM.twqt, OZ_ITEM.shtz],
  ...[OZ_ITEM.cmhl, OZ_ITEM.sqzz, 10770, 11250, 11251, 11252, 11253, 11254, 11537, 11980, 11981],
])
const BUYING_SCENES: readonly string[] = ['Acty152Screen', 'UnionJuanXianScreen']

const is_refilled = (id: number): boolean =>
  REFILLED.has(id) ||
  BUYING_SCENES.includes(AppConfig.CURR_SCENE_ID) ||
  find_proxy('Acty2Proxy')?.actboss_item === id ||
  !!find_proxy('UnionProxy')?.jx_item_arr?.includes(id)

function item_text(id: number): (amount: number) => string {
  if (jingli_arr.includes(id)) return (amount) => `${amount}/${ENERGY}`
  return id === OZ_ITEM.jxb ? amount_text : (amount) => amount_text(amount, Number.POSITIVE_INFINITY)
}

/** A state is one of the words above, or the kind and id of a thing: "4|617". Nothing for any other. */
export function find_currency(state: string): Currency | undefined {
  const [type = 0, id = 0] = state.split('|').map(Number)
  if (!state.includes('|') || !type) return CURRENCIES[state]
  const currency: Currency = {
    type,
    id,
    text: type === itemtype.ITEM ? item_text(id) : amount_text,
    // A currency has the id 0, and so has the item of an event boss that is not there.
    add: () => id > 0 && is_refilled(id),
  }
  return id === OZ_ITEM.sticket ? { ...currency, more: () => Tools.pop_view('TicketGetWay2') } : currency
}
