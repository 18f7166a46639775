import { Main } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { type Action, act } from '#ui/base/act'
import { packet_state, type SharedPacket } from '../state/packets'
import { why_act_closed } from './times'

/** A red packet with its giver. A subclass says what is written on it, and how it is opened. */
export abstract class PacketRender<T extends SharedPacket> extends PlayerRowRender<T> {
  /** Its event: what she has not opened waits until that begins. */
  protected abstract readonly act_id: number

  protected abstract words(packet: T): string
  protected abstract open(packet: T): Action

  protected look(packet: T): PlayerRow {
    const state = packet_state(packet, Main.USER_ID)
    const dimmed = state !== 'open' || !!why_act_closed(this.act_id)
    const action = () => {
      const closed = state === 'open' && why_act_closed(this.act_id)
      if (closed) Tools.float(closed)
      else act(this.open(packet))
    }
    return {
      line: `${this.words(packet)}\n${date_text(packet.time)}`,
      buttons: [{ label: Lang.packet_states[state], action, dimmed }],
    }
  }
}
