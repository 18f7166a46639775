/*
 * Shows one of three lists from ShiTuProxy, chosen by its shitufind_type, and lets her switch,
 * search and publish. Her own apprentices are at hand in the proxy, while a board is requested
 * first and drawn when the view is refreshed. Between the two, the proxy's mode is ahead of the
 * screen; search and publish therefore go by shown_mode, which fresh_cview sets.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { find_mode, MOST_APPRENTICES, school_role } from '../state/schools'
import skin from './ShiTuFindScreen.skin.xml'
import { ShiTuItemRender } from './ShiTuItemRender'

const school = () => retrv('ShiTuProxy')

const MODES = {
  [find_mode.own_apprentices]: { list: 'list1', txt: 0 },
  [find_mode.masters]: { list: 'list3', txt: 1, publish: OZ_NETS.CS_SHITU_BAISHIFABU },
  [find_mode.apprentices]: { list: 'list4', txt: 2, publish: OZ_NETS.CS_SHITU_SHOUTUFABU },
} as const

/** Her apprentices, and the boards where masters and apprentices are found. */
export class ShiTuFindScreen extends view(skin) {
  static override readonly music = 'music2'

  /** The list that she sees, while the next one may still be on its way. */
  private shown_mode = find_mode.masters

  override init_view(): void {
    this.paged.list.renderer = ShiTuItemRender
    this.oz_evter(this.search_b, 'touchTap', this.search)
    this.oz_evter(this.publish_b, 'touchTap', this.publish)
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('ShiTuScreen'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { shitufind_type: mode, shitu_type, list1 } = school()
    this.shown_mode = mode
    // The mode counts as well as the role: if her last apprentice leaves while this list is open,
    // she is no longer a master, yet the tab must stay.
    const teaches = shitu_type === school_role.master || mode === find_mode.own_apprentices
    const modes = teaches ? [0, 3, 2] : [2, 3]
    const data = modes.map((type: find_mode) => ({ type, txt: Lang.school_lists[MODES[type].txt] }))
    this.tab_ui.set_list({ data }, () => this.turn_to(Number(this.tab_ui.type)))
    // For a master the tabs are 0, 3, 2, so mode 2 selects index 2; for others it selects index 0.
    // A mode without a tab gives -1 and falls back to the first.
    this.tab_ui.selectedIndex = Math.max(0, modes.indexOf(mode))
    const own = mode === find_mode.own_apprentices
    // The boards have modes 2 and 3, which become hints 0 and 1.
    this.count_t.text = own ? `${list1.length}/${MOST_APPRENTICES}` : Lang.school_hints[mode - 2]
    this.search_b.visible = !own
    this.publish_b.label = Lang.school_publish[MODES[mode].txt]
    this.paged.empty = Lang.school_none[MODES[mode].txt]
    this.paged.refreshSkin()
    // Each row is a copy with the mode added as its type, by which ShiTuItemRender picks the
    // buttons.
    this.paged.set_data(school()[MODES[mode].list].map((entry) => ({ ...entry, type: mode })))
  }

  private turn_to(mode: find_mode): void {
    school().shitufind_type = mode
    // The own list needs no request, so it is drawn at once. For a board the old rows stay until a
    // refresh.
    if (mode === find_mode.own_apprentices) this.fresh_cview()
    else Tools.cs_data({ t: OZ_NETS.CS_SHITU_BSSTINFO, type: mode, page: 1 })
    this.paged.turn_to(1)
  }

  private search(): void {
    Tools.pop_view('FriendAddView', {
      title: Lang.hyarr[11],
      dft_input: Lang.actyzl10,
      empty_tishi: Lang.hzs13,
      request: { t: OZ_NETS.CS_SHITU_FIND, type: this.shown_mode },
    })
  }

  /** From her own apprentices it leads to those who look for a master. */
  private publish(): void {
    const mode = MODES[this.shown_mode]
    // The own list has no publish entry in MODES, so there the button turns to another tab.
    if ('publish' in mode) Tools.cs_data({ t: mode.publish })
    else this.turn_to(find_mode.apprentices)
  }
}
