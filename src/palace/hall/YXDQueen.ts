/*
 * Shows one consort with her effects and condition, and passes the player's taps on to summoning,
 * care, gifts and bonds. The person comes from `shown()` at each use instead of being stored, so a
 * replaced record is picked up by the next redraw or tap. `init_view` wires the parts once;
 * `fresh_cview` fills them and runs again on the notices listed there. While plundering, the
 * person comes from another proxy and the player's own controls stay hidden.
 */
import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { find_proxy, retrv } from '#core/facade/proxies'
import { weekend_act } from '#core/names/activity'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { on_notices } from '#hero/common/on_notices'
import { view } from '#ui/base/view'
import { go, scene } from '#ui/base/ways'
import { set_tishi } from '#ui/buttons/red_dot'
import { BasicBgUI } from '../common/BasicBgUI'
import { cultivate, hear_treasure, show_descendants } from '../common/care'
import { is_hero } from '../common/links'
import { effect_rows, SCDJRender } from '../common/SCDJRender'
import { StateRender } from '../common/StateRender'
import { has_dot } from '../common/strips'
import { BUSY } from '../state/busy'
import { palace_dots } from '../state/dots'
import type { ConsortRecord } from '../state/records'
import { birth_rules, is_unfit, state_rows } from './consort'
import skin from './YXDQueen.skin.xml'

/** The types of CS_YXD_SHIQIN. */
const ONCE = 0
const TEN = 1
const HUNDRED = 2
/**
 * The `normal_fb_stage` from which summoning opens outside the guide: 11 is still refused, 12 is
 * enough.
 */
const FIRST_STAGE = 12
/** What the column of effects leaves to the rest of the screen, and the height of one. */
const AROUND_EFFECTS = 690
const EFFECT = 90

/**
 * Both sources can be without a person, so callers must handle undefined.
 */
const shown = (): ConsortRecord | undefined =>
  AppConfig.is_plundering ? find_proxy('LueDuoProxy')?.cur_mn : retrv('PalaceProxy').get_curr_mn()

/** One consort: what works on her, how she is, and what the empress can do with her. */
export class YXDQueen extends view(skin) {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [
    ...BasicBgUI.TABLES,
    ...['MEILIBIRTH', 'BAOJUTYPE', 'JFENGAWARD'].map((table) => `api.${table}`),
  ]

  /**
   * The pictures are needed before the view exists, hence the call to `shown()` and not to the
   * getter.
   */
  static override readonly oz_pictures = () => {
    const who = shown()
    return who ? [retrv('PalaceProxy').cal_fz_bg(), Tools.get_mn_res(who.mid, 'lh')] : []
  }

  private get c_mn(): ConsortRecord | undefined {
    return shown()
  }

  private stage_height = 0

