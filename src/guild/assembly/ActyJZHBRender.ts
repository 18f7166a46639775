/*
 * Draws one red packet of the assembly as a row with its wish, its time and a single button, which
 * either claims a share or opens the list of those who had one.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { GuildPacket } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { look_of } from '../state/assembly/Assembly'
import { GUILD_WISH } from '../state/assembly/rules'

/**
 * The packet carries only the number of its wish. The text is found in REDDEC under that number
 * and `GUILD_WISH`, and is empty where the table has no such row.
 */
export const wish_of = ({ redpacket_data }: GuildPacket): string =>
  ApiTool.getAPINode('REDDEC', { id: redpacket_data.content, type: GUILD_WISH })?.dec ?? ''

/** A red packet of the assembly. Her own, and one that is closed, she may only look at. */
export class ActyJZHBRender extends PlayerRowRender<GuildPacket> {
  static override readonly S_NAME = 'ActyJZHBRender'

  protected override face({ redpacket_data }: GuildPacket): object {
    return redpacket_data
  }

  protected look(packet: GuildPacket): PlayerRow {
    const { id, time, user_id } = packet.redpacket_data
    const look = look_of(packet)
    const own = user_id === Main.USER_ID
    // She can claim only from an open packet of somebody else while `enemy_num` is below 1, a
    // missing one counting as 0. With `enemy_num` 1 the button keeps the label for `open` but is
    // dimmed, and its tap shows `ActyJZHBView` instead of sending a request. Her own open packet
    // has a label of its own.
    const opens = look === 'open' && !own && (packet.enemy_num ?? 0) < 1
    const act_id = retrv('ChatProxy').assembly_id
    return {
      line: `${wish_of(packet)}\n${date_text(time)}`,
      buttons: [
        {
          label: Lang.guild_packets[look === 'open' && own ? 'own' : look] ?? '',
          action: opens ? { t: OZ_NETS.CS_ASSEMBLY_HB_RECV, act_id, id } : () => Tools.pop_view('ActyJZHBView', packet),
          dimmed: !opens,
        },
      ],
    }
  }
}
