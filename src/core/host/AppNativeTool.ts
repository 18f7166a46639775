import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { channel as kinds } from '#core/config/channel'
import { holds_here } from '#core/config/tags'
import { facade, notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { log_fault } from '#core/log'
import { AD, Main, PlayerData } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { SOUND_TYPE } from '#core/names/views'
import { cs_data } from '#core/net/NetLoader'
import type { NetRequest } from '#core/net/order'
import { resumed_music } from '#core/sound/music'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'
import { callNative, on_native } from './external'
import { LoginTool } from './LoginTool'
import { check_logout, initgame } from './login'
import { CALL_GAME_MSG } from './messages'
import { take_oaid, take_real_name } from './PlayerInfo'
import { TapDbTool } from './TapDbTool'

const to_start_screen = (body: string): void => fronts.fresh_view(body, 'StartScreen')

/** The shell's record; nothing when its text cannot be read. */
function record_of(text: string): Record<string, unknown> | undefined {
  try {
    return JSON.parse(text || '{}')
  } catch (error) {
    log_fault("The shell's record", error)
    return undefined
  }
}

/** The shell speaks before anybody is logged in: what it says of the device waits until the server knows the member. */
function tell_server(request: NetRequest): void {
  if (Main.MEMBER_ID && Main.MEMBEK_ID) cs_data(request)
  else clock.after(1000, tell_server, undefined, request)
}

/** Fields of a login text: member id, login key, server address, sub-channel. */
const login_fields = (text: string): string[] =>
  text.split(kinds.is_TW_channel() || AppConfig.OZTag === OZ_TAG.PF_MTWD ? '|' : '$')

function server_address(given: string): string {
  if (given === 'invalid') return ''
  return AppConfig.OZTag === OZ_TAG.QV_WD ? given : given.slice(0, given.lastIndexOf('/') + 1)
}

/** The shell has logged the player in, or out when it names no member. */
function platform_initgame(text: string): void {
  const [member, key, address, sub_channel] = login_fields(text)
  if (address !== undefined) Main.TEMP_SERVER_ADDRESS = server_address(address)
  if (!member) Main.sign_out = true
  if (sub_channel !== undefined) Main.YY_CHANNEL_TAG = sub_channel
  initgame({ id: member || Main.MEMBER_ID, ...(key && { key }) })
  if (AppConfig.GameLanguage === OZ_TAG.GT_LAN_CN && !AppConfig.IsTag([OZ_TAG.PF_MTWD, OZ_TAG.QV_WD])) check_logout()
}

function switch_member(text: string): void {
  const alone = holds_here('shell_names_member')
  const [member_id = '', key] = alone ? [text] : login_fields(text)
  Main.MEMBER_ID = member_id
  if (key) Main.MEMBEK_ID = key
  const phone = AppConfig.OZTag === OZ_TAG.WANBA_WD ? { phone: Main.USER_ID_CARD } : {}
  cs_data({ t: OZ_NETS.CS_SERVER_INFO, member_id, skip: true, ...phone })
}

function take_login_type(text: string): void {
  const [type = '', card = '', extra] = text.split('|')
  Main.IOS_LOGIN_TYPE = Number.parseInt(type, 10) || 0
  Main.USER_ID_CARD = card
  if (Main.APP_NOTICE_INFO.startWay === 2 && AppConfig.IsTag([OZ_TAG.TAP_WD, OZ_TAG.MMY_WD]))
    LoginTool.selcet_platform(Number(extra) || 0)
  if (extra !== undefined) Main.CHANNEL_SPECIAL_PARAM = extra
  to_start_screen('qv_wd_bind_phone')
}

/** The maker's own shell reports its notice switch, any other one what it likes. */
function take_app_info(text: string): void {
  const info = Main.APP_NOTICE_INFO
  if (kinds.is_official_ios() || AppConfig.OZTag === 'dev') {
    const [version = '', on, registration_id = ''] = text.split('&')
    info.version = Number.parseInt(version, 10) || 0
    info.noticeSwitch = on === '1'
    info.registenerID = registration_id
    tell_server({ t: OZ_NETS.CS_NOTICE_MSG, registration_id, type: info.noticeSwitch ? 0 : 1 })
    fronts.fresh_view('freshNotice', 'MyInfoView')
    return
  }
  const given = record_of(text)
  Object.assign(info, given)
  for (const name of ['startWay', 'app_yhxy']) if (given?.[name] !== undefined) info[name] = Number(given[name])
  if (given?.SMWay !== undefined) PlayerData.SMWay = Number(given.SMWay)
}

/**
 * A fourth field means that the player has thought better of it. What an earlier page has left may be reported only once, when the
 * app starts: it waits until a role is in the game.
 */
function settle_purchase(text: string): void {
  const [product, receipt, transaction, cancelled] = text.split('|')
  if (!Main.USER_ID) clock.after(1000, settle_purchase, undefined, text)
  else if (cancelled) retrv('GameProxy').clearRecharge()
  else retrv('GameProxy').ios_check_purchase(product, receipt, transaction)
}

/** The shell has lost the sound to somebody else, or has got it back. */
function take_sound(text: string): void {
  if (text === 'close') {
    WebTool.logout()
    for (const kind of [SOUND_TYPE.music, SOUND_TYPE.ef]) notice(OZ_NOTICE.CLOSE_MUSIC, kind)
    return
  }
  WebTool.login()
  notice(OZ_NOTICE.PLAY_MUSIC, { name: resumed_music(), type: SOUND_TYPE.music, force: true })
  AD.play_ad = false
}

const AD_RESULTS: Record<string, number> = { reward: 0, close: 1, fail: 2 }

function end_advert(text: string): void {
  const [result = '', id] = text.split('|')
  AD.play_ad = false
  const type = AD_RESULTS[result]
  if (type !== undefined) facade.sendNotification('PLAY_AD_OVER', { type, id: Number(id) })
}

/** What the native shell tells the game, each with one text. */
const CALLBACKS: Record<string, (text: string) => void> = {
  ts_initgame: platform_initgame,
  payCallBack: (text) => CALL_GAME_MSG(text),
  musicCallBack: take_sound,
  loginTypeCallBack: take_login_type,
  iosPurchaseCallBack: settle_purchase,
  setAppInfo: take_app_info,
  setUserInfo(text) {
    const oaid = record_of(text)?.OAID
    if (oaid !== undefined) take_oaid(String(oaid))
  },
  gameExit: () => Main.USER_ID && TapDbTool.qihooUploadData('exitServer'),
  gameLogout: () => notice(OZ_NOTICE.GAME_LOGOUT),
  uploadDevice: (device) => tell_server({ t: OZ_NETS.CS_UPLOAD_DEVICE, device }),
  deviceInfo(text) {
    ;[TapDbTool.deviceIMEI = '', TapDbTool.deviceOAID = ''] = text.split('$')
  },
  channelSpecialCallback(text) {
    Main.CHANNEL_SPECIAL_PARAM = text
  },
  playRealAuthInfo: (text) => take_real_name(record_of(text) ?? {}),
  appMsg: (text) => text === 'loginFail' && to_start_screen('showLogin'),
  switch_memberID: switch_member,
  play_ad_over: end_advert,
}

/** Tells the shell that the game is there, and listens to it. Nothing happens on a page without one. */
export function addPhoneListener(): void {
  if (AppConfig.GamePlatform !== 'phone') return
  callNative('initgame')
  for (const [name, answer] of Object.entries(CALLBACKS)) on_native(name, answer)
  if (kinds.is_TW_channel())
    on_native('productPrice', (text) => {
      Main.PRODUCT_PRICE_TW = record_of(text) ?? {}
    })
}
