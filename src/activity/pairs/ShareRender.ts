/*
 * Draws one share of an opened packet as a player row: when it was taken and what it held.
 */
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import type { OpenedPacket } from '../state/pairs/records'

/**
 * Derived from the packet's own list, so it follows a change of that record.
 */
export type Share = OpenedPacket['list'][number]

/** What somebody has had of a red packet. */
export class ShareRender extends PlayerRowRender<Share> {
  static override readonly S_NAME = 'ShareRender'

  protected look({ time, awards }: Share): PlayerRow {
    const things = awards.map(({ type, id, shuliang }) => `${Tools.get_item_name(type, id)} ×${shuliang}`)
    return { line: date_text(time), done: things.join(' ') }
  }
}
