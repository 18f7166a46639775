/*
 * Turns a key into an offer with a name, contents, price and a way to buy it. The key is tried as
 * an item first, and is taken for a recharge when ITEMAWARDS has no rows for it. Each offer
 * carries its own buy function, because a recharge, a purchase with currency and a shop purchase
 * start in different ways; pack() wraps it so that the popup closes first.
 */
import { channel } from '#core/config/channel'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { recharge } from '#core/tools/recharge'
import { Tools } from '#core/tools/Tools'
import { question_of } from '#ui/trade/exchange'
import { PackAlert } from '#ui/trade/PackAlert'
import type { ShownPack } from '#ui/trade/PackUI'
import { charge_text } from '#ui/trade/words'
import { charge_row, pack_things, ZIJIN_PER_MONEY } from '../state/products'
import { price_of } from '../state/shops'

type Offer = Omit<ShownPack, 'id' | 'buy'> & { buy(): void }

function direct_pack(id: number): Offer {
  const charge = charge_row(id)
  const { money = 0, shuoming = '' } = charge ?? {}
  // Limits 1, 2 and 3 choose the three texts. A limit of 0, or no row at all, gives index -1 and
  // so undefined, which the filter below drops from the note.
  const limit = [Lang.r0024, Lang.r0025, Lang.r0026][(recharge.get_c_zllb(id)[0]?.limit ?? 0) - 1]
  const note = [Lang.p0179[3], limit].filter(Boolean).join('\n')
  const pack = { name: shuoming, picture: 'thing-gift_png', award: pack_things(id), note }
  // Without pay_zjb the price is in money and a notice starts the recharge. With it the price is
  // converted to ZIJIN and the server is asked for the pack directly.
  if (!recharge.pay_zjb) {
    const tag = channel.IsDouyinIos() ? `${money * ZIJIN_PER_MONEY}` : charge && charge_text(charge)
    return { ...pack, tag, price: money, buy: () => Tools.notice(OZ_NOTICE.CHECK_RECHARGE, id) }
  }
  const buy = () => Tools.cs_data({ t: OZ_NETS.CS_WX_BUY_YBAO, id })
  return { ...pack, price: money * ZIJIN_PER_MONEY, currency: itemtype.ZIJIN, buy }
}

/** Packs of these types give all, or what she chooses, even if their rows have weights. */
const SURE = [1, 2]

function item_pack(item: number, id = 0): Offer | undefined {
  const things = ApiTool.getAPINodes('ITEMAWARDS', { item })
  // Undefined, and not an empty offer, is what sends pack() on to direct_pack.
  if (!things?.length) return undefined
  // This one item never takes a shop row, so its price comes from EQUIP and its purchase goes
  // through BuyAlertView.
  const ware = item === OZ_ITEM.xhjzlbao ? undefined : ApiTool.getAPINode('SHOP', { id })
  const name = Tools.get_item_name(itemtype.ITEM, item)
  const request = { t: OZ_NETS.CS_SHOP_BUY, id, num: 1 }
  const type = things[0]?.type ?? 0
  // One positive seed is enough to call the pack drawn, unless its type is in SURE: type 0 with a
  // seed of 30 shows the text for drawn packs, type 2 with the same seed shows the text of type 2.
  const is_drawn = !SURE.includes(type) && things.some(({ seed }) => Number(seed) > 0)
  return {
    name,
    picture: Tools.get_item_res(itemtype.ITEM, item),
    note: is_drawn ? Lang.pack_drawn : Lang.p0179[type],
    award: things.map(({ a_type, a_id, num }) => ({ type: a_type, id: a_id, num })),
    price: ware?.price ?? ApiTool.getAPINode('EQUIP', { id: item })?.Buyprice ?? 0,
    currency: itemtype.YINBI,
    tag: ware && price_of(ware),
    // With a shop row the request waits for her answer to a question that names the price; without
    // one another view takes over the purchase.
    buy: () => {
      if (ware) Tools.ask_first(question_of(Lang.p0076, [price_of(ware)], name), request)
      else Tools.pop_view('BuyAlertView', { param: { item } })
    },
  }
}

/** A pack before it is bought: `key` is an item of the shop's row `id`, or a recharge. */
export class BuyZhiGouAlert extends PackAlert<{ key: number; id?: number }> {
  static override readonly S_NAME = 'BuyZhiGouAlert'
  static override readonly oz_support = () => ['api.CHARGELIBAO', 'api.ITEMAWARDS', 'api.RECHARGE', 'api.SHOP']

  protected pack(): ShownPack {
    const { key, id } = this.adata
    const offer = item_pack(key, id) ?? direct_pack(key)
    const buy = () => {
      this.close_self()
      offer.buy()
    }
    // The wrapper has to follow the spread, or the offer's own buy would replace it and the popup
    // would stay open.
    return { ...offer, id: key, scene: 'scene-treasury_jpg', buy }
  }
}
