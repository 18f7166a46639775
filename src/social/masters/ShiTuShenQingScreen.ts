/*
 * Shows four lists of pleas from ShiTuProxy, one to a tab, and lets her answer them singly or, on
 * the first two tabs, all at once. The index of the tab ties everything together: it picks the
 * list, the entry in TABS and the type of the rows. The rows and their answers belong to
 * ShiTuItemRender. A refresh rebuilds the tabs too, because their dots depend on the lengths of
 * the lists.
 */
import { retrv } from '#core/facade/proxies'
import type { SchoolPlea } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { verdict } from '../state/schools'
import { FIRST_PLEA, type SchoolRow, ShiTuItemRender } from './ShiTuItemRender'
import skin from './ShiTuShenQingScreen.skin.xml'

/** What is said of each tab, and how all of it is accepted. */
const TABS = [
  { none: 'shitu128', question: 'shitu100', all: verdict.all_masters },
  { none: 'shitu127', question: 'shitu99', all: verdict.all_apprentices },
  { tip: 'shitu96' },
  { tip: 'shitu97' },
] as const

/** Who wants to teach her, to learn from her, to graduate or to part. */
export class ShiTuShenQingScreen extends view(skin)<{ tab?: number } | undefined> {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_SHITU_SHENGQIN}`]

  override init_view(): void {
    this.paged.list.renderer = ShiTuItemRender
    this.oz_evter(this.all_b, 'touchTap', this.accept_all)
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('ShiTuScreen'))
    this.fresh_tabs()
    // The tabs have to be filled before one can be selected; without a parameter it is the first.
    this.tab_ui.selectedIndex = this.adata?.tab ?? 0
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const place = this.tab_ui.selectedIndex
    const tab = TABS[place] ?? TABS[0]
    this.fresh_tabs()
    this.tip_t.text = 'tip' in tab ? Lang[tab.tip] : ''
    // Pleas to graduate or to part have no such entry, so they can only be answered one by one.
    this.all_b.visible = 'all' in tab
    this.paged.empty = Lang.shitu82[place] ?? ''
    this.paged.refreshSkin()
    // A plea names its sender in apply_id, while the rows expect user_id. The third tab has index
    // 2 and gives type 4 + 2 = 6, the type whose acceptance opens the graduation popup.
    this.paged.set_data(
      this.pleas[place]?.map((plea): SchoolRow => ({ ...plea, user_id: plea.apply_id, type: FIRST_PLEA + place })) ??
        [],
    )
  }

  private get pleas(): SchoolPlea[][] {
    // The order must match TABS and the row types: index 0 is list5 and type 4, index 3 is list8
    // and type 7.
    const { list5, list6, list7, list8 } = retrv('ShiTuProxy')
    return [list5, list6, list7, list8]
  }

  private fresh_tabs(): void {
    const data = this.pleas.map(({ length }, type) => ({ type, txt: Lang.shitu71[type], ts: length > 0 }))
    this.tab_ui.set_list({ data }, () => {
      this.fresh_cview()
      this.paged.turn_to(1)
    })
  }

  private accept_all(): void {
    const place = this.tab_ui.selectedIndex
    const tab = TABS[place]
    // Checked here again and not left to the hidden button; it also covers an index without a tab.
    if (!tab || !('all' in tab)) return
    if (!this.pleas[place]?.length) Tools.float(Lang[tab.none])
    else Tools.ask_first(Lang[tab.question], { t: OZ_NETS.CS_SHITU_SHENGQINEND, type: tab.all })
  }
}
