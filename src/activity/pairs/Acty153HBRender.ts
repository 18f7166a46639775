/*
 * Draws one red packet of a new pair, with the blessing that its `content` stands for and an
 * action that opens it through the event's proxy.
 */
import { retrv } from '#core/facade/proxies'
import type { Action } from '#ui/base/act'
import { PacketRender } from '../common/PacketRender'
import { blessing_of, PAIRS, type PairUpRedPacket } from '../state/pairs/records'

export class Acty153HBRender extends PacketRender<PairUpRedPacket> {
  static override readonly S_NAME = 'Acty153HBRender'

  protected readonly act_id = PAIRS

  protected words = ({ content }: PairUpRedPacket): string => blessing_of(content)

  /**
   * Gives back the action instead of running it, so nothing is opened until then.
   */
  protected open =
    ({ id }: PairUpRedPacket): Action =>
    () =>
      retrv('Acty153Proxy').open_packet(id)
}
