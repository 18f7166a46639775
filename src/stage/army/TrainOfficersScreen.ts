/*
 * Shows the army on tabs whose content comes from ARMY_PAGES. init_view ties the buttons once and
 * then draws; fresh_cview redraws the companion for the tab that is open, and runs again on each
 * change of tab. A tab's type is its index in ARMY_PAGES, and Lang.army_tabs has to keep the same
 * order.
 */
import { retrv } from '#core/facade/proxies'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import { view } from '#ui/base/view'
import { ARMY_PAGES, army_figure, EVIL } from './army_pages'
import skin from './TrainOfficersScreen.skin.xml'

/** Where she raises the army of the wild domain. */
export class TrainOfficersScreen extends view(skin)<{ from?: string } | undefined> {
  static override readonly oz_support = () => [
    'api.TRAINOFFICERS',
    'api.TRAIN_MORALE',
    'api.TRAIN_MORALE_EXP',
    'api.HUANGYUARMYEVIL',
  ]

  override init_view(): void {
    const { companion, title_ui, grades_b } = this
    companion.on_tab = () => this.fresh_cview()
    title_ui.add_sm_btn('huangyu_army')
    // Leads back to the screen named in from, or to HYMainScreen if it was opened without one.
    this.oz_evter(title_ui.back_b, 'touchTap', () =>
      router.check_screen((this.adata?.from ?? 'HYMainScreen') as AnyView),
    )
    // The tab is read at the tap, so the preview fits the page open then.
    this.oz_evter(grades_b, 'touchTap', () => {
      const page = ARMY_PAGES[companion.tab]
      if (page) Tools.pop_view('TFYLAlert', page.preview())
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { companion } = this
    // The EVIL tab has a figure, name and level of its own; the other tabs share one. It shows as
    // locked as long as mh_stage is 0.
    const evil = companion.tab === EVIL
    const { name, level, figure } = army_figure(evil)
    companion.set_data({
      name,
      level,
      picture: `role${figure}_png`,
      locked: evil && !retrv('HYProxy').mh_stage,
      tabs: ARMY_PAGES.map(({ dot }, type) => ({
        txt: Lang.army_tabs[type] ?? '',
        type,
        ts: Tools.get_tishi(dot ?? ''),
      })),
      // An index without a page gives an empty description instead of failing.
      page: (tab) => ARMY_PAGES[tab]?.page() ?? {},
    })
  }
}
