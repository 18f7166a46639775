/*
 * Draws one partner of the private chat strip from its row of data. Normally a badge shows the
 * unread count if it is above 0; while `clear` is set, a remove button takes its place. A tap on
 * that button sends a delete message with the partner's user_id, provided the socket check passes.
 */
import { WebTool } from '#core/chat/WebTool'
import { OZ_WEB_CONST } from '#core/names/chat'
import { row } from '#ui/base/view'
import type { Face } from '../state/face'
import skin from './PriChatAvatarRender.skin.xml'

export interface Partner extends Face {
  /** Unread lines. */
  num: number
  chosen: boolean
  /** The strip is being edited. */
  clear: boolean
}

/** A partner on the strip of private chats. */
export class PriChatAvatarRender extends row(skin)<Partner> {
  override init_render(): void {
    this.oz_evter(this.remove_b, 'touchTap', (event) => {
      event.stop()
      if (this.data && WebTool.check_socket()) WebTool.web_msg(this.data.user_id, OZ_WEB_CONST.OZ_WEB_DELETE)
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { avatar, is_biguo, name, num, chosen, clear } = this.data
    this.tx_ui.show({ avatar, is_biguo })
    this.name_t.text = name
    this.chosen_p.visible = chosen
    this.unread_t.text = num
    this.unread_g.visible = num > 0 && !clear
    this.remove_b.visible = clear
  }
}
