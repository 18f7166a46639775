/*
 * Draws one talent of the star map as a row of a list and sends the request to raise it. The
 * texts, the colour of the cost and both taps take their price from `cur_cost`, the cost of the
 * level after the current one, so what is shown and what is checked agree. The button is visible
 * only while the talent is open, and a tap on the icon asks for the ways to get the cost item.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { play_then } from '#ui/base/play_then'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { colors } from '#ui/theme/colors'
import { talent_row } from '../state/tower_rules'
import skin from './PickStarTFRender.skin.xml'

export enum order {
  locked = 1,
  at_top = 2,
  open = 3,
}

export interface Talent {
  type: number
  name: string
  icon: string
  /** 0: not learnt. */
  lv: number
  /** The blood line that opens it. */
  xuetong_unlock: number
  order: order
}

export class PickStarTFRender extends row(skin)<Talent> {
  override init_render(): void {
    this.oz_evter(this.up_b, 'touchTap', this.btn_click)
    this.oz_evter(this.icon_g, 'touchTap', () => {
      const { cur_cost: cost } = this
      if (cost) Tools.pop_view('GetWayView', { type: cost.type, id: cost.id })
    })
  }

  /**
   * At `lv` 3 this is the cost in the row of level 4; without data or without such a row it is
   * undefined, and then both taps do nothing.
   */
  private get cur_cost(): AwardEntry | undefined {
    const next = this.data && talent_row(this.data.type, this.data.lv + 1)
    return next && awards.get_cost(next.cost)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, lv, xuetong_unlock, order: state } = this.data
    const { cur_cost: cost } = this
    const open = state === order.open
    oz_grayfy(this.icon_g, state !== order.locked)
    // A talent at `lv` 0 borrows the text of level 1 and adds `Lang.pickstar04` to it.
    this.text_t.text = (talent_row(type, lv || 1)?.text ?? '') + (lv ? '' : Lang.pickstar04)
    this.level_t.text =
      state === order.locked
        ? Tools.format(Lang.pickstar02, Tools.get_wh_name(xuetong_unlock))
        : Tools.format(Lang.j0029, lv)
    this.up_b.visible = open
    const held = cost ? Tools.get_item_num(cost.id) : 0
    const missing = !!cost && held < cost.num
    this.cost_t.text = open && cost ? `${Tools.get_item_name(cost.type, cost.id)} ${held}/${cost.num}` : ''
    // Has to follow the line above, which leaves the text empty for any state but open.
    if (state === order.at_top) this.cost_t.text = Lang.xy00025
    this.cost_t.textColor = missing ? colors.red : colors.softInk
  }

  private btn_click(): void {
    const { data } = this
    const { cur_cost: cost } = this
    if (!data || !cost) return
    // Counted again at the tap, as the number may have changed since the row was drawn; holding
    // exactly `cost.num` is enough.
    if (Tools.get_item_num(cost.id) < cost.num) Tools.float(Lang.pickstar05)
    else play_then(this, 'jnsj', () => Tools.cs_data({ t: OZ_NETS.CS_TOWER_TF, talent_id: data.type }))
  }
}
