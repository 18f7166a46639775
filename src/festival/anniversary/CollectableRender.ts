/*
 * Draws one cell of the collectables list, with its frame, tick and colouring all following the
 * single flag `has`.
 */
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './CollectableRender.skin.xml'

const EDGE = 110

/** A collectable, grey until she has it. */
export class CollectableRender extends row(skin)<{ thing: { type: number; id: number }; has: boolean }> {
  override oz_dataChanged(): void {
    const { thing = { type: 0, id: 0 }, has = false } = this.data ?? {}
    this.cell.data = { ...thing, chicun: EDGE, no_num: true }
    this.name_t.text = Tools.get_item_name(thing.type, thing.id)
    this.face_p.source = has ? 'row-on_png' : 'row_png'
    this.has_p.visible = has
    // The second argument means "in colour": `has` false greys the cell, true clears it.
    oz_grayfy(this.cell, has)
  }
}
