/*
 * Shows one piece of a space suit and either makes it or raises it. Everything follows from
 * whether ClothesProxy has a record of the piece: fresh_cview derives a level from it, and that
 * level feeds the comparison, the step's label and the request. Opening the popup and refreshing
 * it run the same code.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import { after } from '../common/after'
import { level_adds } from '../state/cloth_sums'
import { slot_of, space2id } from '../state/outfit'
import { cloth_levels } from '../state/space_growth'
import skin from './SpaceClothQHAlert.skin.xml'

/** A piece of a suit of space: she makes it, and raises it. */
export class SpaceClothQHAlert extends popup(skin)<{ id: number }> {
  static override readonly oz_support = () => ['api.space_cig', 'api.CLOTH']

  override init_view_by_type(): void {
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const cloth_id = this.adata.id
    const row = ApiTool.getAPINode('CLOTH', { id: cloth_id })
    const own = retrv('ClothesProxy').get_cloth_detail(cloth_id)
    const ladder = cloth_levels(cloth_id)
    // A piece she lacks is level 0; an owned one with qianghua 0 counts as level 1, and above that
    // the recorded level holds.
    const level = own ? own.qianghua || 1 : 0
    const adds = (at: number) => level_adds({ cloth_id }, at)
    this.card.data = { cloth_id, no_tip: true, name: own ? '' : Lang.space_missing }
    this.name_t.text = row?.name ?? ''
    this.suit_t.text = retrv('ClothesProxy').get_suit_skill_byid(space2id(cloth_id))?.name ?? ''
    this.desc_t.text = row?.description ?? ''
    // A piece she lacks is shown at level 1 with nothing to compare it with.
    this.compare.set_data({
      of: cloth_id,
      names: [`${level || 1}${Lang.ji}`, own && after(ladder, level, (next) => `${next}${Lang.ji}`)],
      lines: attr_lines(adds(level || 1), own && after(ladder, level, adds)),
    })
    this.step.set_data({
      ladder,
      level,
      top: Lang.space39,
      judge: 'server',
      label: own ? Lang.yhy065 : Lang.space_make,
      // Raising names the target level and the slot; making needs only the id.
      request: (target) =>
        own
          ? { t: OZ_NETS.CS_SPACECLOTH_LVUP, cloth_id, cloth_type: slot_of(cloth_id), level: target }
          : { t: OZ_NETS.CS_SPACE_CLOTH_HC, cloth_id },
      ...(own && {
        // Left out for a piece she lacks, as there is no level to choose yet.
        pick: (c_max: number) =>
          Tools.pop_view('SpaceClothSJConfirmAlert', { cloth_id, cloth_type: slot_of(cloth_id), level, c_max }),
      }),
    })
  }
}
