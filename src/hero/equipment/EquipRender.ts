/*
 * Draws one equipment slot from the id of its piece and the state of the slot. `can_fill` decides
 * whether the plus is shown and the text is green.
 */
import { zhb_zht } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { can_fill } from '#hero/state/outfit'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './EquipRender.skin.xml'

/** A slot: its piece, veiled until it is worn, and what can be done about it. */
export class EquipRender extends row(skin)<{ id: number; etype: zhb_zht }> {
  override oz_dataChanged(): void {
    // Without data the slot is drawn as id 0 in state `wu`.
    const { id = 0, etype = zhb_zht.wu } = this.data ?? {}
    const ready = can_fill({ etype })
    this.item.data = { type: itemtype.ITEM, id, chicun: this.width, no_tips: true }
    this.veil.visible = etype !== zhb_zht.yzhb
    this.plus_p.visible = ready
    this.state_t.text = Lang.training_slots[etype] ?? ''
    // Green for a slot that can be filled, soft ink for a worn piece, red otherwise.
    this.state_t.textColor = ready ? colors.green : etype === zhb_zht.yzhb ? colors.softInk : colors.red
  }
}
