/*
 * Joins a list of lines and an input field on the team channel. Opening ties the layout and the
 * taps together first, then opens the list and addresses the input on the same channel. Later
 * refreshes bring a line, an emoji or nothing, and go to the list or the input accordingly.
 */
import { AppConfig } from '#core/config/AppConfig'
import { callNative } from '#core/host/external'
import { MSG_TYPE } from '#core/names/chat'
import { Lang } from '#core/tables/Lang'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { popup } from '#ui/base/view'
import { ChatTextRender } from '../common/ChatTextRender'
import type { EmojiItem } from '../state/chat/emoji'
import type { Line } from '../state/chat/foreign'
import skin from './ActyTeamChatAlert.skin.xml'

/** What the members of a challenge's room tell each other. */
export class ActyTeamChatAlert extends popup(skin) {
  override init_view_by_type(): void {
    const { input_ui, list_ui } = this
    // As the input grows, the list gives up that height and scrolls to its end, so that the newest
    // line is not covered.
    input_ui.on_resize = () => {
      list_ui.bottom = input_ui.height
      list_ui.to_end()
    }
    this.oz_mediator(new OZSimpleMediator(this))
    this.oz_evter(input_ui.input_et, 'focusOut', () => AppConfig.IsIOS || callNative('hideVirtualKeyboard'))
    this.oz_evter(this.title_ui, 'touchTap', () => this.close_self())
    this.oz_evter(list_ui, 'touchTap', () => input_ui.show_panel(false))
    list_ui.open(MSG_TYPE.xteam, ChatTextRender, Lang.zdtz37)
    input_ui.address(MSG_TYPE.xteam, 0)
  }

  /** A line that has come, or an emoji that was tapped. */
  override fresh_cview(body?: Line | { express: EmojiItem }): void {
    if (body && 'content' in body) this.list_ui.add(body)
    else if (body && 'express' in body) this.input_ui.take(body.express)
    else this.list_ui.redraw()
  }
}
