/*
 * Draws the player's own page from `GameProxy` and turns taps into requests, other popups or
 * changed settings. `init_view_by_type` fills the whole page, and later `fresh_cview` redraws just
 * the part that its command names. Most settings live in `OZ_MARK` and are kept in local storage.
 * After a switch is tapped, the switches are drawn again from those marks and not from what the
 * tap did to them. The notice row has its own source and is redrawn by `fresh_fd`.
 */
import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt, platform_line, text_opt } from '#core/config/options'
import { find_proxy, retrv } from '#core/facade/proxies'
import { callNative } from '#core/host/external'
import { Main } from '#core/Main'
import { gameFunc } from '#core/names/channels'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { SOUND_TYPE, special_title_type } from '#core/names/views'
import { music } from '#core/sound/music'
import { storage } from '#core/storage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import { colors } from '#ui/theme/colors'
import { FATES, SEALED, WOUNDED } from '../state/looks'
import type { InfoSetUI } from './InfoSetUI'
import skin from './MyInfoView.skin.xml'

/** From this level on she can join a guild. */
const GUILD_LEVEL = 8
const LONGEST_NAME = 7
/** Shells from this version on can be asked for their notice settings. */
const NOTICE_SHELL = 6

/**
 * The marks that are plain booleans and go through `turn`. `TOP_TIP_UI` is not one of them, as it
 * holds '0' or '1'.
 */
type Setting = 'MUSIC_PLAY' | 'MUSIC_YUYIN_PLAY' | 'FIGHT_EFF' | 'BY_SHOW'
/**
 * With `missing` set, the text is a stand-by for something she does not have, and is painted in
 * the softer ink of the labels.
 */
type Fact = readonly [label: string, text: string | number, missing?: boolean]

/** Turns a setting over, for good. */
function turn(mark: Setting, key: string): boolean {
  // The mark changes even where local storage cannot be used; the change then lasts until the game
  // is loaded again. The new value is returned, so callers can act on it.
  OZ_MARK[mark] = !OZ_MARK[mark]
  if (Tools.can_local_s) storage.set(key, OZ_MARK[mark] ? 'open' : 'close')
  return OZ_MARK[mark]
}

/**
 * A merged server's name goes before the id and name. Otherwise id 3 with the name X gives "3-X",
 * and an id that is not a positive number is replaced by `Lang.st000`.
 */
function server_name(): string {
  const { serds = {}, coop_sid } = retrv('GameProxy')
  if (Tools.check_zhuanfu()) return Main.SER_NAME
  const merged = serds[coop_sid ?? '']?.coop_name
  return merged ? String(merged) : `${Number(Main.SER_ID) > 0 ? Main.SER_ID : Lang.st000}-${Main.SER_NAME}`
}

/**
 * The text, the presence and the state of the notice row follow this, so that they agree on
 * whether it stands for the shell's notices or for the line in the game.
 */
const notices = (): boolean =>
  (Tools.is_official_ios() || AppConfig.OZTag === 'dev') && Main.APP_NOTICE_INFO.version >= NOTICE_SHELL

/**
 * The line break goes in front of each label but the first, so the text neither begins nor ends
 * with an empty line.
 */
const fact_lines = (facts: readonly Fact[]): TextRun[] =>
  facts.flatMap(([label, text, missing], place) => [
    { text: `${place ? '\n' : ''}${label}`, style: { textColor: colors.softInk } },
    { text, style: { textColor: missing ? colors.softInk : colors.brown } },
  ])

/** The player's own page: who she is, and her settings. */
export class MyInfoView extends popup(skin)<undefined> {
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.TXNAME', 'api.LEVEL', 'api.TAIMIAO', 'api.SCENE']

  override fullcover = true
  /** A recovery is being counted. */
  private counting = false

  get myname(): string {
    return Tools.cut_name(retrv('GameProxy').user_name, LONGEST_NAME)
  }

  /**
   * May be absent, which is why its readers fall back to defaults.
   */
  private get info() {
    return retrv('GameProxy').own_info
  }

  override init_view_by_type(): void {
    const { figure, qm_et, title_bar } = this
    title_bar.btitle = Lang.info
    figure.set_player({ fit: false })
    this.scene_p.source = AppConfig.get_main_scene(retrv('GameProxy').user_scene)[0] ?? ''
    this.name_t.text = this.myname
    this.listen()
    qm_et.editable = !retrv('GameProxy').isJinyan
    this.show_level()
    this.show_facts()
    this.init_switch()
    this.set_tx()
    this.set_qianming()
    this.check_avatar()
  }

