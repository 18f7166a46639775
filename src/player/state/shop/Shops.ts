import { multiplied } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { itemtype } from '#core/names/items'
import type { Told } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { open } from '#core/tools/open'
import { clock } from '#engine/clock'
import { type AutoBuyRecord, read_auto_buy } from '../auto_buy'
import {
  alike,
  BOUTIQUE,
  GENERAL,
  type Good,
  goods_of,
  type Keeper,
  price_of,
  refresh_cost,
  SHOPS,
  type Shop,
} from '../shops'
import { auto_buying, shop_purchase, shop_refresh } from './outcomes'

const MODULES: Partial<Record<shop_type, string>> = {
  [shop_type.jzu]: MODULE_NAME.jzu,
  [shop_type.jji]: MODULE_NAME.jjchang,
}
/** ms between a refresh and the question about what auto-buy has found in it. */
const GLANCE = 100

/** The general shop, and the auto-buy settings of all shops. */
export class Shops {
  /** Clothes that she has, by id. */
  clo_arr: Record<number, 1> = {}
  /** Today's offers, how often each was bought, the refreshes made, and when the day ends. */
  temai: number[] = []
  tmcishu: number[] = []
  /** How often she has renewed the offers today, once the server has told. */
  fresh_num: number | undefined = undefined
  fresh_time = 0
  auto_buy: AutoBuyRecord = { open: false, items: [] }

  /** By kind. A feature opens its shop by adding itself, in its `start`. */
  readonly keepers = new Map<number, Keeper>().set(GENERAL.kind, {
    stock: () => ({
      offers: this.temai,
      bought: this.tmcishu,
      refresh_cost: refresh_cost(this.fresh_num),
    }),
    auto_buy: () => this.auto_buy,
    buy: (id) => ({ t: OZ_NETS.CS_SHOP_BUY, id, num: 1 }),
    refresh: { t: OZ_NETS.CS_SHOP_FRESH },
  })

  /** Those that somebody keeps. */
  kept_shops(): Shop[] {
    return SHOPS.filter((shop) => shop === BOUTIQUE || this.keepers.has(shop.kind))
  }

  /** Does nobody keep that shop yet, or any shop of that tab? */
  is_vacant(tab: shop_type, sub?: number): boolean {
    const is_meant = (shop: Shop) => shop.tab === tab && (sub === undefined || shop.sub === sub)
    return SHOPS.some(is_meant) && !this.kept_shops().some(is_meant)
  }

  /** What must be open, and what is asked first, before that shop is shown. */
  get_shop_info(tab: shop_type, sub = 0) {
    const { load, module } = SHOPS.find((shop) => shop.tab === tab && shop.sub === sub) ?? {}
    const net = [...(load ? [{ ...load }] : []), ...(tab === shop_type.prop ? [{ t: OZ_NETS.CS_SHOP_INFO }] : [])]
    return { fun: tab === shop_type.jzu ? MODULE_NAME.jzu : module, net, t: load?.t, ttype: load?.type }
  }

  /** May she enter that shop? If not, a toast says from when on. */
  may_enter(tab: shop_type, sub = 0): boolean {
    return [MODULES[tab], this.get_shop_info(tab, sub).fun].every((module) => !module || open.check_fun_open(module))
  }

  /** Only ShopAlert asks, and it has turned to its tab by itself: a late answer must not take her away from another. */
  init_shop_info(reply: Told<'SC_SHOP_INFO'>): void {
    const { clo_arr, autoBuy } = reply
    if (clo_arr) this.clo_arr = clo_arr
    if (autoBuy) this.auto_buy = read_auto_buy(autoBuy)
    this.#stock(reply)
    fronts.notice(OZ_NOTICE.FRESH_SHOP)
  }

  fresh_cb = answer<'SC_SHOP_FRESH'>({
    [shop_refresh.bad]: 'err01',
    [shop_refresh.too_poor]: jumps.offer_gold,
    [shop_refresh.done]: [
      'p0079',
      (reply) => {
        this.#stock(reply)
        this.show_zybz(this.auto_buy, this.temai, this.tmcishu)
      },
    ],
  })

  buy_cb = answer<'SC_SHOP_BUY'>({
    [shop_purchase.bad]: 'err01',
    [shop_purchase.withdrawn]: 'p0070',
    [shop_purchase.sold_out]: 'p0071',
    [shop_purchase.too_poor]: 'p0072',
    [shop_purchase.no_silver]: 'p0073',
    [shop_purchase.stage_first]: 'fb048',
    [shop_purchase.low_vip]: 'vip001',
    [shop_purchase.few_points]: 'shitu102',
    [shop_purchase.done]: [
      'p0020',
      ({ id }, { request }) => this.#bought(id ?? Number(request.id), Number(request.num) || 1),
    ],
  })

  get_auto_buy_proxy(kind: Cell): AutoBuyRecord {
    return this.keepers.get(Number(kind))?.auto_buy() ?? this.auto_buy
  }

  /** Marks goods, or takes the mark away, in all rows that sell them. Nothing is sent. */
  auto_buy_set({ type, api }: { type: number; api: Good }): void {
    const shop = SHOPS.find(({ kind }) => kind === type)
    const record = this.keepers.get(type)?.auto_buy()
    if (!shop || !record) return
    for (const { id } of goods_of(shop).filter((good) => alike(good, api)))
      record.items = record.items.includes(id) ? record.items.filter((other) => other !== id) : [...record.items, id]
  }

  atuo_buy_cb = answer<'SC_AUTO_BUY'>({
    [auto_buying.bad]: 'err01',
    [auto_buying.done]: (reply) => {
      if (reply.allId === undefined) return
      Object.assign(this.get_auto_buy_proxy(reply.type), read_auto_buy(reply))
      fronts.notice(OZ_NOTICE.FRESH_SHOP)
    },
    [auto_buying.failed]: 'err01',
  })

  /** After a refresh: tells the shop which of the new offers are marked. */
  show_zybz({ open, items }: AutoBuyRecord, offers: readonly Cell[], bought: readonly Cell[]): void {
    const zybz = offers.map(Number).filter((id, place) => open && Number(bought[place]) === 0 && items.includes(id))
    clock.after(GLANCE, () => fronts.notice(OZ_NOTICE.FRESH_SHOP, { zybz }))
  }

  #stock({ temai, goumai, shuaxin, until = 0 }: Omit<Told<'SC_SHOP_FRESH'>, 'state'>): void {
    if (!temai) return
    this.temai = temai
    this.tmcishu = temai.map((_, place) => goumai?.[place] ?? 0)
    this.fresh_num = shuaxin
    this.fresh_time = until
  }

  #bought(id: number, num: number): void {
    if (!id) return
    const good = ApiTool.getAPINode('SHOP', { id })
    if (good) spend_items(multiplied([price_of(good)], num))
    if (good?.type === itemtype.CLOTH) this.clo_arr[good.item_id] = 1
    this.tmcishu = this.tmcishu.map((count, place) => count + Number(this.temai[place] === id))
    fronts.notice(OZ_NOTICE.CLOTH_QHZZSJ_SUCC)
    fronts.notice(OZ_NOTICE.FRESH_SHOP)
  }
}
