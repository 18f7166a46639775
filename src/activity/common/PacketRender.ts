import { Main } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import type { Action } from '#ui/base/act'
import { packet_state, type SharedPacket } from '../state/packets'

/** A red packet with its giver. A subclass says what is written on it, and how it is opened. */
export abstract class PacketRender<T extends SharedPacket> extends PlayerRowRender<T> {
  protected abstract words(packet: T): string
  protected abstract open(packet: T): Action

  protected look(packet: T): PlayerRow {
    const state = packet_state(packet, Main.USER_ID)
    return {
      line: `${this.words(packet)}\n${date_text(packet.time)}`,
      buttons: [{ label: Lang.packet_states[state], action: this.open(packet), dimmed: state !== 'open' }],
    }
  }
}