  /**
   * Without a command, or with `tx`, the portrait and title are redrawn. `fight_ef` comes from the
   * question in `set_fight_ef` once she has agreed.
   */
  override fresh_cview(command?: 'qianming' | 'name' | 'freshNotice' | 'tx' | 'fight_ef'): void {
    if (command === 'qianming') this.set_qianming()
    else if (command === 'name') this.name_t.text = this.myname
    else if (command === 'freshNotice') this.fresh_fd()
    else if (command === 'fight_ef') this.set_fight_ef(true)
    else this.set_tx()
  }

  // Who she is

  private show_level(): void {
    const { user_lv, user_vip } = retrv('GameProxy')
    const { exp = 0, level = user_lv } = this.info ?? {}
    // `exp` is a running total, so the sum up to the level before is taken off. If that sum is
    // 1000, a total of 1250 shows as 250 towards this level's `Exp`. A level without a row before
    // it takes off 0.
    const had = exp - (ApiTool.getLevelNode({ id: level - 1 })?.Sum ?? 0)
    const need = ApiTool.getLevelNode({ id: level })?.Exp ?? 0
    this.level_t.text = `${user_lv}${Lang.ji} · ${Tools.format(Lang.vip_level, user_vip)}`
    this.exp_t.text = `${Lang.yhy006}：${out_of(had, need)}`
    // Where the table gives no need, the bar still gets a maximum above 0.
    this.exp_bar.max = need || 1
    this.exp_bar.value = had
  }

  private show_facts(): void {
    const { level = 1, gh_name, xian_level } = this.info ?? {}
    // The labels are taken by place, so `Lang.myinfo01` must keep this order.
    const [account, rank, server, guild, version, companion, team] = Lang.myinfo01
    const temple = ApiTool.getAPINode('TAIMIAO', { id: Number(xian_level) })?.name
    const partner = find_proxy('TongPaoProxy')?.tp_info?.other?.name
    const facts: Fact[] = [
      [account, Main.USER_ID ?? ''],
      [rank, temple || Lang.tm017],
      [server, server_name()],
      [guild, gh_name || (level >= GUILD_LEVEL ? Lang.jz251 : Lang.jz2161), !gh_name],
      [version, Tools.channelName],
      [companion, partner || Lang.xuemai013, !partner],
      [team, Tools.h5_team_name || Lang.kftd],
    ]
    if (oz_get_opt('oz_ip')) facts.push([Lang.ip001, this.info?.city_name ?? ''])
    // The facts alternate between two texts: places 0, 2, 4 and 6 go here, and 1, 3 and 5 into the
    // other. The optional city comes at place 7 and so joins the second.
    this.facts_t.textFlow = fact_lines(facts.filter((_, place) => place % 2 === 0))
    this.facts2_t.textFlow = fact_lines(facts.filter((_, place) => place % 2))
  }

  private set_tx(): void {
    const { user_avatar, user_txkuang, user_grade_id, user_vipframe, user_title } = retrv('GameProxy')
    const special =
      user_avatar === WOUNDED
        ? special_title_type.shps
        : user_avatar === SEALED
          ? special_title_type.bgsg
          : special_title_type.none
    const partner = find_proxy('TongPaoProxy')?.tp_info?.other?.name
    this.tx_ui.show({ avatar: [user_avatar, user_txkuang], grade_id: user_grade_id, level: retrv('GameProxy').user_lv })
    this.tx_ui.set_vipframe(user_vipframe)
    this.title_ui.set_data(user_title, special, partner)
    // Counts on `special_title_type.none` being falsy; otherwise this text could not show.
    this.nott_t.visible = !user_title && !special && !partner
    this.check_avatar()
  }

  /** What is left of a fate that has its time. */
  private check_avatar(): void {
    const { avatime_over, user_avatar } = retrv('GameProxy')
    // An avatar outside `FATES` has nothing left to count, whatever `avatime_over` says.
    const left = FATES.includes(user_avatar) ? avatime_over - Tools.s_time : 0
    this.djs_g.visible = left > 0
    this.hf_b.visible = user_avatar === WOUNDED
    this.djs_t.text = Tools.format_second(left, { full: 2 })
    if (left <= 0 || this.counting) return
    // `set_tx` calls this method again and again, and without the mark each call would start
    // another timer. Nothing here resets it, so one timer serves this view.
    this.counting = true
    this.oz_interval(this.check_avatar, this, 1000)
  }

