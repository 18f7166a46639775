/*
 * Shows a palace's consorts as pages of cards, from one of two sources: the player's own list in
 * `PalaceProxy`, or a host's pages from `WaiJiaoProxy`. `init_view` and `fresh_cview` both ask
 * `is_own_palace` which one applies. Filter and page are kept in the proxies rather than here, so
 * they outlast the screen, and `back_click` has to clear the filter on the way out. Whichever
 * source is used, the cards get their data before they are turned to a page.
 */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { fz_zt } from '#core/names/palace'
import { oz_game_mode, Sx_Scene } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { on_notices } from '#hero/common/on_notices'
import { ShaiXuanAlert } from '#ui/alerts/ShaiXuanAlert'
import { view } from '#ui/base/view'
import { go, is_built, is_locked, popup, scene, type Way, within } from '#ui/base/ways'
import { set_tishi } from '#ui/buttons/red_dot'
import { out_of } from '#ui/cells/amounts'
import { FeiziRender } from '../common/FeiziRender'
import { is_in_sight, with_dot } from '../common/strips'
import { any_picked, type KinFilter } from '../state/kin_filter'
import { SEATS } from '../state/seats'
import { host, host_pages, is_own_palace } from './whose'
import { YXDianRender } from './YXDianRender'
import skin from './YXDianScreen.skin.xml'

/**
 * `notice` and `param` take effect in her own palace alone, since `init_own` reads them; `P_NAME`
 * is followed from either kind of palace.
 */
interface HallParam {
  /** Where the way back leads, if not to the grounds. */
  P_NAME?: ViewName
  /** Sent once the hall stands, with `param` as its `name`. */
  notice?: keyof NoticeBodies
  param?: unknown
}

/** From this level on, or with so many children, she may turn them off. */
const SWITCH = { level: 45, children: 50 }
const FIRST_GUIDE = 5
/** ms in which the curtains close, and in which they stay closed. */
const CURTAINS = 1166
const CLOSED = 800

/**
 * Each key must be the name of a button in the skin, because `init_own` looks the button up as
 * `this[id]`.
 */
const WAYS = {
  xqin_b: within('xqin', scene('XQBYuanScreen')),
  kscz: { to: 'YXDKSZJAlert', enter: () => Tools.cs_data({ t: OZ_NETS.CS_YXD_SKILL, type: 2 }) },
  shenhe_b: within('shenhe', {
    to: 'ShenHeScreen',
    // The target is told the hall's name, in the same `P_NAME` form that the hall itself takes for
    // its way back.
    enter: () => Tools.scene_change('ShenHeScreen', { P_NAME: 'YXDianScreen' }),
  }),
  yixi_b: popup('YiXiAlert', { type: 1 }),
  tujian_b: scene('SpecialTuJianScreen'),
} satisfies Record<string, Way>

/** The hall: the consorts of one palace, hers or another player's. */
export class YXDianScreen extends view(skin)<HallParam | undefined> {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [
    ...FeiziRender.TABLES,
    ...[
      'api.PALACEMAIN',
      'api.HY_DISTRICT',
      'api.JFENGAWARD',
      `data.${OZ_NETS.CS_YXD_DATA}`,
      `data.${OZ_NETS.CS_HOUGONG_INFO}`,
    ],
  ]

  override init_view(): void {
    const { cards, back_ui } = this
    const own = is_own_palace()
    // Set before either branch hands data to the list, so that the first cards are already drawn
    // by this renderer.
    cards.paged.list.renderer = YXDianRender
    this.xiwei_b.visible = this.pa_g.visible = own
    this.txtshi.visible = !own && !AppConfig.is_plundering
    back_ui.change_sm_show(!AppConfig.is_plundering)
    retrv('GameProxy').spec_xt = []
    this.oz_evter(back_ui.back_b, 'touchTap', this.back_click)
    if (own) this.init_own()
    else {
      back_ui.set_personal_title(Tools.format(Lang.tx001, host()?.name ?? ''))
      if (!AppConfig.is_plundering) back_ui.add_sm_btn('tiaoxi')
      this.fresh_cview()
      // Follows `fresh_cview`, which supplies the page count. `hg_page` is the last page whose
      // rows had arrived, so coming back from a visit does not restart at the first.
      cards.paged.turn_to(retrv('WaiJiaoProxy').hg_page)
    }
    for (const id of [1, 2]) retrv('DataProxy').check_wbshare_info(id)
  }

