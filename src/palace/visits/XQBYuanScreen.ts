/*
 * Runs the screen of visiting carriages, with one tab for consorts and one for children. Choosing
 * a tab requests its carriages, and XqinProxy holds the latest ones together with the picks.
 * Because the proxy may still hold the other kind, its cur_type is compared with the tab before
 * rows are shown or a button acts. Picks are filled into the proxy, seated by a 'select' refresh,
 * and only then sent.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { CHILDREN, CONSORTS, is_free } from '../state/carriages'
import { why_stays } from './staying'
import skin from './XQBYuanScreen.skin.xml'
import { XqMenItemRender } from './XqMenItemRender'

const visits = () => retrv('XqinProxy')

/** The carriages in which consorts (`type` 1) and married children (2) visit their homes. */
export class XQBYuanScreen extends view(skin)<{ type?: number } | undefined> {
  static override readonly music = 'music4'
  static override readonly oz_support = () => ['api.HOMEAWARD', 'api.JINJI', `data.${OZ_NETS.CS_YXD_DATA}`]

  /**
   * Tabs count from 0 and kinds from 1, so the second tab is kind 2, the children.
   */
  private get kind(): number {
    return this.tab_ui.selectedIndex + 1
  }

  override init_view(): void {
    const { back_ui, tab_ui } = this
    back_ui.btitle = Lang.visit_title
    back_ui.add_sm_btn('xingqin')
    this.paged.list.renderer = XqMenItemRender
    tab_ui.set_list({ data: Lang.visit_tabs.map((txt: string) => ({ txt })) }, () => this.ask())
    // Set before the first `ask`, which reads the kind from the tab.
    tab_ui.selectedIndex = (this.adata?.type ?? CONSORTS) - 1
    this.oz_evter(back_ui.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_CHANGE))
    // These methods are stored unbound and get their `this` from tap.call. When the proxy holds
    // the other kind, a tap asks for the right carriages instead of acting.
    const taps = { pick_b: this.pick_all, speed_b: this.end_all, return_b: this.return_all, send_b: this.send_all }
    for (const [id, tap] of Object.entries(taps) as [keyof typeof taps, () => void][])
      this.oz_evter(this[id], 'touchTap', () => (visits().cur_type === this.kind ? tap.call(this) : this.ask()))
    this.ask()
  }

  override fresh_cview(body?: 'select'): void {
    const proxy = visits()
    // Must come first, as the rows, the free count and the send button below read the seated
    // result.
    if (body === 'select') proxy.seat_picks()
    const is_here = proxy.cur_type === this.kind
    const count = Math.ceil(proxy.fz_xq_info.length / proxy.xq_page)
    // Each row gets a shallow copy, so a carriage changed in place still arrives as a new object.
    const rows = (page: number) => (is_here ? proxy.get_men_data(page).map((carriage) => ({ ...carriage })) : undefined)
    this.paged.set_data({ count, rows })
    this.free_t.text = is_here ? Tools.format(Lang.visit_free, proxy.fz_xq_info.filter(is_free).length) : ''
    this.send_b.dimmed = !is_here || !proxy.xz_fz_info.length
    set_tishi(this.return_b, is_here && proxy.in_xing_qin.length > 0 && !proxy.isCD())
  }

  private ask(): void {
    // The request counts kinds from 0: consorts 0, children 1.
    Tools.cs_data({ t: OZ_NETS.CS_YXD_XQ_FZDATA, type: this.kind - 1 })
    // Drawn before the reply arrives; if the proxy holds the other kind, the rows are undefined
    // until then.
    this.fresh_cview()
    this.paged.turn_to(1)
  }

  private pick_all(): void {
    if (!visits().mache_total) return void Tools.float(Lang.visit_no_carriage)
    // Children are not chosen here but requested with `type: 1`, whereas consorts are picked from
    // local data below.
    if (this.kind === CHILDREN) return void Tools.cs_data({ t: OZ_NETS.CS_YXD_XQ_CJZN, page_id: 1, type: 1 })
    const able = retrv('PalaceProxy')
      .get_mn_list('xinqing')
      .filter((who) => !why_stays(who))
    if (!able.length) Tools.float(Lang.xq018)
    // No carriage is named for these picks, unlike those from SelectFZView, which carry an `idx`.
    visits().fill_picks(able.map(({ id }) => ({ id })))
    this.fresh_cview('select')
  }

  private send_all(): void {
    const { fz_xq_info, type } = visits()
    const ready = fz_xq_info.filter(({ prepare }) => prepare)
    if (!ready.length) return void Tools.float(Lang.visit_pick_first)
    // Both strings come from the same list, so their places match: visitors 12 and 15 in carriages
    // 1 and 3 give '12|15' and '1|3'.
    const ids = ready.map(({ visitor }) => visitor).join('|')
    const biaoji = ready.map(({ idx }) => idx).join('|')
    Tools.cs_data({ t: OZ_NETS.CS_YXD_XQ_ZINV_GUIXING_ALL, type, ids, biaoji })
  }

  private end_all(): void {
    const { fz_xq_info, type } = visits()
    // Away means an end still ahead; a carriage without a time counts as 0 and so as not away.
    if (fz_xq_info.some(({ time = 0 }) => time > Tools.s_time)) Tools.cs_data({ t: OZ_NETS.CS_XQ_CD_COSTALL, type })
    else Tools.float(Lang.visit_nobody_away)
  }

  private return_all(): void {
    Tools.cs_data({ t: OZ_NETS.CS_YXD_XQ_HUIGONG_ALL, type: visits().type })
  }
}
