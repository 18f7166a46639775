/*
 * Gathers what PacketScreen needs to show the red packets of gold. Packets and counts come from
 * ActyProxy and the vip level from GameProxy; scene() joins them into texts, a list and two
 * actions, one to ask for the state and one to send. It keeps nothing itself.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type PacketScene, PacketScreen } from '../common/PacketScreen'
import { GOLD_PACKETS, type RedPacketRecord } from '../state/gold/packets'
import { ActyHBRender } from './ActyHBRender'

/** Red packets of gold: she opens those of others and of the game, and sends her own. */
export class ActyHBScreen extends PacketScreen<RedPacketRecord> {
  static override readonly S_NAME = 'ActyHBScreen'
  static override readonly oz_support = () => ['api.REDDEC', 'api.VIP', `data.${OZ_NETS.CS_HONGBAO_MAIN}`]

  protected readonly renderer = ActyHBRender

  protected scene(): PacketScene<RedPacketRecord> {
    const { red_packet1, red_packet2, self_user } = retrv('ActyProxy')
    const { lq_num, get_num, send_num } = self_user
    const { user_vip } = retrv('GameProxy')
    // A vip level without a row in the table counts as 0.
    const most = ApiTool.getAPINode('VIP', { id: user_vip })?.redbag_get ?? 0
    // Earned less sent, as 3 - 1 = 2 on the button; never below 0, even if more were sent than
    // earned.
    const to_send = Math.max(0, get_num - send_num)
    return {
      title: Lang.gold_packets,
      heading: Lang.acty_hb013,
      act: GOLD_PACKETS,
      packets: [...red_packet1, ...red_packet2],
      count: `${Tools.format(Lang.acty_hb014, user_vip, most, lq_num)}\n${Tools.format(Lang.acty_hb015, send_num)}`,
      ask: { t: OZ_NETS.CS_HONGBAO_MAIN },
      send: { label: Tools.format(Lang.gold_send, to_send), action: { t: OZ_NETS.CS_HONGBAO_FS } },
    }
  }
}
