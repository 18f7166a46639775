/*
 * Draws one proposal as a player row with its state and sending date, and a button that opens that
 * very message in the heart popup.
 */
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import type { PairUpMessage } from '../state/pairs/records'

export class ProposalRender extends PlayerRowRender<PairUpMessage> {
  static override readonly S_NAME = 'ProposalRender'

  protected look(message: PairUpMessage): PlayerRow {
    const action = () => Tools.pop_view('Acty153Heart', message)
    // `type` is the place in `pair_states`, so that table must follow the `proposal` values.
    const state = Lang.pair_states[message.type]
    return {
      line: `${state} · ${date_text(message.send_time)}`,
      buttons: [{ label: Lang.pair_open, action }],
    }
  }
}
