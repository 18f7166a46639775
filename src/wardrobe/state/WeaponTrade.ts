import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { spaceweapon_mode } from '#core/names/wardrobe'
import { answer, error_with_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { market_look, weapon_purchase } from '#player/state/market/outcomes'
import { at_market_door } from '#player/state/trading'
import { weapon_offer } from './outcomes'
import { LISTED, type SpaceWeapon } from './weapon_rules'

const MARKET = 'MiBaoSellScreen'
/** Tabs of the market: what others offer, and what she does. */
const OFFERED = 5
const OWN = 6

const wardrobe = () => retrv('ClothesProxy')
const at_market = (): boolean => AppConfig.CURR_SCENE_ID === MARKET

/** A page of the market's weapons. */
function show_market(reply: Replies['SC_WQJY_SX'], tab: number): void {
  const { data = [], total = data.length, has_offline } = reply
  retrv('HeiShiProxy').mibao_data = data
  retrv('HeiShiProxy').mibao_total = total
  if (at_market()) fronts.fresh_view(undefined, MARKET)
  else if (at_market_door()) {
    fronts.scene_change(MARKET, tab)
    if (has_offline) fronts.float(Lang.mb0045)
  }
}

/** Asks for the page that is open again. */
const show_what_is_left = (): void => fronts.fresh_view(true, MARKET)

const market_answer = (show: (reply: Replies['SC_WQJY_SX']) => void) =>
  answer<'SC_WQJY_SX'>({
    [market_look.bad]: 'spaceweapon29',
    [market_look.told]: show,
    [market_look.told_2]: show,
  })

/** Her weapons on the market. */
export class WeaponTrade {
  /** What the last list of her own offers said beside them. */
  wqjy_toast = 0
  /** A weapon has left the market: the weapons that are asked for now change no scene. */
  trade_resync = 0

  /** The market has asked for her weapons, to sell one. */
  show_trade(any: boolean): void {
    if (!this.trade_resync && at_market()) {
      if (any) fronts.scene_change('SpaceWeaponScreen', { mode: spaceweapon_mode.jyi })
      else fronts.float(Lang.wqjy11)
    }
    this.trade_resync = 0
  }

  /** What may be offered: she sees also what is held by something, and why. */
  get_trade_spaceweapons_by_type(type: number): SpaceWeapon[] {
    return wardrobe()
      .get_spaceweapons_by_type(type)
      .filter(({ star }) => star)
  }

  /** What others offer. */
  readonly wqjy_shaixuan = market_answer((reply) => show_market(reply, OFFERED))

  /** What she offers: something may have been sold, or come back. */
  readonly wqjy_mine = market_answer((reply) => {
    const { data = [], msg = 0 } = reply
    this.wqjy_toast = msg
    const offered = new Set(data.map(({ u_weapon_id }) => Number(u_weapon_id)))
    if (
      wardrobe()
        .get_spaceweapons_by_('status', LISTED)
        .some(({ id }) => !offered.has(id))
    ) {
      this.trade_resync = 1
      fronts.cs_data({ t: OZ_NETS.CS_SPACEWEAPON_MAIN })
    }
    show_market(reply, OWN)
  })

  readonly wqjy_chushou = answer<'SC_WQJY_CS'>({
    [weapon_offer.bad]: error_with_state,
    [weapon_offer.full]: error_with_state,
    [weapon_offer.bad_2]: error_with_state,
    [weapon_offer.bad_3]: error_with_state,
    [weapon_offer.too_poor]: 'hs0008',
    [weapon_offer.bad_price]: 'wqyj22',
    [weapon_offer.too_early]: 'wqjy23',
    [weapon_offer.barred]: 'ld151',
    [weapon_offer.bound]: 'spaceweapon126',
    [weapon_offer.done]: [
      'mb0017',
      ({ id, time, sell_price }) => {
        const weapon = wardrobe().get_weapon(id)
        fronts.close_pop('WQSellPrice')
        if (weapon) {
          weapon.status = LISTED
          weapon.sale_expire = time
          weapon.price = sell_price
        }
      },
    ],
  })

  readonly wqjy_buy = answer<'SC_WQJY_BUY'>({
    [weapon_purchase.bad]: 'spaceweapon29',
    [weapon_purchase.gone]: ['mb0042', show_what_is_left],
    [weapon_purchase.full]: 'wqjy03',
    [weapon_purchase.her_own]: 'wqjy04',
    [weapon_purchase.barred]: 'ld151',
    [weapon_purchase.withdrawn]: ['wqjy02', show_what_is_left],
    [weapon_purchase.too_poor]: jumps.offer_zijin,
    [weapon_purchase.done]: ({ weapon_info, from_user }) => {
      if (!weapon_info) return
      const weapon = wardrobe().own_weapon(weapon_info)
      show_what_is_left()
      fronts.pop_view('SpaceWeaponRewardAlert', weapon)
      if (from_user) WebTool.web_notice({ type: WEB_NOTICE.wuqi, to_id: from_user, wq_id: weapon.id })
      fronts.float(Lang.p0020)
    },
  })
}
