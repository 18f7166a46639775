/*
 * Lets the player pick one of the hands and sends it, either as a new challenge or as the answer
 * to one. choose keeps the pick in hand and redraws the row of hands; play reads it when the
 * button is tapped. The value 0 means that nothing is picked yet.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { look_row } from '#player/state/looks'
import { popup } from '#ui/base/view'
import { DUEL_CHANNEL, DUEL_PRIZES, duel_outcome, duel_step, HANDS } from '../state/duels'
import { HandRender } from './HandRender'
import skin from './LingTuCQuanAlert.skin.xml'
import { prize_cell } from './prize'

/** Picks the hand of a challenge, or of the answer to the challenge `id`. */
export class LingTuCQuanAlert extends popup(skin)<{ to_id: Num; type: duel_step; id: number }> {
  static override readonly oz_support = () => ['api.TXNAME']

  private hand = 0

  override init_view_by_type(): void {
    for (const outcome of ['win', 'lose', 'draw'] as const) this[outcome].data = prize_cell(duel_outcome[outcome])
    // The time limit shown is that of the prize for winning; without a look row it is 0.
    const { limit_time = 0 } = look_row(DUEL_PRIZES[duel_outcome.win]) ?? {}
    this.prizes_t.text = Tools.format(Lang.ltuzl13, Tools.format_time3(limit_time))
    // Only a challenge shows the cost; an answer leaves the group out.
    this.cost_g.present = this.adata.type === duel_step.challenge
    this.tokens.set_data({ type: itemtype.ITEM, id: OZ_ITEM.lingtuq })
    this.hands.renderer = HandRender
    // Hands are numbered from 1 and list places from 0, so a tap on the third gives 3. HANDS has
    // to keep that order.
    this.oz_evter(this.hands, 'itemTap', ({ itemIndex }: ListEvent<unknown>) => this.choose(itemIndex + 1))
    this.oz_evter(this.play_b, 'touchTap', this.play)
    this.choose(0)
  }

  /**
   * New data for the whole list is what moves the mark; 0 matches no hand and clears it.
   */
  private choose(chosen: number): void {
    this.hand = chosen
    this.hands.data = HANDS.map((hand) => ({ hand, chosen: hand === chosen }))
  }

  private play(): void {
    const { to_id, type, id } = this.adata
    const secret = DUEL_CHANNEL
    // claim in LingTuZLFriendRender stores a prize's time in this field, so a new game sets it
    // back to 0.
    retrv('UnionProxy').tx_limit_time = 0
    if (!this.hand) Tools.float(Lang.ltuzl12)
    else if (type === duel_step.challenge)
      Tools.cs_data({ t: OZ_NETS.CS_JZSZ_SEND, secret, to_id, self_sci: this.hand })
    else Tools.cs_data({ t: OZ_NETS.CS_JZSZ_RECV, secret, to_id, id, to_sci: this.hand })
  }
}
