/*
 * Draws one stage of a challenge: its name in the colour of its difficulty, the power it calls for
 * and its cost. The picture beside the cost depends on the row's act_id, because each variant
 * names its own energy item, so the same renderer serves every variant.
 */
import { itemtype } from '#core/names/items'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { stage_name } from '../state/challenge/stages'
import { variant_of } from '../state/challenge/variants'
import skin from './StageRender.skin.xml'

export class StageRender extends row(skin)<Row<'ACTZUDUISTAGE'>> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { stage, combat_power_value, cost, act_id } = this.data
    this.name_t.text = stage_name(this.data)
    this.name_t.textColor = Tools.cal_difficult_cor(stage)
    this.power_t.text = Tools.format(Lang.zdtz1, amount_text(combat_power_value))
    this.cost_p.source = Tools.get_item_res(itemtype.ITEM, variant_of(act_id).energy_item)
    this.cost_t.text = String(cost)
  }
}
