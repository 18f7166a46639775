/*
 * Lists what composing cost_count times yields and spends, and sends the request when it is
 * confirmed. The number comes from GemMixScreen, which has already limited it to what book, silver
 * and treasures allow and opens this only when it is at least 1.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { book_of, type Recipe, silver_of, treasures_in } from '#hero/state/gems/recipes'
import { popup } from '#ui/base/view'
import skin from './ZhenBaoYJRHALert.skin.xml'

/** What composing as many treasures as she can takes. */
export class ZhenBaoYJRHALert extends popup(skin)<{ row: Recipe; cost_count: number }> {
  override init_view_by_type(): void {
    const { row, cost_count } = this.adata
    const { equip_gem_inlay_id: id } = row
    // Multiplies in a copy, so the entries passed in keep their numbers for one time. A need of 2
    // with a cost_count of 4 is shown as 8.
    const times = <T extends { num: number }>(entry: T): T => ({ ...entry, num: entry.num * cost_count })
    this.made.set_data([{ type: itemtype.ZHENBAO, id, num: cost_count }])
    this.name_t.text = `${Tools.get_item_name(itemtype.ZHENBAO, id)} ×${cost_count}`
    this.spent.set_data([
      ...[book_of(row), silver_of(row)].map(times),
      ...treasures_in(row).map(({ j_id, need, refine_level: advance }) =>
        times({ type: itemtype.ZHENBAO, id: j_id, num: need, advance }),
      ),
    ])
  }

  /**
   * The base class handles each button first; the request is added for ok_b alone. It carries the
   * compose_type of the row, so that the way chosen on the screen is the one used.
   */
  override btn_click(event: TouchEvent): void {
    super.btn_click(event)
    const { row, cost_count: num } = this.adata
    if (event.currentTarget === this.ok_b)
      Tools.cs_data({ t: OZ_NETS.CS_ZHENBAO_MIX, j_id: row.equip_gem_inlay_id, num, type: row.compose_type })
  }
}
