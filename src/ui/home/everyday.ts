import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { channel_here } from '#core/config/tags'
import { find_proxy, retrv } from '#core/facade/proxies'
import { call_external, callNative } from '#core/host/external'
import { shiming_state } from '#core/host/realname'
import { OZ_COMMON } from '#core/names/common'
import { frame_dots } from '#core/names/dots'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { type ChannelEntry, OZ_TAG } from '#core/names/tags'
import { text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { by_request, popup, scene, type Way, within } from '#ui/base/ways'
import type { HomeEntry } from './entry'

interface Everyday extends Way {
  /** Key of its red dot, when that is not called like the entry; or whether it is lit. */
  readonly dot?: string | (() => unknown)
  /** Whom it concerns; by default everybody whose module is open. */
  due?(): boolean
}

const lit = (key: string): boolean => !!Tools.get_tishi(key)

/** During the anniversary the dot of the activities stands elsewhere. */
function is_anniversary(): boolean {
  const run = find_proxy('ActyProxy')?.acty_time?.[OZ_COMMON.ZNQ]
  return !!run && run.startTime <= Tools.s_time && Tools.s_time < run.endTime
}

const to_events = (): void =>
  Tools.scene_change('ShiJianScreen', { net: [{ t: OZ_NETS.CS_SHIJIAN_NEW, event_type: 3, page: 1, size: 4 }] })

/** Until she has registered, or said that she will not. */
const may_register = (): boolean =>
  Tools.limit_no_shiming() &&
  Tools.special_no_shiming() &&
  Tools.get_shiming_state() === shiming_state.none &&
  retrv('GameProxy').shimingflag

function to_registration(): void {
  retrv('GameProxy').shimingflag = false
  Tools.shiming_check()
}

function to_friends_ranking(): void {
  if (AppConfig.OZTag === OZ_TAG.PF_WX_GAME) {
    call_external('checkFriendauthorize')
    return
  }
  call_external('friend_rank')
  Tools.pop_view('ZiYuView')
}

/** The reward for coming through the platform's side bar, in the builds that have it. */
export const check_douyin_side = (): boolean => AppConfig.OZTag === OZ_TAG.PF_ZJ_GAME && views.has('SideAwardAlert')

/** The platform's own event, for the period that its page names. */
function has_xinghuo(): boolean {
  const [start = 0, end = 0] = (oz_get_opt('offline_acty') as { qq_xinghuo?: number[] } | null)?.qq_xinghuo ?? []
  const here = AppConfig.IsTag([OZ_TAG.PF_QQ_GAME, OZ_TAG.PF_QQG2_GAME])
  return here && start < Tools.s_time && Tools.s_time < end && Tools.check_fun_open(MODULE_NAME.xinghuo, false)
}

const desktop = () => (AppConfig.OZTag === OZ_TAG.PF_WANBA ? 'AddDesktop2Alert' : 'AddDesktopAlert')

/** What is there every day. `MAIN_VIEW` lists by these names what may stand on the rail, and a channel what it adds. */
const EVERYDAY: Record<string, Everyday> & Record<ChannelEntry, Everyday> = {
  sign: { ...popup('DailySignAlert'), dot: frame_dots.sign_in },
  task: popup('TaskView'),
  mail: { to: OZ_NETS.CS_MAIL_INFO, enter: () => Tools.cs_data({ t: OZ_NETS.CS_MAIL_INFO }) },
  rank: within(MODULE_NAME.paihang, by_request({ t: OZ_NETS.CS_UNIONJJ_MRT })),
  hyou: { ...scene('FriendScreen'), dot: 'shouqi_hyou' },
  nhhdong: { ...scene('ActyScreen'), dot: () => retrv('Acty2Proxy').any_lit() && !is_anniversary() },
  sjian: { to: 'ShiJianScreen', enter: to_events, dot: 'shijian' },
  shop: { to: 'ShopAlert', enter: () => Tools.open_shop_direct() },
  item: scene('PackageScreen'),
  xzshop: { ...popup('XZShopMainAlert'), dot: 'shouqi_xzshop' },
  gzjicon: { ...within(MODULE_NAME.gzjian, scene('ShiTuScreen')), dot: 'risk_gzjian' },
  hzglai: {
    to: 'RegressionScreen',
    enter: () => void retrv('GameProxy').enter_regression(),
    dot: 'shouqi_hzgl',
    due: () => retrv('GameProxy').hzgl_time > 0,
  },
  cloth: { ...scene('NHZhuangBanScreen'), dot: () => Tools.check_fun_open(MODULE_NAME.ncgopen, false) && lit('cloth') },
  hjby: {
    ...within(MODULE_NAME.furniture, scene('BYScreen')),
    dot: () => Tools.check_fun_open(MODULE_NAME.furniture, false) && lit('bieyuan'),
  },
  shiming: { to: 'ShiMingAlert', enter: to_registration, due: may_register },
  hefusm: { ...popup('HeFuShuoMingAlert'), due: () => !!retrv('GameProxy').coop_award_id },

  // On the channels that name them, and then by themselves
  gzh: popup('WXGZHaoAlert'),
  adddesktop: {
    get to() {
      return desktop()
    },
    enter: () => Tools.pop_view(desktop()),
  },
  fxyli: popup('ActyFXYLiAlert'),
  fxtwen: popup('ZjShareAlert'),
  hyphang: { to: 'ZiYuView', enter: to_friends_ranking },
  wxunionjoin: popup('WxUnionJoinAlert'),
  wbhb: {
    ...popup('WbHongBaoAlert'),
    dot: () => find_proxy('WanBaProxy')?.wbhb_red,
    due: () => views.has('WbHongBaoAlert'),
  },
  dyyl: { ...popup('SideAwardAlert'), dot: 'douyin_side', due: check_douyin_side },
  xinghuo: { to: '', enter: () => void call_external('oz_open_type', 'xinghuo'), due: has_xinghuo },
  facebook: {
    to: '',
    enter: () => callNative('facebookShare'),
    due: () => Tools.is_TW_channel() && AppConfig.GamePlatform === 'phone',
  },
}

/** These stand on the sheet behind the rail, after whatever the rail has no room for. */
const ON_SHEET = ['cloth', 'hjby', 'shiming', 'hefusm', 'wbhb', 'dyyl', 'xinghuo', 'facebook']

/** A store that reviews the game sees no more than this. */
const REVIEWED = ['sjian', 'mail', 'shop', 'task']

function on_rail(): readonly string[] {
  const offered = [...OZ_COMMON.MAIN_VIEW, ...(channel_here().home ?? [])]
  if (!Tools.shh) return offered.filter((name) => Tools.check_fun_open(name, false))
  const unsold = AppConfig.OZTag === OZ_TAG.PF_WX_GAME && AppConfig.IsIOS
  return REVIEWED.filter((name) => !(unsold && name === 'shop') && Tools.check_fun_open(name, false))
}

function entries(names: readonly string[]): HomeEntry[] {
  return names.flatMap((art) => {
    const row = EVERYDAY[art]
    if (!row || row.due?.() === false) return []
    const { to, enter, dot = art } = row
    const ts = typeof dot === 'string' ? lit(dot) : !!dot()
    return [{ art, name: text_of(`home_entries.${art}`) ?? '', ts, to, enter }]
  })
}

/** What one comes back to every day: first the entries of the rail, of which the last may have to stand on the sheet. */
export const everyday = (): HomeEntry[] => entries(on_rail())
/** Entries that always stand on the sheet. */
export const further = (): HomeEntry[] => entries(ON_SHEET)
