import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { GRADES, is_luggage } from '../state/maps/rules'
import skin from './CbtHeChengRender.skin.xml'
import { map_picture } from './pictures'

/**
 * A recipe with its costs and two buttons, for one piece or for as many as her things allow.
 */
export class CbtHeChengRender extends row(skin)<Row<'CB_CRAFT'>> {
  override init_render(): void {
    this.oz_evter(this.one_b, 'touchTap', () => this.compose(1))
    // At least 1, so a tap while she can afford none still asks for one and never for zero.
    this.oz_evter(this.all_b, 'touchTap', () => this.compose(Math.max(1, this.most)))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { treasure, res } = this.data
    const grade = GRADES[treasure]
    const luggage = is_luggage(this.data)
    this.map_p.source = luggage ? Tools.get_item_res(itemtype.ITEM, Number(res)) : map_picture(grade)
    // Luggage is named by its item, a map by its grade; a treasure without a grade is a secret
    // map.
    this.name_t.text = luggage
      ? Tools.get_item_name(itemtype.ITEM, Number(res))
      : grade
        ? Lang.ntask02[grade]
        : Lang.map_secret
    this.cost.set_data(
      this.costs.map((cost) => {
        // A cost that she cannot meet is written in rose.
        const has = Tools.get_item_num(cost.id)
        return { ...cost, str: out_of(has, cost.num), ...(has < cost.num && { txt_cor: colors.rose }) }
      }),
    )
    this.one_b.dimmed = this.all_b.dimmed = !this.most
  }

  private get costs() {
    return Tools.get_award(this.data?.craft)
  }

  /**
   * The scarcest thing decides: with 7 of one that takes 2 and 5 of one that takes 1, the smaller
   * of 3 and 5 is 3.
   */
  private get most(): number {
    return Math.min(...this.costs.map(({ id, num }) => Math.floor(Tools.get_item_num(id) / num)))
  }

  private compose(num: number): void {
    if (!this.data) return
    const t = is_luggage(this.data) ? OZ_NETS.CS_YOUXUE_HC : OZ_NETS.CS_CBT_HECHENG
    Tools.cs_data({ t, id: this.data.treasure, num })
  }
}
