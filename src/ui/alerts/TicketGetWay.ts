import { popup } from '#ui/base/view'
import skin from './TicketGetWay.skin.xml'
import { TicketGetWayRender } from './TicketGetWayRender'
import { type TicketWayRow, ticket_rows } from './tickets'

interface TicketParam {
  /** Kinds of treasures that grant tickets. */
  type_arr?: readonly number[]
  /** One mode that hands them out, what is said of it, and its button. */
  type?: number
  txt?: string
  gotxt?: string
}

const FIRST = [1, 2]
const AROUND = 320

/** Ways to the tickets of arenas and trials. */
export class TicketGetWay extends popup(skin)<TicketParam | undefined> {
  static override readonly S_NAME: string = skin.name
  static override readonly oz_support = () => ['res.sweet_getway', 'api.BAOJUTYPE', 'api.BAOJU']

  override init_view_by_type(): void {
    this.sco.maxHeight = this.height - AROUND
    this.way_list.renderer = TicketGetWayRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.way_list.data = this.ways
  }

  protected get ways(): TicketWayRow[] {
    return ticket_rows(this.adata?.type_arr ?? FIRST)
  }
}
