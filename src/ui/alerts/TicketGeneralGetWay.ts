/*
 * Puts a single row, built from the caller's parameters, in place of the list that TicketGetWay
 * would show.
 */
import { TicketGetWay } from './TicketGetWay'
import { TicketState, type TicketWayRow } from './tickets'

/** The way to the tickets of one mode. */
export class TicketGeneralGetWay extends TicketGetWay {
  static override readonly S_NAME = 'TicketGeneralGetWay'

  protected override get ways(): TicketWayRow[] {
    const { type = 0, txt = '', gotxt } = this.adata ?? {}
    // Without `gotxt` the row has no `btxt`, and the render falls back to its own label.
    return [{ type, state: TicketState.elsewhere, txtflow: txt, ...(gotxt && { btxt: gotxt }) }]
  }
}