  // Her signature

  private set_qianming(): void {
    this.qm_et.text = this.info?.qianming ?? ''
    this.inputicon_p.visible = !!this.qm_et.text
  }

  private async check_end(): Promise<void> {
    const typed = this.qm_et.text.trim()
    const qianming = await Tools.masked(typed)
    // An emptied field goes on and is sent as an empty signature. Typed text of which the masking
    // leaves nothing is dropped, and no request is made.
    if (this.is_gone || (typed && !qianming)) return
    this.qm_et.text = qianming
    this.inputicon_p.visible = !!qianming
    Tools.cs_data({ t: OZ_NETS.CS_QIANMING, qianming })
  }

  // Settings

  private init_switch(): void {
    const texts = Lang.myinfo03
    for (const [ui, text] of [
      [this.music_ui, texts[0]],
      [this.voice_ui, texts[3]],
      [this.fight_ui, texts[4]],
      [this.by_ui, texts[5]],
      [this.fd_ui, texts[notices() ? 2 : 1]],
    ] as const)
      ui.set_text(text)
    this.fd_ui.present = notices() || !!platform_line()
    this.fresh_switches()
    this.fresh_fd()
  }

  private fresh_switches(): void {
    const { MUSIC_PLAY, MUSIC_YUYIN_PLAY, FIGHT_EFF, BY_SHOW } = OZ_MARK
    this.music_ui.set_data({ open: MUSIC_PLAY })
    this.voice_ui.set_data({ open: MUSIC_YUYIN_PLAY })
    this.fight_ui.set_data({ open: FIGHT_EFF })
    // While furniture is not open to her the switch shows off, though the mark itself keeps its
    // value.
    this.by_ui.set_data({ open: BY_SHOW && !!Tools.check_fun_open(MODULE_NAME.furniture, false) })
  }

  private fresh_fd(): void {
    // `switch_notices` writes to storage and leaves the mark alone, so it has to be read back
    // before the row is drawn. With nothing stored the line counts as on.
    if (!notices()) OZ_MARK.TOP_TIP_UI = storage.get(OZ_COMMON.TOP_TIP_UI) ?? '1'
    this.fd_ui.set_data({ open: notices() ? Main.APP_NOTICE_INFO.noticeSwitch : OZ_MARK.TOP_TIP_UI !== '0' })
  }

