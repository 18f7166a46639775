/*
 * Draws a red packet of gold in a list. PacketRender asks for its words and for the action of a
 * tap; wish_of is exported because the opened packet shows the same wish.
 */
import { channel } from '#core/config/channel'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Action } from '#ui/base/act'
import { PacketRender } from '../common/PacketRender'
import { GOLD_PACKETS, type RedPacketRecord, SYSTEM } from '../state/gold/packets'
import { packet_state } from '../state/packets'

/** What is written on it. Some channels have a wish of their own for the game's packets. */
export function wish_of({ user_id, content }: RedPacketRecord): string {
  // A player's packet carries the id of a REDDEC row as its content, not the text itself. An id
  // without a row gives an empty wish.
  if (user_id !== SYSTEM) return ApiTool.getAPINode('REDDEC', { id: content })?.dec ?? ''
  return channel.Is_WXG2 || channel.Is_QQG2 ? Lang.acty_hb019 : Lang.acty_hb010
}

/** A red packet of gold. */
export class ActyHBRender extends PacketRender<RedPacketRecord> {
  static override readonly S_NAME = 'ActyHBRender'

  protected readonly act_id = GOLD_PACKETS

  protected words(packet: RedPacketRecord): string {
    return wish_of(packet)
  }

  protected open(packet: RedPacketRecord): Action {
    // The state depends on who looks: what is open to her is claimed by the tap, and in any other
    // state the packet is just looked at.
    const is_open = packet_state(packet, Main.USER_ID) === 'open'
    return { t: is_open ? OZ_NETS.CS_HONGBAO_LQ : OZ_NETS.CS_HONGBAO_CK, id: packet.id }
  }
}
