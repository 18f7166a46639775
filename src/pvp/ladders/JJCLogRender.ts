/*
 * Handles the two requests a row of a ladder's log can send: one for the battle's details, one for
 * the other player's lineup. Both choose their message by on_empress, so the row must be tapped
 * while its ladder is the current one.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ArenaLogRender } from '../common/ArenaLogRender'
import { TO_SEE } from '../state/ladder_rules'
import { on_empress } from './on_empress'

/** A battle on a ladder; a tap on the other one's head shows her lineup, and offers revenge for an attack. */
export class JJCLogRender extends ArenaLogRender {
  static override readonly S_NAME = 'JJCLogRender'

  /**
   * Battles of her own server carry no is_cross and get 0; the tab between servers sets 1, without
   * which the id would be looked up in the wrong numbering.
   */
  protected ask({ id, is_cross = 0 }: Fight): Request {
    return { t: on_empress() ? OZ_NETS.CS_NHJJC_XIANGQING : OZ_NETS.CS_JJC_XIANGQING, id, is_cross }
  }

  protected override head = (fight: Fight) => (): void => {
    const { info, sid, rank, type } = fight
    // A player from another server is refused with a text. A battle without sid passes as one of
    // her own server.
    if (sid && sid !== Number(Main.SER_ID)) {
      Tools.float(Lang.hefu04)
      return
    }
    const user_id = this.other_id(fight)
    // Stored before the request goes out, because it holds what this row knows and the request
    // does not carry, such as fuchou. That is true when she was the one attacked, and
    // JJCDetailAlert offers revenge by it.
    retrv('JingJiProxy').cur_enemy = { ...info, user_id, fuchou: this.is_defence(fight), rank, type }
    Tools.cs_data({
      t: on_empress() ? OZ_NETS.CS_NHJJC_ENEMY : OZ_NETS.CS_JJC_INFO,
      to_id: user_id,
      type,
      look: TO_SEE.lineup,
    })
  }
}
