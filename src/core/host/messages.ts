import { facade, notice } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import { is_record, keyed } from '#core/keyed'
import { type Id, Main } from '#core/Main'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { top_ui } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { store } from '#core/tools/store'

/** Longest text of the host that is shown. */
const LONGEST = 100

type Fields = Readonly<Record<string, unknown>>

const show = (text: unknown): void => fronts.float(String(text ?? '').slice(0, LONGEST))

/** The recharge that the host reports by an order record of its own. */
function settle_midas(order: Fields): void {
  const wish = Main.USER_ID && retrv('GameProxy').take_top_up(order.id as Id)
  if (!wish) return
  const { accountSource, pf, pfkey, openid, openKey, zoneid } = order
  Main.ORDER_ITEM_ID = order.id as Id
  fronts.notice(OZ_NOTICE.CS_GET_DATA, {
    t: OZ_NETS.CS_YYB_RECHARGE,
    accountSource,
    pf,
    pfkey,
    openid,
    openKey,
    zoneid,
    ...wish,
  } as never)
}

/** What the host says about a recharge. */
const RECHARGES = keyed<() => void>({
  ozfs() {
    fronts.cs_data({ t: OZ_NETS.CS_RECHARGE_INFO, skip: true })
    jumps.fresh_day_task()
  },
  wbbuy: () => Main.USER_ID && retrv('GameProxy').check_wb_recharge(),
  hongdou() {
    if (!Main.USER_ID) return
    const player = retrv('GameProxy')
    const { money, kaquan } = player.wx_recharhe_info
    if (!money) return
    player.wx_recharhe_info = { money: 0, kaquan }
    fronts.cs_data({ t: OZ_NETS.CS_WX_RECHARGE, money, kaquan, libao: player.recharge_android_libao })
  },
  qvxe: () => notice(OZ_NOTICE.WX_IOS_PAY),
})

function recharged(message: unknown): void {
  const known = RECHARGES[String(message)]
  if (known) {
    known()
    return
  }
  try {
    const order: unknown = JSON.parse(String(message))
    if (is_record(order) && order.type === 'midas') settle_midas(order)
    else show(is_record(order) ? order.type : order)
  } catch {
    show(message)
  }
}

/** What the player shared or did for the host, and what she gets for it. */
const REWARDS = keyed<() => void>({
  share_sj() {
    fronts.close_pop('ShareShijianView')
    const shared = find_proxy('DataProxy')?.cur_share_info
    if (shared) fronts.cs_data({ t: OZ_NETS.CS_WB_SJ_SHARE_LQ, id: shared.sj_id, lq: 0 })
  },
  share_xnl: () => fronts.cs_data({ t: OZ_NETS.CS_WB_YBNL_LQ }),
  addtable: () => fronts.fresh_view(true, 'AddDesktop2Alert'),
  share_week() {
    retrv('GameProxy').sweek_cb = true
    fronts.pop_view('WeekShareView')
  },
  share_video: () => fronts.fresh_view(null, 'ShareVideoUI'),
  tuwen() {
    if (store.check_user_locals(OZ_COMMON.OZ_ZJ_TUWEN, { set: false, date: true }))
      fronts.cs_data({ t: OZ_NETS.CS_DY_JIBAN, respCode: 'success', type: 1 })
  },
})

function rewarded(message: unknown): void {
  fronts.close_pop('WXShareAlert')
  fronts.fresh_view(null, 'SJMaoAlert')
  const known = REWARDS[String(message)]
  if (known) known()
  else show(message)
}

/** What the host asks of a running game; the answer goes back to it. */
export function call_Internal({ type, mid, key }: Fields): unknown {
  if (type === 'isInGuide') return OZ_MARK.IN_GUIDE
  if (type === 'ZjShareConfirm') fronts.pop_view('ZjShareConfirmAlert', Lang.share_recorded)
  if (type === 'midchanged') {
    Main.MEMBER_ID = String(mid ?? '')
    Main.MEMBEK_ID = String(key ?? '')
    notice(OZ_NOTICE.GAME_LOGOUT, { type })
  }
  return undefined
}

/** How long the player has played today: with `force` she has to stop. */
function warn_of_time({ msg, force }: Fields): void {
  fronts.close_pop('AlertView')
  fronts.pop_view('AlertView', { param: String(msg ?? ''), btn_n: force ? 0 : 1 })
}

/** Any notice of the game, as the host's own pages ask for views. */
function pass_on({ notice: name, notice_data, notice_type }: Fields): void {
  if (typeof name === 'string' && Object.hasOwn(OZ_NOTICE, name))
    facade.sendNotification(name, notice_data, notice_type)
}

function close_guiding_arrow(message: unknown): void {
  if (message === 'succ') store.check_user_locals(OZ_COMMON.OZ_BDIDU_YD)
  notice(OZ_NOTICE.SHOW_TOP_UI, { type: top_ui.dragon, mc: 'jiantou', kind: 'del' })
}

/** Messages that come with a record. */
const WITH_RECORD = keyed<(record: Fields) => unknown>({
  notice: pass_on,
  fchm: warn_of_time,
  cs_recharge: (record) => notice(OZ_NOTICE.CS_GET_DATA, { ...record, t: OZ_NETS.CS_RECHARGE } as never),
  fresh_view: (list) => notice(OZ_NOTICE.FRESH_VIEW, list[0], list[1]),
  func: call_Internal,
})

const WITH_TEXT = keyed<(message: unknown) => void>({
  chongzhi: recharged,
  reward: rewarded,
  share_wx: () => fronts.pop_view('WXShareAlert'),
  bd: close_guiding_arrow,
  txt: show,
  ziyu() {
    retrv('GameProxy').ziyu_qun_rank = 1
    notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  },
  oz_idcard(state) {
    retrv('GameProxy').id_card = Number(state)
  },
  oz_idcard_jl: () => Main.USER_ID && fronts.cs_data({ t: OZ_NETS.CS_SHIMING_LQ }),
})

/** A message of the host page, by its kind. Records of the wrong form and unknown kinds change nothing. */
export function CALL_GAME_MSG(message: unknown, kind = 'chongzhi'): unknown {
  if (kind in WITH_TEXT) return WITH_TEXT[kind]?.(message)
  return is_record(message) ? WITH_RECORD[kind]?.(message) : undefined
}
