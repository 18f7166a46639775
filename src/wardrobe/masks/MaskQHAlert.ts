/*
 * Shows her masks, compares the gains of the shared level with those of the next, and offers the
 * step that raises it. fresh_cview rebuilds all three parts from the proxy and the MASKLV table
 * and keeps nothing between calls, so it can be run again after any change.
 */
import { stepped } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { by_segments } from '#core/growth/ladder'
import { OZ_NETS } from '#core/names/nets'
import { cloth_type } from '#core/names/wardrobe'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import { ClothCardRender } from '../common/ClothCardRender'
import skin from './MaskQHAlert.skin.xml'

/** Raises the level that all her masks share. */
export class MaskQHAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.MASKLV']

  override init_view_by_type(): void {
    // The renderer is set before the first refresh gives the list its data.
    this.mask_list.renderer = ClothCardRender
    this.fresh_cview()
  }

  override fresh_cview(_change?: { type: string }): void {
    const wardrobe = retrv('ClothesProxy')
    const masks = wardrobe.get_type_cloth(cloth_type.mj)
    const level = wardrobe.mask_lv
    const rows = ApiTool.getAPI('MASKLV') ?? []
    const ladder = by_segments(rows)
    // False at the top, where the second column has nothing to show: with a top of 30, level 29
    // compares 29 with 30, and level 30 stands alone.
    const more = level < ladder.top
    this.mask_list.data = masks
    this.compare.set_data({
      of: 'masks',
      names: [`${level}${Lang.ji}`, more ? `${level + 1}${Lang.ji}` : undefined],
      lines: attr_lines(stepped(rows, level), more ? stepped(rows, level + 1) : undefined, '%'),
    })
    // With no masks at all a gate of cap 0 holds the step and tells her why, although the shared
    // level itself is still displayed.
    this.step.set_data({
      ladder,
      level,
      judge: 'server',
      one_key: { question: Lang.mask_raise },
      ...(!masks.length && { gate: { cap: 0, text: Lang.mask_none } }),
      request: (target) => ({ t: OZ_NETS.CS_MASK_SJ, level: target }),
    })
  }
}