  private set_music(): void {
    const type = SOUND_TYPE.music
    // `turn` returns the state after the change, so this branch has just switched the music on and
    // asks for the earlier piece by name.
    if (turn('MUSIC_PLAY', OZ_COMMON.OZ_MLS_KEY)) Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: music.pre_music, type })
    else Tools.notice(OZ_NOTICE.CLOSE_MUSIC, type)
  }

  /** Without effects a battle shows less: she is asked first. */
  private set_fight_ef(sure: boolean): void {
    // Switching effects on needs no question. While she is being asked the mark is unchanged, so
    // the redraw below puts the switch back to on until she agrees.
    if (sure || !OZ_MARK.FIGHT_EFF) turn('FIGHT_EFF', OZ_COMMON.OZ_FEF_KEY)
    else
      Tools.ask_first(Lang.fightef03, () => Tools.fresh_view('fight_ef', 'MyInfoView'), {
        setqueding: Lang.fightef05,
        setquxiao: Lang.fightef04,
      })
    this.fresh_switches()
  }

  private set_by_show(): void {
    if (!Tools.check_fun_open(MODULE_NAME.furniture, false)) Tools.float(Lang.byjsuo)
    else {
      // The key ends in the user id, so this choice is kept for each player apart, unlike the
      // other settings.
      const switch_state = turn('BY_SHOW', `${OZ_COMMON.OZ_BY_SHOW}${Main.USER_ID}`)
      Tools.notice(OZ_NOTICE.MAIN_BY_SHOW, { switch_state })
    }
  }

  private switch_notices(): void {
    // Here the change is made in the system's settings, so nothing is stored. The command
    // `freshNotice` can redraw the row afterwards.
    if (Tools.is_official_ios()) callNative('jumpNoticeSetting', 'app-settings:')
    else {
      storage.set(OZ_COMMON.TOP_TIP_UI, OZ_MARK.TOP_TIP_UI === '0' ? '1' : '0')
      Tools.notice(OZ_NOTICE.SWITCH_TOPTIPUI)
    }
    this.fresh_fd()
  }

  // Taps

  private listen(): void {
    const { qm_et, title_bar } = this
    const settings: [InfoSetUI, () => void][] = [
      [this.music_ui, () => this.set_music()],
      [this.voice_ui, () => turn('MUSIC_YUYIN_PLAY', OZ_COMMON.OZ_MELS_KEY)],
      [this.fight_ui, () => this.set_fight_ef(false)],
      [this.by_ui, () => this.set_by_show()],
      [this.fd_ui, () => this.switch_notices()],
    ]
    for (const [ui, change] of settings)
      this.oz_evter(ui.switch_ui, 'change', () => {
        // The change comes first and the redraw second. A switch whose change was refused, as with
        // furniture that is not open, thus goes back to what its mark says.
        change()
        this.fresh_switches()
      })
    this.oz_evter(title_bar, 'touchTap', () => this.close_self())
    this.vip_b.visible = !(AppConfig.IsIOS && Tools.shh)
    for (const button of [this.tx_b, this.looks_b]) this.oz_evter(button, 'touchTap', this.to_looks)
    this.oz_evter(this.vip_b, 'touchTap', this.to_vip)
    this.oz_evter(this.cyming_b, 'touchTap', this.old_names)
    this.oz_evter(this.rename_b, 'touchTap', this.ask_name)
    this.oz_evter(this.hf_b, 'touchTap', () => Tools.pop_view('SHPSHFAlert'))
    this.oz_evter(qm_et, 'focusOut', () => void this.check_end())
    // An editable field ends the expression at once; the message is for a player who may not
    // write.
    this.oz_evter(qm_et, 'touchTap', () => qm_et.editable || Tools.float(Lang.disable))
    this.offer_ways()
  }

  private offer_ways(): void {
    const { code_b, advice_b, service_b, logout_b } = this
    const abroad = Tools.is_TW_channel()
    const bound = Tools.is_wx_union_channel() || Tools.is_ios_unionzq()
    code_b.present = Main.MEMBER_ID !== text_opt('no_cdkey')
    advice_b.present = !abroad && !bound && !Tools.check_game_func(gameFunc.noyjfk)
    service_b.present = Tools.check_service()
    this.oz_evter(code_b, 'touchTap', () => Tools.pop_view('DHMAlert'))
    this.oz_evter(advice_b, 'touchTap', () => Tools.pop_view('AdviceAlert'))
    this.oz_evter(service_b, 'touchTap', this.to_service)
    this.oz_evter(logout_b, 'touchTap', () => Tools.notice(OZ_NOTICE.GAME_LOGOUT, undefined))
  }

  private to_looks(): void {
    retrv('GameProxy').show_tx()
    this.close_self()
  }

  private to_vip(): void {
    if (!Tools.pay_limit()) Tools.pop_view('VIPTeQuanView')
  }

  private old_names(): void {
    const { chushi_name, old_names } = this.info ?? {}
    // Absent information and an empty list are treated alike.
    if (!old_names?.length) Tools.float(Lang.xgs22)
    else Tools.show_tip(this.cyming_b, { type: 'oldName', initial_name: chushi_name?.name, old_name: old_names })
  }

  private ask_name(): void {
    // Just sends the request. `XGSRenamePop` is not opened here, so a tap alone does not promise
    // that it will come.
    if (retrv('GameProxy').isJinyan) Tools.float(Lang.disable)
    else Tools.cs_data({ t: OZ_NETS.CS_OLD_NAME })
  }

  private to_service(): void {
    const joins = oz_get_opt('wxUnionJoin') || Tools.check_game_func(gameFunc.unionjoin)
    // The order matters: a channel that qualifies for the join popup gets it before the mini game
    // is considered. A union channel where `joins` is falsy can still reach the later branches.
    if ((joins && Tools.is_wx_union_channel()) || Tools.Is_H5_IOS || Tools.is_official_ios())
      Tools.pop_view('WxUnionJoinAlert')
    else if (AppConfig.OZTag === OZ_TAG.PF_WX_GAME) Tools.pop_view('WXGZHaoAlert')
    else Tools.pop_view('KeFuAlertView', { param: `${Lang.p0140}\n${Tools.qq_kefu}` })
  }
}
