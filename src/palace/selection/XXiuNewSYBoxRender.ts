import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { odds_lines, tell_odds } from './odds'
import skin from './XXiuNewSYBoxRender.skin.xml'

/** A locked box: its great prize and how many of that are left, as far as a table tells them, and what opens it. */
export class XXiuNewSYBoxRender extends row(skin)<{ id: number; act_id: number | undefined }> {
  override init_render(): void {
    this.oz_evter(this.open_b, 'touchTap', this.open)
    this.oz_evter(this.odds_b, 'touchTap', this.explain)
  }

  override oz_dataChanged(): void {
    const { box, to_win } = this
    if (!box) return
    this.name_t.text = box.name || (Lang.xx_boxes[box.pool_type] ?? '')
    this.odds_b.visible = !!box.things
    this.box_p.visible = !box.big_award
    this.great.set_data(box.big_award)
    this.left_t.text = box.big_award ? Tools.format(Lang.xx_great_left, to_win, box.limit) : ''
    this.cost.set_data(box.cost)
  }

  private get box() {
    return ApiTool.getAPINode('PICKAWARDSLOCKKEYCOST', { pool_type: this.data?.id ?? 0 })
  }

  private get to_win(): number {
    const { limit = 0, big_award } = this.box ?? {}
    return retrv('XXiuProxy').great_left({ id: Tools.get_cost(big_award).id, limit })
  }

  private open(): void {
    if (!this.data) return
    const { id: pool, act_id } = this.data
    Tools.cs_data({ t: OZ_NETS.CS_XXIU_SY, pool, ...(act_id && { act_id }) })
  }

  private explain(): void {
    const { big_award, big_rate, things } = this.box ?? {}
    tell_odds(
      odds_lines([
        { ...Tools.get_cost(big_award), rate: this.to_win ? (big_rate ?? 0) : 0 },
        ...Tools.get_award(things),
      ]),
    )
  }
}
