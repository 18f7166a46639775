import { find_proxy, retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { clock as device } from '#engine/clock'
import { format } from './format'
import { fronts } from './fronts'
import { open } from './open'
import { recharge } from './recharge'

/** What the state of the daily tasks is asked for with. */
export const day_task_fields = () => ({ time: format.format_time(), hour: new Date(device.epoch()).getHours() })

/** Ways into shops and events that ask or check something first. */
export const jumps = {
  /** Opens the shop at a tab of shop_type, and at that sub-tab. */
  open_shop_direct(tab = shop_type.def, type?: number): void {
    const shops = find_proxy('ShopProxy')
    if (shops?.is_vacant(tab, type)) fronts.float(Lang.p0006)
    else if (shops?.may_enter(tab, type) !== false) fronts.pop_view('ShopAlert', { tab, type })
  },

  /** Opens the shop where she pays, by default where this channel's players do. Where she can't, she is told. */
  open_till(tab = shop_type.def): void {
    if (!recharge.is_selling()) fronts.float(Lang.p0089)
    else if (!recharge.shop_tip(tab)) jumps.open_shop_direct(tab)
  },

  /** Asks whether to open the shop, at that tab; by default for want of what is sold there. Where it isn't sold, she is told. */
  open_shop_inquiry({
    tab = shop_type.def,
    str = tab === shop_type.zjb ? Lang.hs0003 : Lang.gold_short,
  }: {
    tab?: shop_type
    str?: string
  } = {}): void {
    if (tab === shop_type.zjb && !recharge.is_selling()) fronts.float(Lang.acty225_003)
    else if (!recharge.shop_tip(tab === shop_type.def ? shop_type.yb : tab))
      fronts.ask_first(str, () => jumps.open_shop_direct(tab))
  },

  /** For want of gold, zijin, silver or stamina: asks whether to buy some. */
  offer_gold(): void {
    jumps.open_shop_inquiry()
  },
  offer_zijin(): void {
    jumps.open_shop_inquiry({ tab: shop_type.zjb })
  },
  offer_silver(): void {
    fronts.notice(OZ_NOTICE.CHOOSE_CHECK, itemtype.YINBI)
  },
  offer_stamina(): void {
    fronts.ask_first(Lang.p0027, () => fronts.notice(OZ_NOTICE.SHOW_BUY_TILI, itemtype.TILI))
  },

  /** Enters the activity of that type as its row of the list does. Nothing happens while it is not listed. */
  jump_acty(type: number): void {
    const activities = retrv('Acty2Proxy')
    if (!activities.check_act_open_by_type(type) || !open.check_fun_open(MODULE_NAME.nhhdong)) return
    activities.enter_acty(activities.get_acty(type))
  },

  /** The New-Year beast's schedule while it is listed. It comes as one of several activities. */
  check_dns_open(): { act_id: number | string } | undefined {
    return retrv('Acty2Proxy').current_run(Object.keys(Lang.dns29 ?? {}))
  },

  /** Something has moved a daily task on: their state is asked for again. */
  fresh_day_task(): void {
    fronts.cs_data({ t: OZ_NETS.CS_DAYTASK_INFO, ...day_task_fields(), skip: true })
  },
}
