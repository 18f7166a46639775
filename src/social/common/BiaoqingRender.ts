/*
 * Draws one emoji of the picker and, on a tap, hands its data as `express` to both chat views.
 */
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { type EmojiItem, emoji_motion } from '../state/chat/emoji'
import skin from './BiaoqingRender.skin.xml'
import { show_emoji } from './show_emoji'

const SMALL = { width: 96, height: 80, scale: 0.56 }
const BIG = { width: 168, height: 120, scale: 0.6 }

/** An emoji to choose. Whichever chat is open hears of a tap. */
export class BiaoqingRender extends row(skin)<EmojiItem> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => {
      for (const view of ['ChatScreen', 'ActyTeamChatAlert'] as const)
        if (this.data) Tools.fresh_view({ express: this.data }, view)
    })
  }

  /**
   * Also sets the cell's own size. Without `del` it is 168 by 120, so the emoji stands at 84, 58.
   * The old emoji is removed first, or a row given new data would show both.
   */
  override oz_dataChanged(): void {
    if (!this.data) return
    const { width, height, scale } = this.data.del ? SMALL : BIG
    this.width = width
    this.height = height
    this.face_g.removeChildren()
    show_emoji(this.face_g, emoji_motion(this.data), width / 2, height / 2 - 2, scale)
  }
}
