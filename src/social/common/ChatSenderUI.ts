/*
 * Shows who has sent a chat line, mirrored for the player's own lines. set_baseInfo() keeps the
 * line, which the tap on the avatar later needs to open the chat pop-up for another player. It
 * returns the face it has looked up, so that the caller can use it for the rest of the row.
 */
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { widget } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import type { Line } from '../state/chat/foreign'
import { is_own } from '../state/chat/Lines'
import { type Face, face_of } from '../state/face'
import skin from './ChatSenderUI.skin.xml'

const HEAD = 16
/** From the edge to what stands beside the head. */
export const BESIDE = 120

/** At the right in the player's own lines, else at the left. */
export function keep_side(node: DisplayNode, own: boolean, edge: number): void {
  // The other side is reset to NaN, because the same node may have served a line of the opposite
  // side before.
  node.left = own ? Number.NaN : edge
  node.right = own ? edge : Number.NaN
}

export class ChatSenderUI extends widget(skin) {
  private line: Line | undefined

  override pre_init(): void {
    this.oz_evter(this.tx_ui, 'touchTap', () => {
      const { line } = this
      if (line?.user_id && !is_own(line))
        retrv('ChatProxy').open_chat_pop({ user_id: line.user_id, type: line.type, time: line.time })
    })
  }

  set_baseInfo(line: Line): Face {
    this.line = line
    const face = face_of(retrv('ChatProxy').get_common_info(line.user_id))
    const { title_id, special, opposite_name, sid } = face
    const own = is_own(line)
    const world = line.type === MSG_TYPE.world
    const service = Tools.check_is_zskf(face.user_id)
    this.tx_ui.show({ ...face, vip_bg: face.noble_id })
    this.title_ui.set_data(service ? 0 : title_id, special)
    this.title_ui.present = !service && !!(title_id || special)
    // In the world chat a name beside both a title and a companion is cut at 4, else at 7.
    this.name_t.text = Tools.cut_name(face.name, world && title_id && opposite_name ? 4 : 7)
    write_line(this.server_t, !world ? '' : sid ? `${sid}${Lang.st001}` : Lang.st000)
    write_line(this.companion_t, opposite_name && Tools.format(Lang.chat_companion, Tools.cut_name(opposite_name)))
    const parts = [this.title_ui, this.name_t, this.server_t, this.companion_t]
    // Adding the parts again at places 0 to 3 sets their order: title, name, server, companion, or
    // the reverse for her own lines.
    for (const [place, part] of (own ? parts.reverse() : parts).entries()) this.line_g.addChildAt(part, place)
    keep_side(this.tx_ui, own, HEAD)
    keep_side(this.line_g, own, BESIDE + 8)
    return face
  }
}
