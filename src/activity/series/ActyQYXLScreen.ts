/*
 * Runs the full screen of a great series: six tabs with a panel each, a countdown and the red
 * dots. init_view fills the heroes once, draws, and then sends the requests for the tasks and the
 * gift days and enters the event in Acty146Proxy. fresh_cview rebuilds captions, dots and
 * countdown and ends in draw, which shows the panel of the chosen tab and gives data to that one
 * alone. A result of the wheel skips all this and goes straight to the wheel's panel.
 */
import { retrv } from '#core/facade/proxies'
import { event_dot, event_dots } from '#core/names/dots'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { countdown_of, title_of } from '../state/entry'
import { main_of, part, WHEEL_DOT } from '../state/series/lines'
import skin from './ActyQYXLScreen.skin.xml'
import { LINES } from './ActyQYXLWelfareUI'

/**
 * The values are positions: they must follow the order of Lang.acty_qyxl_tab and of the panels
 * listed in draw, or a caption opens the wrong panel.
 */
enum Tab {
  heroes,
  fund,
  days,
  shop,
  wheel,
  tasks,
}
/** What lights a tab. */
const LIT: Partial<Record<Tab, readonly part[]>> = {
  [Tab.fund]: [part.fund],
  [Tab.days]: [part.gifts],
  [Tab.tasks]: LINES,
}

/** One of the great series. */
export class ActyQYXLScreen extends view(skin)<{ act_id: number }> {
  static override readonly oz_support = () =>
    [
      ...['LABOURAWARD', 'LABOURSHOP', 'qyxl_cig', 'NEWYEAR2024LIBAO', 'LIBAO', 'ACTY146_LIBAO'],
      ...['RECHARGE', 'acty146_cig', 'ACTY146_TASK', 'SKIN'],
    ].map((name) => `api.${name}`)

  override screen_all = true

  override init_view(): void {
    const { act_id } = this.adata
    const { series, run } = this
    this.title_t.text = title_of(run)
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'shqyxl' }))
    this.heroUI.init_hero_data(series)
    this.fresh_cview()
    // What her tasks count has grown since she was here.
    if (run) Tools.cs_data(main_of(run))
    // The gift days go by an id of their own, the event's id plus part.gifts; their dots and
    // ActyQYXLTDUI use the same sum.
    Tools.cs_data({ t: OZ_NETS.CS_XCLQ_MAIN, act_id: act_id + part.gifts })
    retrv('Acty146Proxy').enter(act_id)
  }

  /** The result of the wheel is its own. */
  override fresh_cview(drawn?: Replies['SC_NEWYEAR_PICK']): void {
    if (drawn?.awards) {
      this.wheelUI.fresh_cview(drawn)
      return
    }
    const { act_id } = this.adata
    const lit = (kind: part) => Tools.get_tishi(event_dot(act_id, kind))
    const days = () => Tools.get_tishi(event_dots(act_id + part.gifts))
    const wheel = () => Tools.get_tishi(WHEEL_DOT)
    const tabs: string[] = Lang.acty_qyxl_tab
    const data = tabs.map((txt, type) => ({
      type,
      txt,
      ts: !!LIT[type as Tab]?.some(lit) || (type === Tab.days && !!days()) || (type === Tab.wheel && !!wheel()),
    }))
    this.time_t.set_data(this.run && countdown_of(this.run, () => this.fresh_cview()))
    this.tab_ui.set_list({ data }, this.draw, this)
    this.draw()
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(this.adata.act_id)
  }

  /**
   * This is the schedule id, not act_id: in the tests event 300_000 has the series 30_000_000.
   * Without a run it is NaN, as Number(undefined) is.
   */
  private get series(): number {
    return Number(this.run?.id)
  }

  private draw(): void {
    const { series, heroUI, jjUI, tdUI, shopUI, wheelUI, welfareUI } = this
    const tab = this.tab_ui.selectedIndex
    this.sheet_g.visible = tab !== Tab.heroes
    for (const [place, panel] of [heroUI, jjUI, tdUI, shopUI, wheelUI, welfareUI].entries())
      panel.visible = place === tab
    if (tab === Tab.fund) jjUI.set_data(series)
    if (tab === Tab.days) tdUI.set_data(series)
    if (tab === Tab.shop) shopUI.show_series(series)
    if (tab === Tab.wheel) wheelUI.fresh_cview()
    if (tab === Tab.tasks) welfareUI.set_data(series)
  }
}