  override init_view(): void {
    const taps = [
      [this.back_ui.back_b, () => this.back_click()],
      [this.fpaiz_b, (who) => this.summon(who, ONCE)],
      [this.yjzj_b, (who) => this.summon(who, TEN)],
      [this.yjzj2_b, (who) => this.summon(who, HUNDRED)],
      [this.pyang_b, cultivate],
      [this.shangci_b, (who) => (BUSY.ill(who) ? Tools.float(Lang.hg0037) : Tools.pop_view('YXDGiftView', who))],
      [this.houdai_b, show_descendants],
      [this.jiban_b, () => go(scene('JFengScreen'))],
      [this.sy_rect, (who) => this.whisper_ui.say(who.mid)],
      [this.syu_back_b, () => this.basicbg_ui.switch_info()],
    ] satisfies [unknown, (who: ConsortRecord) => unknown][]
    // The person is looked up when the tap comes, not when it is wired. If she is gone by then,
    // the tap leads back to the hall or the log instead of acting on nobody.
    for (const [part, tap] of taps)
      this.oz_evter(part, 'touchTap', () => (this.c_mn ? tap(this.c_mn) : this.back_click()))
    this.oz_fit((height) => {
      this.stage_height = height
    })
    this.scdj_list.renderer = SCDJRender
    this.state_list.renderer = StateRender
    // `Tools.shh` changes the title here and the summoning labels later, and also takes away the
    // descendants button and the birth rules.
    this.back_ui.btitle = Tools.shh ? Lang.tylistbtn3 : Lang.yxdbt3
    this.own_g.visible = !AppConfig.is_plundering
    this.houdai_b.present = !Tools.shh
    this.ltp_ui.set_data({ type: itemtype.ITEM, id: OZ_ITEM.ltp, name: '' })

    const { FZ_UPDATE, FRESH_FZ_LIST, SCDJ_OVER, XIAOHONGDIAN, BAOJU_SC } = OZ_NOTICE
    const changes = [FZ_UPDATE, FRESH_FZ_LIST, SCDJ_OVER, XIAOHONGDIAN, BAOJU_SC]
    // These five notices carry nothing that is used here; they simply cause a full redraw.
    // HIDE_SCREEN touches only the viewing mode.
    this.oz_mediator(
      on_notices({
        ...Object.fromEntries(changes.map((name) => [name, () => this.fresh_cview()])),
        [OZ_NOTICE.HIDE_SCREEN]: () => this.follow_viewing(),
      }),
    )
    this.fresh_cview()
    for (const id of [1, 2]) retrv('DataProxy').check_wbshare_info(id)
    retrv('PalaceProxy').delay_show(false)
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: this.name })
  }

  /** `lyqnb` is a new portrait for her. */
  override fresh_cview(body?: { lyqnb?: string }): void {
    const who = this.c_mn
    if (!who) return
    // A new portrait is stored in her record and nothing is drawn in this call.
    if (body?.lyqnb) {
      retrv('PalaceProxy').up_fz_info(who.id, { avatar: body.lyqnb })
      return
    }
    const bg_src = retrv('PalaceProxy').cal_fz_bg()
    const isbottom = !AppConfig.is_plundering
    this.basicbg_ui.set_data({ bg_src, classname: 'YXDQueen', c_mn: who, isbottom, jjtype: 'fzxq' })
    // A plundered consort gets only the background; what follows belongs to the player's own.
    if (AppConfig.is_plundering) return
    if (!Tools.shh) this.back_ui.add_sm_btn('', birth_rules(who))
    // Has to come before the list of effects, whose room depends on whether the links are present
    // and how high they are.
    this.link_ui.set_data(who)
    this.state_list.data = state_rows(who)
    this.pyang_b.present = !is_hero(who)
    // A hero gets no dot here, even if a treasure is waiting.
    set_tishi(this.shangci_b, !is_hero(who) && Tools.get_tishi(palace_dots.treasures))
    set_tishi(this.jiban_b, has_dot(who))
    this.fresh_scdj_lsit(who)
    this.check_yjzj_state(who)
  }

  private fresh_scdj_lsit(who: ConsortRecord): void {
    const rows = effect_rows(who)
    // With a height of 1280 and links of 100, 490 remain: five effects need 450 and stay in one
    // column, six need 540 and are laid out in two.
    const room = this.stage_height - AROUND_EFFECTS - (this.link_ui.present ? this.link_ui.height : 0)
    this.scdj_s.maxHeight = room
    Object.assign(this.scdj_list.layout ?? {}, { columns: rows.length * EFFECT > room ? 2 : 1 })
    this.scdj_list.data = rows
  }

  /**
   * Summoning several times needs a consort who is fit and whose `res_time` has passed; ten also
   * needs the function opened, a hundred the VIP entry and no option against it. The single button
   * stays for an unfit one under another label, since `summon` then turns into a visit.
   */
  private check_yjzj_state(who: ConsortRecord): void {
    const gproxy = retrv('GameProxy')
    const pproxy = retrv('PalaceProxy')
    const { shh } = Tools
    const is_fit = !is_unfit(who)
    const many = is_fit && who.res_time <= Tools.s_time
    const hundred = ApiTool.getAPINode('VIP', { id: gproxy.user_vip })?.summoned_hundred_function
    // The second text of the list is skipped: the first is for ten, the third for once.
    const [ten, , once] = shh ? Lang.yxd_yjzj_txt2 : Lang.yxd_yjzj_txt
    this.yjzj_b.present = many && Boolean(Tools.check_fun_open('summoned_ten', false))
    this.yjzj2_b.present = many && Boolean(hundred) && !oz_get_opt('oz_no_hundred')
    this.fpaiz_b.label = is_fit ? once : Lang.hdbtn03
    this.fpaiz_b.dimmed = !may_summon()
    this.yjzj_b.label = ten
    this.yjzj2_b.label = shh ? Lang.yxd_yjzj_txt4 : Lang.yxd_yjzj_txt3
    this.sbei_p.visible = is_fit && pproxy.is_open === 1 && retrv('ActyProxy').check_act_open(weekend_act.hyun)
  }

  private summon(who: ConsortRecord, type: number): void {
    // The stage is checked first, so before it even an unfit consort answers with the text. Once
    // needs no more than that and her fitness, while ten and a hundred also have to pass
    // `is_can_yjzj`, which is told true for ten and false for a hundred.
    if (!may_summon()) Tools.float(Lang.yxd05)
    else if (is_unfit(who)) visit(who)
    else if (type === ONCE || Tools.is_can_yjzj(type === TEN))
      Tools.add_guide_t(OZ_NETS.CS_YXD_SHIQIN, { id: Number(who.id), type })
  }

  /** While she only looks, a hero whispers to her. */
  private follow_viewing(): void {
    const { c_mn: who, whisper_ui } = this
    const { is_viewing } = this.basicbg_ui
    const may_speak = is_viewing && !AppConfig.is_plundering && !!who && is_hero(who)
    this.hide_g.visible = !is_viewing
    // Whatever was being said ends at each change of mode, before a new whisper may begin.
    whisper_ui.hush()
    // `say` runs only if she may speak, and its result decides whether the group is shown, so no
    // empty bubble remains when it has nothing.
    this.syu_g.visible = may_speak && whisper_ui.say(who.mid)
  }

  private back_click(): void {
    const pproxy = retrv('PalaceProxy')
    const hproxy = retrv('HeroProxy')
    const from_log = AppConfig.PREV_SCENE_ID === 'ShiJianScreen'
    hproxy.is_hougong = false
    // Returns to the page of the list that holds her: with 6 to a page, selection 7 gives page 2,
    // and 0 is raised to page 1.
    pproxy.shiqin_page = Math.max(1, Math.ceil(this.basicbg_ui.basic_sel / OZ_COMMON.PAGE_NUM))
    // Coming from the log, the current consort is cleared before returning; on the way to the hall
    // she stays set.
    if (from_log) pproxy.set_curr_mn(null)
    if (from_log) LayerManager.return_to('ShiJianScreen')
    else {
      LayerManager.turned_from('YXDianScreen')
      Tools.scene_change('YXDianScreen')
    }
  }
}

/** The story has come far enough, or the guide shows her how. */
const may_summon = (): boolean => retrv('GameProxy').normal_fb_stage >= FIRST_STAGE || !!OZ_MARK.IN_GUIDE

/** One who cannot be summoned has a word for the empress, or her treasure has. */
function visit(who: ConsortRecord): void {
  // The treasure goes first if it is what keeps her busy; for other reasons she speaks herself.
  if (BUSY.treasure(who)) hear_treasure(who)
  else retrv('PalaceProxy').show_fz_dia({ fz: who })
}
