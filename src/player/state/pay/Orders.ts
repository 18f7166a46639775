import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { retrv } from '#core/facade/proxies'
import { call_external } from '#core/host/external'
import { realname } from '#core/host/realname'
import { Main } from '#core/Main'
import type { OrderReply } from '#core/names/messages/player'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { answer } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { features } from '#core/tools/features'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { charge_row, MONTHLY_CAPS, SETTLED_AT_ONCE, ZIJIN_PER_MONEY } from '../products'
import { common_purchase, huluxia_purchase, type Purchase, store_purchase, taptap_purchase, to_host } from './bills'
import { top_alert } from './Ordering'

const player = () => retrv('GameProxy')
const on = (...list: string[]): boolean => list.includes(AppConfig.OZTag)

const capped =
  (text: 'realname02' | 'realname03', cap: number): Purchase =>
  ({ has_pay = 0 }) =>
    top_alert(texts.format(Lang[text], cap - has_pay))

/** The refusals that all orders share. */
const REFUSALS = {
  20: () => realname.check_sm_mainalert(),
  21: () => top_alert(Lang.realname01),
  22: capped('realname02', MONTHLY_CAPS[22]),
  23: capped('realname03', MONTHLY_CAPS[23]),
  27: 'scfy066',
  28: 'znqxd018',
  30: 'p0185',
  31: 'jz311',
} as const
const PACK_REFUSALS = { ...REFUSALS, 16: 'p0013', 17: 'xslb0020', 18: 'xslb0019' } as const

/** The order is open from now on, and goes to whoever takes the money. */
const accepted =
  (purchase: Purchase): Purchase =>
  (reply) => {
    if (!reply.order_id) return
    player().open_order(reply)
    purchase(reply)
  }

/** The server does not say how much a direct pack counts. */
function with_worth(reply: OrderReply): OrderReply {
  const row = [10, 11, 20].includes(reply.id) && charge_row(reply.id)
  if (!row) return reply
  return { ...reply, num: AppConfig.GameLanguage === OZ_TAG.GT_LAN_CN ? ZIJIN_PER_MONEY * row.money : row.qifu_exp }
}

/** It is paid already, whether or not the answer numbers the order. */
const settled: Purchase = (reply) => {
  if (reply.order_id) player().open_order(reply)
  player().wx_pay_sucess()
}
const channel_rcharge: Purchase = (reply) =>
  (SETTLED_AT_ONCE.includes(AppConfig.OZTag) ? settled : accepted(common_purchase()))(with_worth(reply))

const by_host = accepted((reply) =>
  to_host(on(OZ_TAG.PF_KS_GAME) ? { ...reply, user_id: Main.USER_ID, serverid: Main.SER_ID } : reply),
)

const log_in_again = (): void => void call_external('re_login')

const COMMON = {
  ...PACK_REFUSALS,
  0: 'p0010',
  1: (reply: OrderReply) =>
    (on(OZ_TAG.KB_H5)
      ? accepted(taptap_purchase)
      : on(OZ_TAG.HULUXIA_WD)
        ? accepted(huluxia_purchase)
        : channel_rcharge)(reply),
  2() {
    const quiet = channel.shh || (AppConfig.IsIOS && (on(OZ_TAG.PF_WX_GAME) || channel.Is_WXG2))
    if (!quiet) fronts.float(Lang.r0037)
  },
  3: 'p0011',
  4: 'p0013',
  5(reply: OrderReply) {
    if (on(OZ_TAG.PF_WANBA)) to_host(Number(reply.cost))
    else if (on(OZ_TAG.PF_QQ_GAME, OZ_TAG.PF_QQG2_GAME)) channel_rcharge(reply)
  },
  6: 'nhkq005',
  7() {
    const { user_lv: level, user_vip: vip } = player()
    player().pay_in_mini_game({ level, vip })
  },
  8: log_in_again,
  11: by_host,
  13: log_in_again,
  14: 'xslb0016',
  15: 'acty102_12',
  19: 'acty213_010',
  24: 'err01',
  29: 'xgbbz',
  32: 'starprivilege04',
  [-1]() {
    const logout = { notice_ok: OZ_NOTICE.GAME_LOGOUT, sdata_ok: true }
    if (on(OZ_TAG.PF_WANBA)) fronts.pop_view('AlertView', { param: Lang.neterror5, ...logout })
  },
  other: 'p0007',
} as const

const topped_up = answer<'SC_YYB_RECHARGE'>({
  ...PACK_REFUSALS,
  0: 'err01',
  1: 'neterror5',
  2: 'recharge001',
  3({ balance, libao = 0 }) {
    const id = Number(Main.ORDER_ITEM_ID) || player().recharge_android_id
    if (balance !== undefined) player().top_up(id, balance, libao || '')
  },
  4: 'recharge002',
  5: 'recharge003',
  6: channel_rcharge,
  7: 'recharge005',
  8: 'p0013',
  9: 'p0011',
  10: 'nhkq005',
  11: 'xslb0016',
  other: 'p0007',
})

/** Whoever wants to pay is told why she can't, also by a number that has no text of its own. */
const refused = ({ state }: OrderReply): void => fronts.float(Lang.ios_purchase[Number(state)] ?? Lang.p0007)

/** What the server says to an order. */
export class Orders {
  recharge_cb = answer<'SC_RECHARGE'>(COMMON)
  /** XGB coins have paid already. */
  xgb_cb = answer<'SC_XGB_CZ'>({ ...COMMON, 1: settled })

  ios_order_callback = answer<'SC_QV_IOS_ORDER'>({
    ...REFUSALS,
    1: accepted((reply) => player().ios_purchase(reply)),
    7: 'xslb0016',
    other: refused,
  })

  android_wd_order_callback = answer<'SC_ANDROID_ORDER'>({
    ...PACK_REFUSALS,
    1(reply) {
      const purchase = store_purchase() ?? (features.check_game_func('apppay') ? taptap_purchase : undefined)
      ;(purchase ? accepted(purchase) : channel_rcharge)(reply)
    },
    7: 'xslb0016',
    11: by_host,
    19: 'acty213_010',
    other: refused,
  })

  recharge_android(reply: OrderReply): void {
    retrv('DataProxy').can_show = true
    topped_up(reply)
  }
}
