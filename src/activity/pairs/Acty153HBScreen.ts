/*
 * Lists the pairs' red packets, with how many she has taken beside how many her VIP level allows.
 * Packets and count come from the proxy, and `ask` names the request that belongs to them.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type PacketScene, PacketScreen } from '../common/PacketScreen'
import { by_packet } from '../state/packets'
import { PAIRS, type PairUpRedPacket } from '../state/pairs/records'
import { Acty153HBRender } from './Acty153HBRender'

/** The red packets of new pairs. */
export class Acty153HBScreen extends PacketScreen<PairUpRedPacket> {
  static override readonly S_NAME = 'Acty153HBScreen'
  static override readonly oz_support = () => ['api.HDREDBAG_DESC', 'api.VIP', `data.${OZ_NETS.CS_153_HBMAIN}`]

  protected readonly renderer = Acty153HBRender

  protected scene(): PacketScene<PairUpRedPacket> {
    // `toSorted` below works on a copy, so the proxy's `red_packet` keeps its own order.
    const { red_packet, self_user } = retrv('Acty153Proxy')
    const { user_vip } = retrv('GameProxy')
    // A VIP level without a row in the table allows 0.
    const most = ApiTool.getAPINode('VIP', { id: user_vip })?.intimate_friend_redbag ?? 0
    return {
      title: Lang.pair_packets,
      heading: Lang.acty153101,
      act: PAIRS,
      packets: red_packet.toSorted(by_packet(Main.USER_ID)),
      count: Tools.format(Lang.acty_hb014, user_vip, most, self_user.lq_num),
      ask: { t: OZ_NETS.CS_153_HBMAIN },
    }
  }
}
