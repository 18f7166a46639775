import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { charge_of, type Pack, pack_price, why_unsold } from '#core/tools/packs'
import { recharge } from '#core/tools/recharge'
import { Tools } from '#core/tools/Tools'
import { left, type Stock } from '#core/tools/wares'
import { amount_text, out_of } from '#ui/cells/amounts'

type Priced = Pick<Row<'RECHARGE'>, 'sdk_key' | 'money' | 'dollar'>

/** How many are left of how many; nothing without a limit. */
export const limit_text = (stock: Stock): string =>
  stock.limit ? `${Lang.ware_limits[stock.limit_kind ?? 'all']} ${out_of(left(stock), stock.limit)}` : ''

export const tell_lack = ({ type, id }: AwardEntry): void =>
  Tools.float(`${Tools.get_item_name(type, id)}${Lang.equip_exchange01}`)

/** What the store of this channel asks for that recharge; where nothing is sold for money, no price is told. */
export function charge_text({ sdk_key, money, dollar }: Priced): string {
  if (recharge.why_unsold()) return Lang.pack_unsold
  const amount = recharge.get_tw_price(sdk_key, money, dollar)
  return Number.isNaN(Number(amount)) ? String(amount) : `${recharge.get_channel_symbol()}${amount}`
}

/** The same for what is no recharge itself: the store sells it as the first one of that price. */
export const money_text = (money: number): string =>
  charge_text(charge_of(money) ?? { sdk_key: '', money, dollar: money })

/** What a pack's button says. */
export function pack_tag(pack: Pack & { tag?: string | AwardEntry | undefined }): string | AwardEntry {
  const { paid } = pack_price(pack.price)
  if (pack.tag) return pack.tag
  if (!left(pack)) return paid ? Lang.ware_sold_out : Lang.pack_taken
  if (!paid) return Lang.p0023
  return pack.currency ? { type: pack.currency, id: 0, num: paid } : money_text(paid)
}

/** The discount and the old price, where there are any. An old price in money is known only in the home currency. */
export function bargain(pack: Pack): { flag: string; old_price: string } {
  const { price, currency } = pack
  const { list, discount } = pack_price(price)
  if (!discount || why_unsold(pack)) return { flag: '', old_price: '' }
  const symbol = currency ? '' : recharge.get_channel_symbol()
  const old = (currency || !recharge.check_show_dollar()) && `${symbol}${amount_text(list)}`
  return {
    flag: Tools.format(Lang.pack_discount, discount),
    old_price: old ? Tools.format(Lang.pack_list_price, old) : '',
  }
}
