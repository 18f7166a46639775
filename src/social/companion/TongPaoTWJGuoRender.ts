/*
 * Turns one fed food into its turn, a line on what was eaten and, if the companion gave something,
 * a line of thanks with the item's cell. Names and qualities come from the tables IF_FOOD and
 * EQUIP.
 */
import { itemtype } from '#core/names/items'
import type { FedFood } from '#core/names/messages/social'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { within } from '#ui/cells/quality'
import { colors } from '#ui/theme/colors'
import skin from './TongPaoTWJGuoRender.skin.xml'

export interface Meal extends FedFood {
  u_name: string
  num: number
}

/** One food of a feeding, and what the companion gave for it. */
export class TongPaoTWJGuoRender extends row(skin)<Meal> {
  override oz_dataChanged(): void {
    if (!this.data) return
    // awards may be missing; the thanks and the cell are then emptied, as the row may have shown
    // another food before.
    const { u_name, num, food_id, awards } = this.data
    const food = ApiTool.getAPINode('IF_FOOD', { equip_id: food_id })
    const item = ApiTool.getAPINode('EQUIP', { id: awards?.id })
    const [turn, eaten, thanks] = Lang.tongpao019
    // within brings the quality into the six that have a colour; a missing one enters as 0.
    const tint = (quality = 0) => [colors[`quality${within(quality) as 1 | 2 | 3 | 4 | 5 | 6}`]]
    this.turn_t.text = Tools.format(turn, num)
    this.food_t.textFlow = Tools.setStrColor(eaten, [food?.name, food?.full], tint(food?.Quality))
    this.thanks_t.textFlow = awards
      ? Tools.setStrColor(thanks, [u_name, awards.shuliang, item?.name], tint(item?.Quality))
      : ''
    // The amount already stands in the thanks, so the cell gets 0.
    this.cell.set_data(awards ? [{ type: itemtype.ITEM, id: awards.id, num: 0 }] : [])
  }
}
