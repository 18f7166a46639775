import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { oz_get_opt } from '#core/config/options'
import { channel_here, holds_here } from '#core/config/tags'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { ios_limit } from '#core/names/channels'
import { shop_type } from '#core/names/player'
import { OZ_APINAME } from '#core/names/tables'
import { OZ_TAG } from '#core/names/tags'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from './fronts'
import { times } from './times'

/** Offers of this type bring gold. */
export const GOLD = 1
/** Any other brings zijin or, where it has no amount of that, a pack or a card. */
export const brings_zijin = ({ type, heishi }: Row<'RECHARGE'>): boolean => type !== GOLD && heishi > 0
/** Offers that bring things, though they are listed among those of gold. */
export const DIRECT_PACKS: readonly number[] = [9, 10, 11, 20]
/** Whoever buys one of these has a card for some days, also where a table lists it among the offers of gold. */
const CARDS: readonly number[] = [1, 9, 19, 24, 25]

const EVERY_MONTH = ['10', '20']
const FIRST_MONTH = '2017-03'

function limit_on_ios(): ios_limit {
  const { unpaid_on_ios } = channel_here()
  if (unpaid_on_ios === 'always' || (unpaid_on_ios && channel.shh)) return ios_limit.no_pay2
  const is_barred = unpaid_on_ios === 'unlisted' && !retrv('GameProxy').wx_ios_white
  return is_barred ? ios_limit.no_zjb : ios_limit.no_limit
}

/** Which column of the recharge table lists an offer here. */
function listed(): 'open' | 'open_ios' | 'open_android' | undefined {
  if (channel.is_TW_channel() || AppConfig.GameLanguage === OZ_TAG.GT_LAN_K) return 'open'
  if (AppConfig.GameLanguage !== OZ_TAG.GT_LAN_CN) return undefined
  return holds_here('ios_offers') ? 'open_ios' : 'open_android'
}

/** Those of the offers that are on sale here, in display order. */
function offers(wanted: (offer: Row<'RECHARGE'>) => boolean): number[] {
  const column = listed()
  if (!column) return []
  const rows = ApiTool.getAPI(recharge.recharge_json).filter((row) => wanted(row) && Number(row[column]) === 1)
  return rows.sort((a, b) => a.corder - b.corder).map(({ id }) => id)
}

/** Where gold is paid with zijin, its offers bring zijin for money, unless the table has some of their own for that. */
function zijin_offers(): number[] {
  const own = offers(brings_zijin)
  if (own.length || !recharge.pay_zjb) return own
  return recharge.get_ybao_recharge_arr().filter((id) => !DIRECT_PACKS.includes(id) && !CARDS.includes(id))
}

/** What a player may buy here, and with which currency. */
export const recharge = {
  /** Name of the channel's recharge table. */
  recharge_json: OZ_APINAME.RECHARGE,

  pay_limit: (): ios_limit =>
    (Number(oz_get_opt('oz_ios_limit')) as ios_limit) || (AppConfig.IsIOS ? limit_on_ios() : ios_limit.no_limit),

  /** What she is told where the platform forbids all payment. Nothing is offered for money there. */
  why_unsold: (): string | undefined => (recharge.pay_limit() < ios_limit.no_pay2 ? undefined : Lang.p0089),

  /** Do purchases go through the second premium currency? */
  get pay_zjb(): boolean {
    if (channel.Is_H5_IOS || holds_here('pays_in_zijin')) return true
    return holds_here('sells_for_union') && channel.is_wx_channel()
  },

  /** Mini-games sell nothing while their store reviews them. */
  is_selling: (): boolean => !(channel.shh && channel_here().order === 'mini_game'),

  /** Is the shop's tab closed to this player? She is told why. */
  shop_tip(tab: shop_type): boolean {
    const asked = tab === shop_type.def ? (recharge.pay_zjb ? shop_type.zjb : shop_type.yb) : tab
    if (asked === shop_type.zjb && !recharge.is_selling()) return true
    const from = { [shop_type.yb]: ios_limit.no_pay, [shop_type.zjb]: ios_limit.no_zjb }[asked as number]
    if (from === undefined || recharge.pay_limit() < from) return false
    fronts.float(asked === shop_type.yb ? Lang.a0005 : Lang.a0004)
    return true
  },

  get_ybao_recharge_arr: (): number[] => offers(({ type }) => type === GOLD),
  get_zjin_recharge_arr: zijin_offers,

  /** Are prices in dollars? */
  check_show_dollar: (): boolean => channel.is_TW_channel() || AppConfig.GameLanguage === OZ_TAG.GT_LAN_K,
  get_channel_symbol: (): string => (recharge.check_show_dollar() ? '$' : '¥'),
  /** The price of a product: the store's own, where it told one. */
  get_tw_price: (sdk_key: string, money: number, dollar: number): string | number =>
    recharge.check_show_dollar() ? ((Main.PRODUCT_PRICE_TW[sdk_key] as string | undefined) ?? dollar) : money,

  /** The gift packs of this month at the recharge's price. */
  get_c_zllb(id: number | string): readonly Row<'CHARGELIBAO'>[] {
    const price = ApiTool.getAPINode(recharge.recharge_json, { id })?.money
    if (price === undefined) return []
    const packs = ApiTool.getAPINodes('CHARGELIBAO', { price }) ?? []
    if (EVERY_MONTH.includes(String(id)) && packs.length) return packs
    const month = times.date_of().slice(0, 7)
    const now = packs.filter(({ libao_id }) => libao_id === month)
    return now.length ? now : packs.filter(({ libao_id }) => libao_id === FIRST_MONTH)
  },
}