  /**
   * 'flirt' plays the curtains and leaves the cards alone; any other call redraws the list from
   * its source.
   */
  override fresh_cview(body?: 'flirt'): void {
    if (body === 'flirt') this.show_tx_ani()
    else if (is_own_palace()) this.fresh_own()
    else {
      this.txnum_t.text = `${Lang.other_wife[0]}：${retrv('WaiJiaoProxy').hg_num}`
      this.cards.set_data(host_pages(), Lang.list_empty)
    }
  }

  /**
   * The filter is stored first, because `fresh_own` reads it from the proxy. Turning to page 1 is
   * needed as the narrowed list may have fewer pages than the one now open.
   */
  override fresh_sx(filter: KinFilter): void {
    retrv('PalaceProxy').sxuan_data = filter
    this.fresh_own()
    this.cards.paged.turn_to(1)
  }

  private init_own(): void {
    const pproxy = retrv('PalaceProxy')
    // Read before `fresh_own`, whose `rows` callback overwrites `shiqin_page` with the page asked
    // for. Only a return from YXDQueen resumes the old page.
    const page = AppConfig.PREV_SCENE_ID === 'YXDQueen' ? pproxy.shiqin_page : 1
    const { notice, param } = this.adata ?? {}
    pproxy.check_tstj_red()
    this.cards.filter = Sx_Scene.yxd
    this.back_ui.btitle = Tools.shh ? Lang.shh001 : Lang.yxdbt0[pproxy.palace_id]
    this.back_ui.on_explain = () => Tools.cs_data({ t: OZ_NETS.CS_YXD_SKILL, type: 1 })
    this.yixi_b.present = Boolean(Tools.check_fun_open('yixi', false))
    this.tujian_b.present = is_built(WAYS.tujian_b)
    // A locked way is merely dimmed: its tap is still bound and still goes through `go`.
    for (const [id, way] of Object.entries(WAYS) as [keyof typeof WAYS, Way][]) {
      this[id].dimmed = is_locked(way)
      this.oz_evter(this[id], 'touchTap', () => go(way))
    }
    this.oz_evter(this.xiwei_b, 'touchTap', () => pproxy.show_buy_xiwei(SEATS.consort))
    // Asks for the opposite of the present state, 0 when open and 1 when closed. Nothing is
    // flipped here; the label follows `is_open` at the next `fresh_own`.
    this.oz_evter(this.ispregnancy_b, 'touchTap', () =>
      Tools.cs_data({ t: OZ_NETS.CS_YXD_GBZTAI, status: pproxy.is_open ? 0 : 1, palace_id: pproxy.palace_id }),
    )
    // The three notices share one answer, a full redraw, whatever their bodies hold.
    const heard = [OZ_NOTICE.FZ_UPDATE, OZ_NOTICE.FRESH_FZ_LIST, OZ_NOTICE.XIAOHONGDIAN]
    this.oz_mediator(on_notices(Object.fromEntries(heard.map((name) => [name, () => this.fresh_own()]))))
    this.fresh_own()
    this.cards.paged.turn_to(page)
    this.skip_needless_guide()
    // Sent after list, page and handlers are in place, so that whoever hears it finds a finished
    // hall. The caller's own notice comes after it for the same reason.
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: this.name })
    if (notice) Tools.notice(notice as 'FRESH_VIEW', { name: param })
  }

  /**
   * Redraws everything that depends on the palace's state, without moving to another page by
   * itself. It runs on entry, on each heard notice and after a new filter.
   */
  private fresh_own(): void {
    const pproxy = retrv('PalaceProxy')
    const gproxy = retrv('GameProxy')
    const { now, max } = pproxy.check_hougong_num()
    // Must precede the count below, which is taken from `mn_arr`, the list that the filter
    // narrows.
    pproxy.sxuan_mns(pproxy.sxuan_data)
    const guided = is_guided()
    // `get_yxd_list()` is given no page, so the page goes into `shiqin_page` before the call.
    // Under a guide all consorts in sight share a single page, and no guide step depends on
    // turning one.
    const rows = (page: number) => {
      pproxy.shiqin_page = page
      return (guided ? pproxy.get_yxd_list('all').filter(is_in_sight) : pproxy.get_yxd_list()).map(with_dot)
    }
    // Rounded up, so a last page that is partly filled still counts; an empty list gives 0 pages.
    const count = guided ? 1 : Math.ceil(pproxy.mn_arr.length / OZ_COMMON.PAGE_NUM)
    this.cards.set_data(
      { count, rows },
      any_picked(pproxy.sxuan_data) ? Lang.hg0410 : Tools.format(Lang.hg041, Lang.yxdbt0[pproxy.palace_id]),
    )
    this.xiwei_t.text = out_of(now, max)
    // Either condition is enough: level 44 with 50 children shows the switch, level 44 with 49
    // hides it.
    this.ispregnancy_b.visible = gproxy.user_lv >= SWITCH.level || pproxy.hz_total_num >= SWITCH.children
    this.ispregnancy_b.label = Lang.yxd01[pproxy.is_open]
    set_tishi(this.tujian_b, Tools.get_tishi('specialtj'))
  }

  /** The guide came to shorten a rest that is over. */
  private skip_needless_guide(): void {
    if (!is_guided()) return
    const { slt_role, guide_id } = retrv('GuideProxy')
    // A consort who is not found yields undefined, which matches no status, so the guide then runs
    // on. Guide 5 is never skipped here.
    if (retrv('PalaceProxy').get_curr_mn_bymid(slt_role)?.status === fz_zt.well && guide_id !== FIRST_GUIDE)
      Tools.notice(OZ_NOTICE.SKIP_GUIDE, { gkey: 'm_yxd', touch: 's|pssbyxd' })
  }

  /** Curtains close, and open on the talk with a friend's consort. */
  private show_tx_ani(): void {
    const { txani_g, left_curtain, right_curtain } = this
    const { width } = left_curtain
    txani_g.visible = true
    // Both curtains start just outside a stage two curtains wide. At a width of 300 the left one
    // goes from -300 to 0 and the right one from 600 to 300, so they meet in the middle.
    left_curtain.x = -width
    right_curtain.x = 2 * width
    this.oz_tween(left_curtain).to({ x: 0 }, CURTAINS, 'out')
    this.oz_tween(right_curtain).to({ x: width }, CURTAINS, 'out')
    const talk = (): void => {
      txani_g.visible = false
      retrv('WaiJiaoProxy').show_tiaoxi_avg()
    }
    // Fires 1166 + 800 = 1966 ms after the start; the curtains are hidden before the talk is
    // opened.
    this.oz_time(talk, this, CURTAINS + CLOSED)
  }

  private back_click(): void {
    // Mode must be read before it is set back to normal below, or each visit would seem to end in
    // her own palace.
    const mode = AppConfig.game_mode
    const back = this.adata?.P_NAME
    retrv('PalaceProxy').clean_sxuan_data()
    ShaiXuanAlert.need_clear = true
    AppConfig.game_mode = oz_game_mode.normal
    // A given `P_NAME` outranks the mode. Otherwise tiaoxi sends a scene change without a target,
    // lueduo shows its proxy's list, if there is such a proxy, and the rest go to PalaceScreen.
    if (back) Tools.notice(OZ_NOTICE.SCENE_CHANGE, back)
    else if (mode === oz_game_mode.tiaoxi) Tools.notice(OZ_NOTICE.SCENE_CHANGE)
    else if (mode !== oz_game_mode.lueduo) Tools.scene_change('PalaceScreen')
    else find_proxy('LueDuoProxy')?.show_list()
  }
}
