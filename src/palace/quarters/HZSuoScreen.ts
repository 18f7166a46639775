/*
 * Shows the children of a palace in three tabs of paged cards, with buttons for seats, visits and
 * naming or titling many at once. The tab, the page of each tab and the filter live in
 * PalaceProxy, not here, so they outlast the screen. Taps on tabs and a new filter change that
 * state and then go through show_page, which refreshes the cards and turns to the page. Notices
 * from the proxy's side only refresh.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Sx_Scene } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { ShaiXuanAlert } from '#ui/alerts/ShaiXuanAlert'
import { view } from '#ui/base/view'
import { go, is_locked, popup, within } from '#ui/base/ways'
import { set_tishi } from '#ui/buttons/red_dot'
import { FeiziRender } from '../common/FeiziRender'
import { HZSuoRender } from '../common/HZSuoRender'
import { next_need } from '../state/childhood'
import { any_picked, type KinFilter } from '../state/kin_filter'
import type { ChildRecord } from '../state/records'
import { SEATS } from '../state/seats'
import skin from './HZSuoScreen.skin.xml'

const LISTS = [1, 2, 3] as const
const VISITS = within('xqin', { to: 'XQBYuanScreen', enter: () => Tools.scene_change('XQBYuanScreen', { type: 2 }) })

/**
 * The dot marks a child waiting for a name or a title; other needs, such as time, give none. The
 * record is copied, so the proxy's own stays without the mark.
 */
const with_dot = (child: ChildRecord) => ({ ...child, ts: ['name', 'title'].includes(next_need(child) ?? '') })

/** The quarters: the children of one palace, those who have married, and those who live elsewhere. */
export class HZSuoScreen extends view(skin) {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [
    ...FeiziRender.TABLES,
    ...['PALACEMAIN', 'HY_DISTRICT', 'ZINVSKILL', 'ZHAOJIANSCENE'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_HOUGONG_INFO}`,
  ]

  private get list(): (typeof LISTS)[number] {
    return retrv('PalaceProxy').cur_hzs_type ?? 1
  }

  override init_view(): void {
    const pproxy = retrv('PalaceProxy')
    const { cards, back_ui, tab_ui } = this
    // Coming back from a single child keeps the tab and the page she left. From anywhere else she
    // starts on the first page of the first tab, and the proxy drops its empty lists.
    if (AppConfig.PREV_SCENE_ID !== 'HzHudongScreen') {
      pproxy.cur_hzs_type = 1
      pproxy.hzs_page1 = 1
      pproxy.forget_empty_lists()
      pproxy.check_answers()
    }
    // Taken before the first refresh, because rows() below writes each page it is asked for back
    // into the proxy.
    const page = pproxy[`hzs_page${this.list}`]
    const taps = [
      [back_ui.back_b, () => this.back_click()],
      [this.xiwei_b, () => pproxy.show_buy_xiwei(SEATS.child)],
      [this.yixi_b, () => go(popup('YiXiAlert', { type: 2 }))],
      [this.xqin_b, () => go(VISITS)],
      [this.yjcm_b, () => Tools.cs_data({ t: OZ_NETS.CS_HZ_YJCM, palace_id: pproxy.palace_id })],
      [this.yjcf_b, () => pproxy.yj_cefeng()],
    ] as const
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', tap)
    cards.filter = Sx_Scene.hzs
    cards.paged.list.renderer = HZSuoRender
    back_ui.btitle = Lang.yxd26[pproxy.palace_id]
    back_ui.add_sm_btn('quarters')
    this.yixi_b.present = Boolean(Tools.check_fun_open('yixi', false))
    this.xqin_b.dimmed = is_locked(VISITS)
    tab_ui.set_list(
      { data: LISTS.map((type) => ({ type, txt: Lang.quarters_tabs[type - 1] })), width: 92 },
      (index) => {
        // The tab is stored first: show_page and fresh_cview read it through the list getter.
        pproxy.cur_hzs_type = LISTS[index]
        this.show_page(1)
      },
    )
    const fresh = () => this.fresh_cview()
    this.oz_mediator(on_notices({ [OZ_NOTICE.UPDATE_HZS]: fresh, [OZ_NOTICE.HZ_UPDATE]: fresh }))
    this.show_page(page)
    pproxy.delay_show(false)
  }

  override fresh_cview(): void {
    const pproxy = retrv('PalaceProxy')
    const { list } = this
    const { now, max } = pproxy.check_hzs_num()
    // The dots on the two buttons for many at once look at this palace only, since hzs_list1 can
    // hold children of other palaces too.
    const own = pproxy.hzs_list1.filter(({ palace_id }) => palace_id === pproxy.palace_id)
    // The first tab counts the records the proxy gives for 'all'; the other two take a total kept
    // in the proxy.
    const total = list === 1 ? (pproxy.get_page_data('all')?.length ?? 0) : pproxy[`hzs_total${list}`]
    // The page is stored before get_page_data is called, as that call is not told which page is
    // wanted.
    const rows = (page: number) => {
      pproxy[`hzs_page${list}`] = page
      return pproxy.get_page_data()?.map(with_dot)
    }
    // An empty tab has two texts: one when a filter is set and nothing matches, one when there is
    // simply nobody.
    const empty = any_picked(pproxy.hzs_shaixuan) ? Lang.quarters_unmatched : Lang.quarters_empty[list - 1]
    this.tab_ui.selectedIndex = list - 1
    // A part page counts as a whole one: were PAGE_NUM 6, 13 children would make 3 pages.
    this.cards.set_data({ count: Math.ceil(total / OZ_COMMON.PAGE_NUM), rows }, empty)
    this.xiwei_t.text = `${now}/${max}`
    set_tishi(this.yjcm_b, own.map(next_need).includes('name'))
    set_tishi(this.yjcf_b, own.map(next_need).includes('title'))
  }

  override fresh_sx(filter: KinFilter): void {
    retrv('PalaceProxy').hzs_shaixuan = filter
    this.show_page(1)
  }

  private show_page(page: number): void {
    // The refresh comes first, so that the cards have their new count and rows before they are
    // turned. They are turned only if they stand on another page.
    this.fresh_cview()
    if (page !== this.cards.paged.page) this.cards.paged.turn_to(page)
  }

  private back_click(): void {
    // The filter ends with the visit: it is taken from the proxy, and the filter pop-up is told to
    // clear its own choice.
    retrv('PalaceProxy').hzs_shaixuan = null
    ShaiXuanAlert.need_clear = true
    Tools.scene_change('PalaceScreen')
  }
}
