import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { channel_here } from '#core/config/tags'
import { retrv } from '#core/facade/proxies'
import { call_external } from '#core/host/external'
import { realname } from '#core/host/realname'
import { Main } from '#core/Main'
import type { Replies } from '#core/names/messages'
import type { OrderReply } from '#core/names/messages/player'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { MONTHLY_CAPS } from '../products'
import { type Purchase, plain_purchase, store_purchase, to_host } from './bills'
import { type Ordered, top_alert } from './Ordering'
import { app_store_order, coin_order, plain_order, store_order } from './outcomes'

const player = () => retrv('GameProxy')

const capped =
  (text: 'realname02' | 'realname03', cap: number): Purchase =>
  ({ has_pay = 0 }) =>
    top_alert(texts.format(Lang[text], cap - has_pay))

/** The refusals that all orders share. */
const REFUSALS = {
  [plain_order.unregistered]: () => realname.check_sm_mainalert(),
  [plain_order.minor]: () => top_alert(Lang.realname01),
  [plain_order.child_capped]: capped('realname02', MONTHLY_CAPS.child_capped),
  [plain_order.youth_capped]: capped('realname03', MONTHLY_CAPS.youth_capped),
  [plain_order.owned]: 'scfy066',
  [plain_order.twice]: 'znqxd018',
  [plain_order.withdrawn]: 'p0185',
  [plain_order.no_guild]: 'jz311',
} as const
const PACK_REFUSALS = {
  ...REFUSALS,
  [plain_order.pack_closed]: 'p0013',
  [plain_order.low_vip]: 'xslb0020',
  [plain_order.not_yet]: 'xslb0019',
} as const

/** The order is open from now on, and goes to whoever takes the money. */
function accept(reply: OrderReply, purchase: Purchase): void {
  if (!reply.order_id) return
  player().open_order(reply)
  purchase(reply)
}

/** It is paid already, whether or not the answer numbers the order. */
const settled: Purchase = (reply) => {
  if (reply.order_id) player().open_order(reply)
  player().wx_pay_sucess()
}

function channel_rcharge(reply: OrderReply): void {
  const purchase = plain_purchase()
  if (purchase) accept(reply, purchase)
  else settled(reply)
}

function pay_by_host(reply: OrderReply, { request }: Asked<Ordered>): void {
  const buyer = channel_here().asks_for === 'session' ? { user_id: Main.USER_ID, serverid: Main.SER_ID } : {}
  player().wait_for_coins(request, reply.order_id)
  accept(reply, () => to_host({ ...reply, ...buyer }))
}

/** The host collects what the platform's coins do not cover. */
function collect(reply: OrderReply, { request }: Asked<Ordered>): void {
  const { collects } = channel_here()
  player().wait_for_coins(request)
  if (collects === 'rest') call_external('ptest_pay', Number(reply.cost))
  if (collects === 'all') channel_rcharge(reply)
}

const log_in_again = (): void => void call_external('re_login')

const PLAIN = {
  ...PACK_REFUSALS,
  [plain_order.failed]: 'p0010',
  [plain_order.accepted]: channel_rcharge,
  [plain_order.paid]() {
    const quiet = channel.shh || (AppConfig.IsIOS && channel_here().order === 'mini_game')
    if (!quiet) fronts.float(Lang.r0037)
  },
  [plain_order.unavailable]: 'p0011',
  [plain_order.closed]: 'p0013',
  [plain_order.uncollected]: collect,
  [plain_order.card_active]: 'nhkq005',
  [plain_order.host_charges]() {
    const { user_lv: level, user_vip: vip } = player()
    player().pay_in_mini_game({ level, vip })
  },
  [plain_order.logged_out]: log_in_again,
  [plain_order.host_bills]: pay_by_host,
  [plain_order.logged_out_too]: log_in_again,
  [plain_order.used_up]: 'xslb0016',
  [plain_order.fund_owned]: 'acty102_12',
  [plain_order.earlier_first]: 'acty213_010',
  [plain_order.bad]: 'err01',
  [plain_order.too_poor]: 'xgbbz',
  [plain_order.stars_used_up]: 'starprivilege04',
  [plain_order.session_over]() {
    const success = (): void => fronts.notice(OZ_NOTICE.GAME_LOGOUT, true)
    if (channel_here().order === 'web_items') fronts.ask_first(Lang.neterror5, success)
  },
  other: 'p0007',
} as const

const topped_up = answer<'SC_YYB_RECHARGE'>({
  ...PACK_REFUSALS,
  [coin_order.bad]: 'err01',
  [coin_order.session_over]: 'neterror5',
  [coin_order.wrong_sum]: 'recharge001',
  [coin_order.uncollected]({ balance, libao }, { request }) {
    const id = Number(Main.ORDER_ITEM_ID) || player().recharge_android_id
    if (balance !== undefined) player().top_up(id, balance, libao || request.libao || '')
  },
  [coin_order.too_poor]: 'recharge002',
  [coin_order.pending]: 'recharge003',
  [coin_order.accepted]: channel_rcharge,
  [coin_order.failed]: 'recharge005',
  [coin_order.closed]: 'p0013',
  [coin_order.unavailable]: 'p0011',
  [coin_order.card_active]: 'nhkq005',
  [coin_order.used_up]: 'xslb0016',
  other: 'p0007',
})

/** Whoever wants to pay is told why she can't, also by a number that has no text of its own. */
const refused = ({ state }: { state: number }): void => fronts.float(Lang.ios_purchase[state] ?? Lang.p0007)

/** What the server says to an order. */
export class Orders {
  recharge_cb = answer<'SC_RECHARGE'>(PLAIN)
  /** XGB coins have paid already. */
  xgb_cb = answer<'SC_XGB_CZ'>({ ...PLAIN, [plain_order.accepted]: settled })

  ios_order_callback = answer<'SC_QV_IOS_ORDER'>({
    ...REFUSALS,
    [app_store_order.accepted]: (reply) => accept(reply, (order) => player().ios_purchase(order)),
    [app_store_order.used_up]: 'xslb0016',
    other: refused,
  })

  android_wd_order_callback = answer<'SC_ANDROID_ORDER'>({
    ...PACK_REFUSALS,
    [store_order.accepted](reply) {
      const purchase = store_purchase()
      if (purchase) accept(reply, purchase)
      else channel_rcharge(reply)
    },
    [store_order.used_up]: 'xslb0016',
    [store_order.host_bills]: pay_by_host,
    [store_order.earlier_first]: 'acty213_010',
    other: refused,
  })

  recharge_android(reply: Replies['SC_YYB_RECHARGE']): void {
    retrv('DataProxy').can_show = true
    topped_up(reply)
  }
}
