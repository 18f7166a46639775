/*
 * Draws one taker's share of a red packet, turning the slips into gold: a `num` of 3 reads as 3
 * times `GOLD_OF_SLIP`.
 */
import { itemtype } from '#core/names/items'
import type { PacketGiver } from '#core/names/messages/guild'
import { Tools } from '#core/tools/Tools'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { GOLD_OF_SLIP } from '../state/assembly/rules'

/** What somebody has found in a packet. */
export class PacketShareRender extends PlayerRowRender<PacketGiver> {
  static override readonly S_NAME = 'PacketShareRender'

  protected look({ num }: PacketGiver): PlayerRow {
    return { done: `${Tools.get_item_name(itemtype.YBAO, 0)} ×${num * GOLD_OF_SLIP}` }
  }
}
