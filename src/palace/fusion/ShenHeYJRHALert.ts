/*
 * Puts the question before a bulk fusion: it shows the materials and the price for `min` pieces,
 * and on consent closes itself and sends one request for that number. Materials and price are both
 * scaled by `min`, and the request names the fusion by the row's `equip_id`.
 */
import { multiplied } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { materials } from '../state/fusion'
import skin from './ShenHeYJRHALert.skin.xml'

/** Asks before `min` fusions are made at once. */
export class ShenHeYJRHALert extends popup(skin)<Row<'SHENHECRAFT'> & { min: number }> {
  override init_view_by_type(): void {
    const { equip_id: id, name, yinbi, min } = this.adata
    this.tips_l.text = Tools.format(Lang.shenhe010, name)
    this.item_list.set_data(multiplied(materials(this.adata), min))
    this.cost_yb_l.text = `${Lang.zbaohc06}：${amount_text(yinbi * min)}`
    this.cost_item_l.text = `${name}：${min}`
    this.oz_evter(this.ensure_b, 'touchTap', () => {
      this.close_self()
      Tools.cs_data({ t: OZ_NETS.CS_SHENHE, id, num: min })
    })
  }
}
