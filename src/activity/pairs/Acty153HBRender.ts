import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import type { Action } from '#ui/base/act'
import { PacketRender } from '../common/PacketRender'
import { PAIRS, type PairUpRedPacket } from '../state/pairs/records'

export class Acty153HBRender extends PacketRender<PairUpRedPacket> {
  static override readonly S_NAME = 'Acty153HBRender'

  protected readonly act_id = PAIRS

  protected words = ({ content }: PairUpRedPacket): string =>
    ApiTool.getAPINode('HDREDBAG_DESC', { id: content })?.desc ?? ''

  protected open =
    ({ id }: PairUpRedPacket): Action =>
    () =>
      retrv('Acty153Proxy').open_packet(id)
}
