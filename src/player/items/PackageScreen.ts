/*
 * Shows the bag one tab at a time and lets a search by name narrow it. A tap on a tab runs
 * show_tab, which redraws the tabs and hands the current tab and the `searching` flag to `bag`. A
 * search goes from ask_name through filter_name to find, and set_search then switches the flag,
 * closes the panel and shows the tab again.
 */
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { BagUI } from '../common/BagUI'
import { BAG_TABS, type BagTab } from '../state/bag_tabs'
import skin from './PackageScreen.skin.xml'

const FRAGMENTS_DOT = 'shouqi_item_spian_khc'

/** The bag: five tabs, which a search by name narrows. */
export class PackageScreen extends view(skin) {
  static override readonly oz_support = () => BagUI.TABLES

  /**
   * Whether the tabs show finds alone. It also decides what search_b does: end the search, or ask
   * for a name.
   */
  private searching = false

  override init_view(): void {
    this.double_b.visible = Tools.check_fun_open(MODULE_NAME.gduo, false)
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_evter(this.double_b, 'touchTap', () => Tools.scene_change('PackJXScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'lihe' }))
    this.oz_evter(this.search_b, 'touchTap', () => (this.searching ? this.set_search(false) : this.ask_name()))
    for (const part of [this.close_b, this.bg_rect]) this.oz_evter(part, 'touchTap', () => this.set_search(false))
    this.oz_evter(this.name_et, 'focusOut', () => void this.filter_name())
    this.oz_evter(this.find_b, 'touchTap', () => void this.find())
    this.draw_tabs()
    this.show_tab()
  }

  override fresh_cview(): void {
    this.draw_tabs()
    this.bag.fresh()
  }

  /**
   * A selectedIndex of -1, with no tab chosen, counts as the first tab.
   */
  private get tab(): BagTab | undefined {
    return BAG_TABS[Math.max(0, this.tab_ui.selectedIndex)]
  }

  private show_tab(): void {
    const { tab } = this
    this.draw_tabs()
    if (tab) this.bag.show(tab, this.searching)
  }

  private draw_tabs(): void {
    // Standing on the fragments tab puts its dot out. This must come before the dot is read below,
    // or the tab would be drawn with the old one.
    if (this.tab?.kind === 'fragments') light(FRAGMENTS_DOT, false)
    const lit = retrv('DataProxy').get_tishi(FRAGMENTS_DOT)
    const data = BAG_TABS.map(({ kind }, type) => ({
      type,
      txt: Lang.pack_tabs[kind],
      ts: kind === 'fragments' && lit,
    }))
    this.tab_ui.set_list({ data }, this.show_tab, this)
  }

  private ask_name(): void {
    this.name_et.text = ''
    this.find_b.dimmed = true
    this.search_g.visible = true
  }

  private set_search(on: boolean): void {
    this.searching = on
    this.search_g.visible = false
    this.search_p.source = on ? 'button-close_png' : 'sign-search_png'
    this.title_t.text = on ? Lang.pack_found : Lang.beibao
    this.show_tab()
  }

  /** Only when the field is left: an input method composes with Latin letters. */
  private async filter_name(): Promise<string | undefined> {
    const name = await Tools.sought(this.name_et.text)
    // The screen may have been left during the wait, and its parts must not be touched then.
    // Undefined means stop, while an empty string is an answer: no usable name.
    if (this.is_gone || name === undefined) return undefined
    this.name_et.text = name
    this.find_b.dimmed = !name
    return name
  }

  private async find(): Promise<void> {
    // Filters the text itself and waits for it, so the search does not depend on whether the
    // focusOut handler has finished.
    const name = await this.filter_name()
    if (name === undefined) return
    const bag = retrv('PackProxy')
    if (!name || !bag.searchbyname(name)) return Tools.float(name ? Lang.pack3 : Lang.pack2)
    const found = BAG_TABS.map(({ categories }) => bag.get_pack_type_item(categories, true).length > 0)
    // The current tab stays if it has a find; otherwise the first tab with one is chosen. From tab
    // 0, finds in tabs 2 and 3 lead to 2. The index must be set before set_search, which shows the
    // tab.
    if (!found[this.tab_ui.selectedIndex] && found.includes(true)) this.tab_ui.selectedIndex = found.indexOf(true)
    this.set_search(true)
  }
}
