/*
 * Shows one treasure of a recipe with the count owned against the count needed. GemMixScreen hands
 * both in through set_material, which sets off the drawing; they are kept for the tap, which
 * either explains the treasure or tells what is lacking.
 */
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type SeatCell, ZhenBaoXQianRender } from '#hero/common/ZhenBaoXQianRender'
import type { Material } from '#hero/state/gems/recipes'
import { play_then } from '#ui/base/play_then'
import { oz_grayfy } from '#ui/buttons/grey'
import { colors } from '#ui/theme/colors'

/** Treasures among the materials of a recipe, and how many of them she has. */
export class ZhenBaoMixRender extends ZhenBaoXQianRender {
  static override readonly S_NAME = 'ZhenBaoMixRender'

  private material: Material = { j_id: 0, refine_level: 0, need: 1 }
  private owned = 0

  set_material(material: Material, owned: number): void {
    // Both fields are set before data, because oz_dataChanged reads them and would otherwise draw
    // the previous material.
    this.material = material
    this.owned = owned
    const { j_id, refine_level } = material
    const cell: SeatCell = { j_id, refine_level, lock: false, tapped: () => this.kong_click() }
    this.data = cell
  }

  override oz_dataChanged(): void {
    super.oz_dataChanged()
    const { owned, material } = this
    const enough = owned >= material.need
    oz_grayfy(this.zb_g, enough)
    this.name_t.textFlow = [
      { text: `${Lang.xiaohao} ` },
      { text: `${owned}/${material.need}`, style: { textColor: enough ? colors.green : colors.red } },
    ]
  }

  /**
   * Nothing waits for this one: GemMixScreen redraws after its own animation over the target.
   */
  play_mix_ani(): void {
    play_then(this, 'zprhe1', () => {})
  }

  /** What it is; or what is still missing. */
  private kong_click(): void {
    const { j_id, refine_level, need } = this.material
    // The last two digits of the id are the grade: 50102 gives 2. It is named only if a single
    // treasure is missing; when several are needed the text is a general one.
    const grade = j_id % 100
    if (this.owned >= need) Tools.show_tip(this, { type: itemtype.ZHENBAO, id: j_id })
    else if (need > 1) Tools.float(Lang.gem111[0])
    else Tools.float(Tools.format(refine_level ? Lang.gem115 : Lang.gem116, grade, refine_level))
  }
}
