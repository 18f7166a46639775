/*
 * Shows one red packet with its wish and everybody's share, the largest first, with slips turned
 * into gold for display.
 */
import { gold_text, PacketAlert, type PacketContent } from '#activity/common/PacketAlert'
import { retrv } from '#core/facade/proxies'
import type { GuildPacket } from '#core/names/messages/guild'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GOLD_OF_SLIP } from '../state/assembly/rules'
import { wish_of } from './ActyJZHBRender'

/** A member's red packet, and who has had what of it. */
export class ActyJZHBView extends PacketAlert<GuildPacket> {
  static override readonly S_NAME = 'ActyJZHBView'
  static override readonly oz_support = () => ['api.REDDEC']

  protected content(): PacketContent {
    // Prefers what the proxy holds now under this id, since the packet handed over on opening may
    // lack later shares. That one serves when the proxy does not find it.
    const packet = retrv('UnionProxy').get_hb_info_by_id(this.adata.redpacket_data.id) ?? this.adata
    const { redpacket_data, all_info } = packet
    const { name, people_limit, total_num } = redpacket_data
    // `toSorted` works on a copy, so the shares held by the proxy keep their order. The count
    // compares shares taken with shares offered: 3 entries under a `people_limit` of 10 read as 3
    // and 10.
    return {
      from: name,
      wish: wish_of(packet),
      shares: all_info
        .toSorted((one, other) => other.num - one.num)
        .map((share) => ({ ...share, done: gold_text(share.num * GOLD_OF_SLIP) })),
      count: Tools.format(Lang.acty_hb007, all_info.length, people_limit, total_num * GOLD_OF_SLIP),
    }
  }

  /** What she has found is shown when she has read who else has. */
  override on_remove(): void {
    super.on_remove()
    Tools.notice(OZ_NOTICE.SHOW_AWARD)
  }
}
