/*
 * Lists the treasure types whose tickets are claimable now, with one button that sends a single
 * request for them together. When none is claimable, the list stays empty, the button is dimmed,
 * and a text about a type that grants the sticket item appears instead.
 */
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { TicketState, ticket_rows, ticket_words } from '#ui/alerts/tickets'
import { popup } from '#ui/base/view'
import { RunRender } from '#ui/fights/RunRender'
import skin from './TicketGetWay2.skin.xml'

/**
 * Height left for everything around the scrolling part: in a view 1280 high, `sco` may grow to
 * 800.
 */
const AROUND = 480

/** This opens beside the park's tickets: when nothing waits, it tells whose gift they are. */
const grants_park_tickets = ({ award }: Row<'BAOJUTYPE'>): boolean => Tools.get_cost(award).id === OZ_ITEM.sticket

/** What her treasures still grant today, to be taken all at once. */
export class TicketGetWay2 extends popup(skin) {
  static override readonly oz_support = () => ['api.BAOJUTYPE', 'api.BAOJU']

  override init_view_by_type(): void {
    const rows = ApiTool.getAPI('BAOJUTYPE')
    const kinds = rows.map(({ type }) => type)
    const waiting = ticket_rows(kinds).filter(({ state }) => state === TicketState.claimable)
    this.note_t.text = waiting.length ? Lang.bjjb11 : Lang.bjjb10
    // Only the first such type is told of; if there is none, `way` is undefined and the text stays
    // empty.
    const [way] = ticket_rows(rows.filter(grants_park_tickets).map(({ type }) => type))
    this.how_t.present = !waiting.length
    this.how_t.textFlow = way ? ticket_words(way) : ''
    this.take_b.dimmed = !waiting.length
    this.sco.maxHeight = this.height - AROUND
    this.list.renderer = RunRender
    this.list.data = waiting.map(({ name = '', has_num, max_num, item_name }) => ({
      title: name,
      lines: [Tools.format(Lang.spark11, has_num, max_num, item_name)],
    }))
    // The request names no type, so it does not depend on which rows are listed.
    this.oz_evter(this.take_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_BAOJU_YJTW }))
  }
}
