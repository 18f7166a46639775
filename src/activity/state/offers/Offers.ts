import { keyed } from '#core/keyed'
import { type Id, Main } from '#core/Main'
import type { Told } from '#core/names/messages'
import type { LimitedOffer } from '#core/names/messages/activity'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { storage } from '#core/storage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { state_changed } from '#core/views/changed'
import { coupon_of, end_of, is_open } from './offer'

const ADVERTS_DOT = 'acty_changqi_74_adtask_first'
/** The device remembers by it that she has looked at the adverts today. */
const looked_today = (): string => `acty74_${Main.USER_ID}${times.date_of()}`

/** The offers that are shown with a suit. */
const LUXURY = 6

const ask_offers = (): void => fronts.cs_data({ t: OZ_NETS.CS_LIBAO_INFO })

/** Gift packs that she can have for some hours, and those for watching an advert. */
export class Offers {
  /** Nothing until the server has sent them. */
  xs_libao_info: LimitedOffer[] | undefined = undefined
  /** The luxury ones, by offer id. */
  xshl_libao_info: Record<string, LimitedOffer> | undefined = undefined
  /** Is one of these still to be had? */
  xshl_libao_flag = true
  /** A pack whose purchase waits for a fresh list. */
  buy_id: Id | undefined = undefined
  /** By advert: how often she has had its pack today. */
  adlibao_info = keyed<{ ad_state: number }>()

  xianshi_libao_info({ data, adverts = {} }: Told<'SC_LIBAO_INFO'>): void {
    const is_luxury = ({ title }: LimitedOffer): boolean => title === LUXURY
    this.xs_libao_info = data?.filter((offer) => !is_luxury(offer)) ?? []
    this.xshl_libao_info = lists.arr2obj(data?.filter(is_luxury) ?? [], 'id')
    if (data) this.xshl_libao_flag = Object.values(this.xshl_libao_info).some(({ state }) => !state)
    for (const [id, ad_state] of Object.entries(adverts)) this.adlibao_info[id] = { ad_state }
    const { buy_id } = this
    if (buy_id !== undefined) {
      this.buy_id = undefined
      this.check_buy_libao(buy_id, true)
      return
    }
    if (!this.xshl_libao_flag) {
      fronts.close_pop('XSHLView')
      fronts.notice(OZ_NOTICE.FRESH_MAIN_LBLIST)
    }
  }

  /** Shows her the offer of that pack, or says why there is none. */
  check_buy_libao(pack: Id, is_fresh = false): void {
    const offer = this.xs_libao_info?.find(({ gift_id }) => String(gift_id) === String(pack))
    if (!is_fresh && (!this.xs_libao_info || (offer && server_clock.s_time > end_of(offer)))) {
      this.buy_id = pack
      ask_offers()
    }
    if (!this.xs_libao_info) return
    if (!offer || !ApiTool.getAPINode('LIBAO', { id: pack })) fronts.float(Lang.getway04?.[pack] || Lang.getway08)
    else if (offer.state) fronts.float(Lang.getway05)
    else fronts.pop_view('ActyLBXQAlert', offer)
  }

  /** One has been paid, in whichever way: the server's list says what is left. */
  offer_bought(): void {
    ask_offers()
    fronts.close_pop('ActyLBXQAlert')
  }

  coupons_spent(gift_id: number): void {
    const coupon = coupon_of({ gift_id })
    if (coupon) awards.check_xh([coupon])
    this.offer_bought()
  }

  offer_paid(pack?: Id): void {
    const mine = [...(this.xs_libao_info ?? []), ...Object.values(this.xshl_libao_info ?? {})]
    if (pack && mine.some(({ gift_id }) => String(gift_id) === String(pack))) this.offer_bought()
  }

  acty_adlibao_lq({ ad_id, ad_state, back }: Told<'SC_ADLIBAO_LQ'>): void {
    if (!ad_id || ad_state === undefined) return
    this.adlibao_info[ad_id] = { ad_state }
    if (back) awards.set_item_num(back.id, back.shuliang)
    fronts.close_pop('ActyADLBXQAlert')
  }

  /** On a new day she can look at all of them again. */
  renew_adverts(): void {
    this.adlibao_info = keyed()
    this.check_adverts()
    state_changed()
  }

  /** Once a day the adverts call for her. */
  check_adverts(): void {
    light(ADVERTS_DOT, !storage.get(looked_today()))
  }

  get adverts_call(): boolean {
    return !!fronts.get_tishi(ADVERTS_DOT)
  }

  adverts_seen(): void {
    storage.set(looked_today(), '1')
    light(ADVERTS_DOT, false)
  }

  /** Those that can be bought now. */
  open_offers(): LimitedOffer[] {
    return (this.xs_libao_info ?? []).filter(is_open)
  }
}
