/*
 * Gathers the gems selected for a recipe, offers those that can pass on their growth, and shows
 * what the new gem would take over. Tapping a gem makes it the base and redraws. Confirming sends
 * all the materials together with the base and the kind to be made.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock, shortage } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { get_mfbook_type, heirs_of, mix_kind, type Recipe, silver_of } from '#hero/state/gems/recipes'
import { popup } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import skin from './GemMixRES.skin.xml'
import { GrowthRender, growth_of } from './GrowthRender'

const SHORT = 1e5

/** Chooses the material that the new gem takes over from, and composes it. */
export class GemMixRES extends popup(skin)<{ row: Recipe }> {
  /**
   * These fields build on one another from top to bottom: row, materials, heirs, base. Their order
   * must stay as it is.
   */
  private readonly row = this.adata.row
  private readonly materials = retrv('HeroProxy').get_gem_byid(
    Object.values(retrv('HeroProxy').get_craft_select(this.row.id)),
  )
  private readonly heirs = heirs_of(this.row, this.materials)
  /**
   * The first heir is chosen from the start, and is undefined when no material qualifies.
   */
  private base = this.heirs[0]

  override init_view_by_type(): void {
    const price = silver_of(this.row)
    this.gem_list.renderer = GemRender
    this.growth_list.renderer = GrowthRender
    this.silver_t.text = out_of(in_stock(price), price.num, SHORT)
    // Silver that falls short turns the amount red, but does not hold back the request.
    this.silver_t.textColor = shortage([price]) ? colors.red : colors.ink
    this.draw()
  }

  override btn_click(event: TouchEvent): void {
    super.btn_click(event)
    // The base class has handled the click by now; the request follows for the confirm button
    // alone, and needs a base.
    if (event.currentTarget !== this.ok_b || !this.base) return
    // The materials travel as one string, ids 11, 12 and 13 as "11|12|13", and extend_id names the
    // one whose growth passes on.
    Tools.cs_data({
      t: OZ_NETS.CS_GEMCS_HC,
      gem_str: this.materials.map(({ id }) => id).join('|'),
      extend_id: this.base.id,
      g_id: this.row.equip_gem_inlay_id,
    })
  }

  private draw(): void {
    const { base, row } = this
    const kind = get_mfbook_type(row)
    this.gem_list.data = this.heirs.map(
      (gem): GemCell => ({
        gem,
        word: Tools.get_gem_name(gem.equip_gem),
        framed: gem === base,
        tapped: () => {
          this.base = gem
          this.draw()
        },
      }),
    )
    // Without an heir there is no growth to show and no gem to name in the sentence.
    if (!base) return
    this.growth_list.data = growth_of(base, kind)
    this.result_t.text = Tools.format(
      kind === mix_kind.wings ? Lang.gemmix42 : Lang.gemmix45,
      Tools.get_gem_name(row.equip_gem_inlay_id),
      Tools.get_gem_name(base.equip_gem),
    )
  }
}
