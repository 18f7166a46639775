/*
 * Draws one opponent of the night and tells the shared rival card whether the opponent is beaten,
 * what refuses a fight, how to lock the list and how to send the challenge.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Opponent, RivalRender } from '#pvp/common/RivalRender'
import { NIGHT_TICKET, TICKETS } from '#pvp/state/day_rules'
import type { Rival } from '#pvp/state/rivals'

/** One of three who guard a box each: they are fought in their order. */
export class JJCKuaFu3PVPRender extends RivalRender<Rival> {
  static override readonly S_NAME = 'JJCKuaFu3PVPRender'

  protected look(rival: Rival): Opponent {
    return { ...rival, beaten: rival.state > 0 }
  }

  protected refusal(): string | undefined {
    // The first opponent with a state below 1 is next: with states 2, 1 and 0 only the third can
    // be fought. When all are beaten nobody is next, and the cards answer with the text about
    // turns.
    const next = retrv('JingJiProxy').kfjjc3.rivals.find(({ state }) => state < 1)
    if (next?.to_id !== this.data?.to_id) return Lang.dn_in_turn
    return Tools.get_item_num(NIGHT_TICKET) < TICKETS ? Lang.kfjjc321 : undefined
  }

  protected hold(): void {
    Tools.fresh_view('hold', 'JJCKuaFu3PVPScreen')
  }

  protected challenge(rival: Rival): void {
    retrv('JingJiProxy').challenge_by_night(rival)
  }
}
