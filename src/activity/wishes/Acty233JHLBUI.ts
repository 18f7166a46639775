/*
 * Shows one large pack at a time, with tabs when there are several. show_lb keeps the rows and,
 * once the skin is ready, fills the tabs and calls fresh_cview, which also runs when a tab is
 * turned.
 */
import { sum } from '#core/growth/cost'
import { Lang } from '#core/tables/Lang'
import { charge_of, choices, gold_of, pack_price } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { offered_once, type PackRow } from '../common/packs'
import { figure_of } from '../common/prizes'
import { is_golden } from '../state/wishes/packs'
import skin from './Acty233JHLBUI.skin.xml'

/** Packs that she fills with prizes of her choice. */
export class Acty233JHLBUI extends widget(skin) {
  private packs: readonly PackRow[] = []

  show_lb(packs: readonly PackRow[]): void {
    this.packs = packs
    this.when_ready(() => {
      this.currentState = packs.length > 1 ? 'several' : ''
      this.tab_ui.present = packs.length > 1
      this.tab_ui.set_list({ data: packs.map(({ name: txt }, type) => ({ txt, type })) }, this.fresh_cview, this)
      this.fresh_cview()
    })
  }

  fresh_cview(): void {
    const row = this.packs[this.tab_ui.selectedIndex]
    // With no packs there is no row, and the pack shown before stays.
    if (!row) return
    const pack = offered_once(row)
    const [first] = pack.slots ?? []
    const charge = charge_of(pack_price(pack.price).paid)
    // A slot with nothing chosen has a negative idx, which is raised to 0 so that its first choice
    // is pictured. A pack without slots gives no prize and shows the gift picture.
    const [prize] = sum(first && choices(first)[Math.max(0, first.idx)])
    this.pack_ui.set_data({
      ...pack,
      note: charge && is_golden(row) ? Tools.format(Lang.acty221_007, gold_of(charge)) : Lang.wish_pack_picks,
      scene: 'scene-street_jpg',
      picture: prize ? figure_of(prize) : 'thing-gift_png',
    })
  }
}
