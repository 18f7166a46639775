import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { TicketState, ticket_rows } from '#ui/alerts/tickets'
import { popup } from '#ui/base/view'
import { RunRender } from '#ui/fights/RunRender'
import skin from './TicketGetWay2.skin.xml'

const AROUND = 480

/** What her treasures still grant today, to be taken all at once. */
export class TicketGetWay2 extends popup(skin) {
  static override readonly oz_support = () => ['api.BAOJUTYPE', 'api.BAOJU']

  override init_view_by_type(): void {
    const kinds = ApiTool.getAPI('BAOJUTYPE').map(({ type }) => type)
    const waiting = ticket_rows(kinds).filter(({ state }) => state === TicketState.claimable)
    this.note_t.text = waiting.length ? Lang.bjjb11 : Lang.bjjb10
    this.sco.maxHeight = this.height - AROUND
    this.list.renderer = RunRender
    this.list.data = waiting.map(({ name = '', has_num, max_num, item_name }) => ({
      title: name,
      lines: [Tools.format(Lang.spark11, has_num, max_num, item_name)],
    }))
    this.oz_evter(this.take_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_BAOJU_YJTW }))
  }
}
