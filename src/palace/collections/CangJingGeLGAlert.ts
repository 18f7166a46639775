/*
 * Shows a nation's customs, with the number of visits and the progress. The visits decide which
 * customs can be read, and weikan_arr which are marked as new. Those new ones are passed to
 * add_read while the popup is set up, and send_read follows when it is removed.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { read_type } from '../state/hall/codex'
import skin from './CangJingGeLGAlert.skin.xml'
import { type Custom, FengWuRender } from './FengWuRender'

/** The customs of a nation, which each journey there teaches. */
export class CangJingGeLGAlert extends popup(skin)<{ id: number; name: string }> {
  static override readonly oz_support = () => ['api.travel_cig']

  override init_view_by_type(): void {
    const { id, name } = this.adata
    const hall = retrv('CangJingGeProxy')
    const num = hall.nation_tujian[id]?.num ?? 0
    const { jindu = 0, weikan_arr = [] } = hall.nation_tujian_info[id] ?? {}
    this.nation_p.source = Tools.get_nation_res('rect', id)
    this.name_t.text = name
    this.visits_t.text = Tools.format(Lang.hall_visits, num)
    this.bar.value = jindu
    this.jindu_t.text = `${jindu}%`
    this.list.renderer = FengWuRender
    // The texts are found by the nation's name, the other data by id. With 3 visits and an
    // unlock_num of 5 the custom is locked and its text tells both numbers; at 5 visits it opens.
    // A custom without a TRAVELNATION row needs 0 visits.
    this.list.data = (ApiTool.getAPINodes('TRAVELTEXT', { name }) ?? []).map((custom): Custom => {
      const { unlock_num = 0, name: nation } = ApiTool.getAPINode('TRAVELNATION', { id: custom.id }) ?? {}
      const ts = num < unlock_num
      const txt = ts ? Tools.format(Lang.cjg0029, nation, num, unlock_num) : custom.fengwu_text
      return { title: custom.fengwu_name, txt, ts, new: weikan_arr.includes(custom.id) }
    })
    // The rows above already hold their new marks as plain values, so reporting the customs as
    // read does not take the marks away.
    for (const custom of weikan_arr) hall.add_read(read_type.customs, custom)
    this.oz_evter(this.adds_b, 'touchTap', () => Tools.pop_view('LGSXAlert', { nation_id: id, num }))
  }

  override on_remove(): void {
    retrv('CangJingGeProxy').send_read()
  }
}
