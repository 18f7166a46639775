/*
 * Common frame of the screens that raise something by choosing it from a list. A subclass supplies
 * the cards and, for an id, the panel's content; this class keeps the chosen id and passes both to
 * the companion panel. Each tap or refresh runs through fresh_cview(), which settles the id first
 * and draws after.
 */
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { GSSRender, type IconCellData } from '#ui/cells/GSSRender'
import type { Companion } from '#wardrobe/common/CompanionUI'
import { CAREER_ACT } from '../state/challenge/variants'
import skin from './GrowingScreen.skin.xml'

/** Where she raises careers or mounts. What is chosen stays chosen, whatever changes. */
export abstract class GrowingScreen extends view(skin)<{ from?: 'ActyTeamScreen' } | undefined> {
  protected abstract cards(): IconCellData[]
  protected abstract shown(id: number): Companion | undefined
  protected abstract readonly title: string
  protected abstract readonly explanation: string

  /**
   * The choice is kept as an id and not as an index, so it holds when the cards change places.
   */
  private id = 0

  override init_view(): void {
    const { companion, back_ui } = this
    const { select_list } = companion
    select_list.renderer = GSSRender
    back_ui.btitle = this.title
    back_ui.add_sm_btn(this.explanation)
    this.oz_evter(back_ui.back_b, 'touchTap', this.leave)
    this.oz_evter(select_list, 'itemTap', () => {
      // The cards are built again here, so cards() must give the order that the list is showing.
      this.id = Number(this.cards()[select_list.selectedIndex]?.id)
      this.fresh_cview()
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // The panel has the last word on the id: what choose() returns is stored before shown() is
    // asked for it.
    this.id = this.companion.choose(this.cards(), this.id)
    const shown = this.shown(this.id)
    if (shown) this.companion.set_data(shown)
  }

  /** Back to the challenge if she came from there and it is still open. */
  private leave(): void {
    // Asked at the moment of leaving, since the challenge may have closed while she was here.
    const is_open = retrv('Acty2Proxy').check_act_open_by_type(CAREER_ACT)
    Tools.scene_change(this.adata?.from && is_open ? this.adata.from : 'MainScreen')
  }
}
