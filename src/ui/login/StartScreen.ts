import { by_itself, here } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { channel as kinds } from '#core/config/channel'
import { oz_get_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { call_external, callNative, on_native, uploadLaunchStep } from '#core/host/external'
import { check_mid } from '#core/host/login'
import { Main, PlayerData } from '#core/Main'
import { gameFunc, UserBehaviourField } from '#core/names/channels'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { NetLoader } from '#core/net/NetLoader'
import { show_neterror } from '#core/net/neterror'
import { load_pack, pack } from '#core/pack'
import { PreloadTool } from '#core/preload/PreloadTool'
import { Lang } from '#core/tables/Lang'
import { branding } from '#core/tools/branding'
import { features } from '#core/tools/features'
import { fronts } from '#core/tools/fronts'
import { screen } from '#core/tools/screen'
import { texts } from '#core/tools/texts'
import { views } from '#core/views/registry'
import { view_queue } from '#core/views/view_queue'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { account_line, has_store_account } from './account'
import { rated_age } from './age'
import { agreement } from './agreement'
import { enter } from './enter'
import { MenuRender } from './MenuRender'
import { type MenuEntry, menu_entries } from './menu'
import { board_due, take_period } from './period'
import skin from './StartScreen.skin.xml'
import { begins_anew, default_server, last_server, type ServerEntry, server_entries } from './servers'

/** A waiting screen looks this often whether there is still something to wait for, in ms. */
const INTERVAL = 300
const DOT = '・'

/** Room at the top for the account line. */
const ACCOUNT = 84

/** What others ask of the screen, with FRESH_VIEW. Any other body refreshes everything. */
type Wish =
  | 'qv_wd_bind_phone' // the shell has told who the player is
  | 'check_notice' // she has agreed
  | 'showLogin' // the shell's login has failed
  | 'hideLoginG'
  | ({ type: 'select_server' } & ServerEntry)
  | { type: 'hotFixCb'; param: string }

/** The first screen: who plays, on which server, and the way in. */
export class StartScreen extends view(skin) {
  static override readonly comes_first = true

  override screen_all = true
  /** The member at the last refresh. */
  private old_mid: string | undefined
  /** The chosen server. */
  private c_s_d: ServerEntry | undefined
  /** The one that she has chosen herself. */
  private own_sid = 0
  /** Somebody else has chosen the server: the player need not tap. */
  private _auto_create = false
  /** The last refresh came with the server list. */
  private by_list = true
  /** The timer of a waiting screen, and whether it still waits for the rest of the client. */
  private waiting = 0
  private fetching = false
  /** She has tapped the start button, and goes in as soon as the server list is there. */
  private awaits_list = false

  private readonly taps: Record<MenuEntry, () => void> = {
    user_agreement_png: () => fronts.pop_view('UserPrivacyAlert', { type: 1 }),
    privacy_btn_png: () => fronts.pop_view('UserPrivacyAlert'),
    gonggao_btn_png: () => this.check_serd() && fronts.pop_view('NoticeView'),
    qhzhao_png: () => this.switch_account(),
    deleteaccount_png: () => this.delete_account(),
    wzsjmao_png: () => void this.try_park().catch(() => show_neterror(AppConfig.ILANG.ner)),
    bind_wx_png: () => fronts.pop_view('BindWeChatAlert'),
    tx120_szw_png: () => fronts.pop_view('SJMaoAlert'),
  }

  override init_view(): void {
    if (Main.sign_out) {
      Main.sign_out = false
      fronts.notice(OZ_NOTICE.GAME_LOGOUT)
    }
    if (AppConfig.GamePlatform === 'phone') {
      callNative('gameStart')
      if (AppConfig.OZTag !== OZ_TAG.HUAWEI_WD) Main.PLATFORM_ID = branding.get_channle_tag()
      else if (PlayerData.SMWay === 2) Main.PLATFORM_ID = 10
    }
    uploadLaunchStep(UserBehaviourField.entergame, 1)
    this.init_look()
    this.init_taps()
    this.fresh_all(true)
    call_external('removeLoading')
  }

  /** It greets her and may begin the game. */
  readonly by_name = true

  override fresh_cview(body?: unknown): void {
    const wish = body as Wish | undefined
    if (wish === 'showLogin') this.start_g.visible = true
    else if (wish === 'hideLoginG') this.login_g.visible = false
    else if (wish === 'check_notice') this.greet()
    else if (wish === 'qv_wd_bind_phone') {
      this.check_login()
      if (!AppConfig.IsTag([OZ_TAG.TAP_WD, OZ_TAG.WANBA_WD])) this.fresh_all(false)
    } else if (typeof wish === 'object' && wish?.type === 'select_server') {
      this.own_sid = wish.sid
      this.choose(wish)
    } else if (typeof wish === 'object' && wish?.type === 'hotFixCb') this.show_fix(wish.param)
    else this.fresh_all(wish === undefined)
  }

  private init_look(): void {
    const age = rated_age()
    this.levelIcon.visible = age > 0
    this.age_t.text = `${age}+`
    this.oz_fit(() => {
      this.c_g.top = screen.sy
      this.c_g.bottom = screen.sbottom
    })
    this.btn_list.renderer = MenuRender
    this.oz_tween(this.start_g, { loop: true })
      .to({ scaleX: 0.95, scaleY: 0.95 }, 1000, 'sineBoth')
      .to({ scaleX: 1, scaleY: 1 }, 1000, 'sineBoth')
  }

  private init_taps(): void {
    this.oz_evter(this.middle_g, 'touchTap', () => fronts.pop_view('XuanfuAlert', this.c_s_d))
    this.oz_evter(this.start_g, 'touchTap', () => void this.game_login())
    this.oz_evter(this.levelIcon, 'touchTap', () => fronts.pop_view('UserAgeAnnoucementAlert'))
    this.oz_evter(this.loginBtn_b, 'touchTap', this.account_tap)
    this.oz_evter(this.btn_list, 'itemTap', this.menu_tap)
    this.oz_evter(this.bg_g.bg_p, 'loaded', this.load_rest)
    on_native('hotFixCb', (param) => fronts.fresh_view({ type: 'hotFixCb', param }, 'StartScreen'))
  }

  /** The first picture stands: now the rest of the client may come. A failure shows when somebody wants to enter. */
  private load_rest(): void {
    load_pack().then(
      () => this.is_gone || this.fresh_menu(),
      () => {},
    )
  }

  private menu_tap({ item }: ListEvent<{ entry: MenuEntry }>): void {
    if (item) this.taps[item.entry]()
  }

  // Who plays

  /** The line of the account, on channels that have their own. */
  private check_login(): void {
    const { text, button } = account_line()
    this.login_g.visible = Boolean(text && Main.MEMBER_ID)
    this.loginMsg_l.text = text
    this.loginBtn_t.text = Lang.start_account[button]
    this.loginBtn_b.present = !features.check_game_func(gameFunc.nologout)
    this.bg_g.head = this.login_g.visible ? ACCOUNT : 0
  }

  private account_tap(): void {
    if (has_store_account()) this.sign_out(false)
    else if (Number(Main.IOS_LOGIN_TYPE) > 0 && kinds.is_guest_login()) fronts.pop_view('BindPhoneAlert')
    else if (Number(Main.IOS_LOGIN_TYPE) > 0) this.sign_out(true)
  }

  /** The shell lets the player choose another account. */
  private sign_out(reset: boolean): void {
    if (AppConfig.GamePlatform !== 'phone') return
    if (reset) retrv('GameProxy').bindCountDown = 0
    if (Main.APP_NOTICE_INFO.startWay !== 2) {
      callNative('signOut')
      return
    }
    fronts.pop_view('AppLogin2Alert')
    for (const part of [this.middle_g, this.userid_l, this.start_g, this.login_g]) part.visible = false
  }

  private switch_account(): void {
    if (AppConfig.GamePlatform === 'phone') this.sign_out(true)
    else if (typeof oz_get_opt('gameLogout') === 'function') call_external('gameLogout')
    else fronts.notice(OZ_NOTICE.GAME_LOGOUT, true)
  }

  private delete_account(): void {
    const role = retrv('GameProxy').user_info[this.c_s_d?.sid ?? 0]
    if (!role) {
      fronts.float(Lang.start_no_role)
      return
    }
    fronts.ask_first(
      texts.setKeywordColor2(Lang.ios_delete_hint, [colors.red]),
      { t: OZ_NETS.CS_DELETE_ACCOUNT, user_id: role.user_id },
      { danger: true },
    )
  }

  /** The park's games can be tried without an account; it leads back here. */
  private async try_park(): Promise<void> {
    await load_pack()
    const Park = await views.load('SweetParkScreen')
    // She may have entered the game while its code came.
    if (here() !== this.name) return
    Object.assign(Park ?? {}, { P_NAME: this.name })
    fronts.scene_change('SweetParkScreen', 'shiwan')
  }

  // Where to

  /** Is the server list there? If not, it is asked for. */
  private check_serd(reason?: string): boolean {
    if (retrv('GameProxy').serds) return true
    // A shell logs in by itself, but never asks again for a list that was lost.
    if (Main.MEMBER_ID) check_mid()
    else if (AppConfig.GamePlatform !== 'phone') call_external('getmidbyoid', reason)
    return false
  }

  /** `by_list`: the server list may have arrived. */
  private fresh_all(by_list: boolean): void {
    const { MEMBER_ID, APP_NOTICE_INFO } = Main
    this.by_list = by_list
    if (MEMBER_ID !== this.old_mid || this.ahf_alert.visible) this.check_login()
    if (MEMBER_ID !== this.old_mid) this.own_sid = 0
    this.old_mid = MEMBER_ID
    fronts.close_pop('AppLogin2Alert')
    const listed = this.check_serd()
    const by_shell = APP_NOTICE_INFO.startWay === 1 || APP_NOTICE_INFO.startWay === 2
    this.ahf_alert.visible = false
    this.gou_g.visible = !kinds.is_TW_channel()
    this.start_g.visible = this.userid_l.visible = listed || !by_shell
    this.middle_g.visible = listed
    this.ver_l.text = label()
    this.userid_l.text = MEMBER_ID ? `MID:${MEMBER_ID}` : ''
    this.fresh_menu()
    if (listed) this.choose_default()
    this.greet()
  }

  private fresh_menu(): void {
    this.btn_list.data = menu_entries(this.by_list).map((entry) => ({ entry, txt: Lang.start_entries[entry] }))
  }

  private choose_default(): void {
    take_period()
    if (!last_server()) call_external('sdk_register_log')
    const entries = server_entries()
    const own = entries.find(({ sid }) => sid === this.own_sid)
    const { entry, sent } = own ? { entry: own, sent: false } : default_server(entries)
    this._auto_create = sent && !retrv('GameProxy').may_have_role
    if (entry) this.choose(entry)
  }

  private choose(entry: ServerEntry): void {
    this.c_s_d = entry
    this.c_ser_t.text = texts.format(Lang.start_server, String(entry.sid), entry.txt)
    this.bqian_p.source = entry.bqian ? 'lamp-new_png' : 'lamp_png'
  }

  // The way in

  /** What comes before the palace, one at a time: the consent, the notice board; or nothing for whom somebody has sent. */
  private greet(): void {
    const owed = agreement.owed()
    const player = retrv('GameProxy')
    this.gou_g.given = !owed
    if (owed) this.gou_g.ask()
    else if (!player.serds) tell_shell()
    else if (this.awaits_list) {
      this.busy = false
      void this.game_login()
    } else if (this._auto_create && !branding.check_notice() && !player.get_once('auto_create')) void this.game_login()
    else if (board_due()) void pack.due.then(() => this.show_board())
  }

  /** Unless she has gone in meanwhile. */
  private show_board(): void {
    if (!this.is_gone && !view_queue.coming) by_itself(() => fronts.pop_view('NoticeView'))
  }

  private async game_login(): Promise<void> {
    if (!this.gou_g.given) this.gou_g.ask()
    else if (branding.check_notice() === 2) fronts.float(Lang.test001)
    else if (!this.check_serd('start')) {
      if (Main.APP_NOTICE_INFO.startWay === 1) callNative('gameMsg', 'clickLogin')
      if (Main.MEMBER_ID) {
        this.busy = true
        this.awaits_list = true
      }
    } else if (this.c_s_d && !this.is_chosen(this.c_s_d) && begins_anew(this.c_s_d))
      fronts.ask_first(texts.format(Lang.start_anew, this.c_s_d.txt), () => void this.enter())
    else await this.enter()
  }

  /** Has she, or who has sent her, chosen this server? */
  private is_chosen({ sid }: ServerEntry): boolean {
    return this._auto_create || this.own_sid === sid
  }

  private async enter(): Promise<void> {
    this.fetching = this.busy = true
    // The notice board would only stay until the palace closes it.
    PreloadTool.put_aside()
    fronts.close_pop('NoticeView')
    const complete = await load_pack().then(
      () => true,
      () => false,
    )
    this.fetching = false
    if (this.is_gone) return
    if (!complete) show_neterror(AppConfig.ILANG.ner)
    else if (retrv('GameProxy').serds && this.c_s_d && enter(this.c_s_d)) {
      if (Main.USER_ID) this.userid_l.text = `ID:${Main.USER_ID}`
      return
    }
    this.busy = false
  }

  /** While the way in is being opened, dots run over the start button and nothing else can be tapped. */
  private set busy(value: boolean) {
    this.awaits_list = false
    this.oz_remove_time(this.waiting)
    this.waiting = value ? this.oz_interval(this.check, this, INTERVAL) : 0
    this.c_g.touchChildren = !value
    this.start_t.text = value ? DOT : Lang.start_enter
  }

  /** The way in has ended, by whatever answer or without one, when nothing is asked or loaded any more. */
  private check(): void {
    if (this.fetching || NetLoader.busy.size || view_queue.loadScreen)
      this.start_t.text = this.start_t.text.length < 3 ? this.start_t.text + DOT : DOT
    else this.busy = false
  }

  private show_fix(param: string): void {
    for (const part of [this.start_g, this.login_g, this.gou_g]) part.visible = false
    this.ahf_alert.visible = true
    this.ahf_alert.set_data(param)
  }
}

/** Nobody is logged in yet: now that the player has agreed, the shell may begin. */
function tell_shell(): void {
  if (Main.MEMBEK_ID || retrv('GameProxy').get_once('agreed')) return
  if (Main.APP_NOTICE_INFO.startWay === 1) callNative('gameMsg', 'agreeyhxy')
  callNative('checkHotFix')
}

/** Channel and version; operators of one channel tell its packages apart by a number. */
function label(): string {
  const own = AppConfig.OZTag === OZ_TAG.CHANGWEI_WD ? ` channel: ${Main.YY_CHANNEL_TAG}` : ''
  return branding.channelName + own
}
