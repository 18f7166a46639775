/*
 * Holds the tokens and exchange counts of the peerless event and takes in three server answers:
 * the opening state, a draw and an exchange. Each handler ignores an answer that lacks its main
 * field, then stores the server's totals and announces the change.
 */
import { keyed } from '#core/keyed'
import type { Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'

/** The peerless: draws for gold, and what their tokens buy. */
export class Peerless {
  /** Tokens for the exchange. */
  wsb_num = 0
  /** How often each ware has been exchanged. */
  ws_duihuan = keyed<number>()

  init_ws({ wus_num, duihuan }: Told<'SC_WUS_MAIN'>): void {
    if (wus_num === undefined || !duihuan) return
    this.wsb_num = wus_num
    this.ws_duihuan = keyed(duihuan)
    state_changed()
  }

  ws_buy_cb({ wus_num, awards }: Told<'SC_ACT_WS_BUY'>): void {
    if (!awards) return
    this.wsb_num = wus_num ?? 0
    state_changed()
    // The button for another draw repeats the same kind: one award gives type 0, ten awards give
    // type 1.
    const again = { t: OZ_NETS.CS_ACT_WS_BUY, type: Number(awards.length > 1), xh: true }
    fronts.pop_view('XXiuResAlert', { items: awards, again })
  }

  ws_duihuan_cb({ id, cishu, wus_num }: Told<'SC_ACT_WS_DUIHUAN'>): void {
    if (!id) return
    // The server sends the new total for the ware, not a step, so it is stored as it comes.
    this.ws_duihuan[id] = cishu ?? 0
    this.wsb_num = wus_num ?? 0
    fronts.close_pop('ActyWSDHAlert')
    state_changed()
  }
}
