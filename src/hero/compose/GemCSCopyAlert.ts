/*
 * Lists the gems handed to it, frames the chosen one and shows its growth beside the price of the
 * copy. A tap on a cell changes the choice and draws again; the confirm button sends the gem kind
 * and the chosen record.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { copy_price, mix_kind } from '#hero/state/gems/recipes'
import type { GemRecord } from '#hero/state/gems/record'
import { popup } from '#ui/base/view'
import skin from './GemCSCopyAlert.skin.xml'
import { GrowthRender, growth_of } from './GrowthRender'

/** Chooses the gem whose attributes the copy gets. */
export class GemCSCopyAlert extends popup(skin)<{ gem_id: number; gem_arr: readonly GemRecord[] }> {
  /**
   * The first gem is chosen from the start. With an empty list this is undefined, and then
   * confirming does nothing.
   */
  private from = this.adata.gem_arr[0]

  override init_view_by_type(): void {
    this.gem_list.renderer = GemRender
    this.growth_list.renderer = GrowthRender
    this.hint_t.text = Tools.format(Lang.gemcopy05, Tools.get_gem_name(this.adata.gem_id))
    this.cost.set_data(copy_price(this.adata.gem_id))
    this.draw()
  }

  /** The answer closes it. */
  override btn_click(event: TouchEvent): void {
    // The confirm button is kept from the base class's handling, so the choice stays on screen
    // while the request is under way.
    if (event.currentTarget !== this.ok_b) super.btn_click(event)
    else if (this.from) Tools.cs_data({ t: OZ_NETS.CS_GEM_COPY, gem_id: this.adata.gem_id, from: this.from.id })
  }

  private draw(): void {
    const { from } = this
    // Cells are built anew on each draw, because the frame is fixed when a cell is made.
    this.gem_list.data = this.adata.gem_arr.map(
      (gem): GemCell => ({
        gem,
        word: Tools.get_gem_name(gem.equip_gem),
        framed: gem === from,
        tapped: () => {
          this.from = gem
          this.draw()
        },
      }),
    )
    if (from) this.growth_list.data = growth_of(from, mix_kind.own)
  }
}
