/*
 * Lists the prizes a slot can hold and lets one be marked and then confirmed. The mark lives in
 * `place`, apart from the `idx` the popup was opened with, so nothing is asked for until the
 * button is tapped. Each change of the mark goes through `fresh_cview`, which builds the options
 * anew and redraws list and name.
 */
import { sum } from '#core/growth/cost'
import { Lang } from '#core/tables/Lang'
import { choices, UNCHOSEN } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { open_thing } from '#ui/cells/open_thing'
import type { PoolCellData } from './Acty146PoolRender'
import skin from './Acty146Sel.skin.xml'
import { Acty146SelRender, type PrizeOption } from './Acty146SelRender'

/** The prizes of a pool or of a pack's slot. She chooses one; with `item_tip` she only looks, and none is marked. */
export class Acty146Sel extends popup(skin)<PoolCellData> {
  private place = UNCHOSEN

  override init_view_by_type(): void {
    const { idx = UNCHOSEN, item_tip } = this.adata
    const { list } = this.paged
    this.place = item_tip ? UNCHOSEN : idx
    list.renderer = Acty146SelRender
    this.pick_b.present = !item_tip
    this.hint_t.visible = !item_tip
    if (item_tip) {
      this.alert_title_t.text = Lang.wish_prizes
      Object.assign(this.paged, { top: 8, bottom: 0 })
    }
    this.oz_evter(this.pick_b, 'touchTap', this.pick)
    this.oz_evter(list, 'itemTap', ({ item }: ListEvent<PrizeOption>) => item && this.look_at(item))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const options = this.options()
    const chosen = options.find(({ place }) => place === this.place)
    // Compares the option itself, not its place: if one entry yields several prizes they share a
    // place, and only the first is marked.
    this.paged.set_data(options.map((option) => ({ ...option, chosen: option === chosen })))
    this.chosen_t.text = chosen ? Lang.acty14611 + Tools.get_item_name(chosen.prize.type, chosen.prize.id) : ''
  }

  protected options(): PrizeOption[] {
    const { api = {}, pool = 1 } = this.adata
    return choices({ api, pool }).flatMap((text, place) => sum(text).map((prize) => ({ place, prize })))
  }

  /** A second tap on it tells what it is. */
  private look_at({ place, prize }: PrizeOption): void {
    // Must come before `place` is overwritten, or the first tap would already count as the second.
    if (place === this.place || this.adata.item_tip) open_thing(this.paged, prize)
    if (this.adata.item_tip) return
    this.place = place
    this.fresh_cview()
  }

  /**
   * Opened with `idx` 6, a tap on place 2 and then the button asks for 2; with 6 still marked it
   * just closes, without asking. No mark, or a locked option, gives a toast and leaves the popup
   * open.
   */
  private pick(): void {
    const { idx, ask } = this.adata
    const chosen = this.options().find(({ place }) => place === this.place)
    if (!chosen || chosen.locked) Tools.float(Lang.acty14612)
    else if (this.place === idx) this.close_self()
    else if (ask) Tools.cs_data(ask(this.place))
  }
}
