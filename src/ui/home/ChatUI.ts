import type { ChatMessage } from '#core/chat/messages'
import type { Notification } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { widget } from '#ui/base/view'
import { go, is_built, scene } from '#ui/base/ways'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './ChatUI.skin.xml'

const CHAT = scene('ChatScreen')
const STAY = 4000
const FADE = 200
const FROM = 24

/** Who says what, on one line. Nothing for what only the chat itself can show. */
function line_of({ user_id, content }: ChatMessage, longest: number): string {
  const speaker = user_id === undefined ? undefined : retrv('ChatProxy').get_common_info(user_id)
  if (!speaker?.user_name || !content || typeof content !== 'string') return ''
  const line = [...`${speaker.user_name}：${content.replace(/\s+/g, ' ')}`]
  return line.length > longest ? `${line.slice(0, longest - 1).join('')}…` : line.join('')
}

/** The chat of the home screen: a button, over which new lines appear for a while. */
export class ChatUI extends widget(skin) {
  static override readonly S_NAME: string = 'ChatUI'

  /** Characters for which there is room. */
  protected readonly longest: number = 21

  override pre_init(): void {
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.FRESH_VIEW, OZ_NOTICE.PRI_CHAT],
      handleNotification: (note) => this.take(note),
    })
    this.oz_evter(this.chat_b, 'touchTap', this.open)
    this.fresh_dot()
  }

  /** A new line, or the name of a channel whose history has come. */
  fresh_cview(body?: ChatMessage | string): void {
    const line = typeof body === 'object' ? line_of(body, this.longest) : ''
    if (line) this.show_line(line)
  }

  protected open(): void {
    go(CHAT)
  }

  private take({ name, body, type }: Notification): void {
    if (name === OZ_NOTICE.FRESH_VIEW && type === (this.constructor as typeof ChatUI).S_NAME)
      this.fresh_cview(body as ChatMessage)
    this.fresh_dot()
  }

  protected fresh_dot(): void {
    set_tishi(this.chat_b, is_built(CHAT) && !!find_proxy('ChatProxy')?.get_unread())
  }

  protected show_line(line: string): void {
    this.line_t.text = line
    this.oz_remove_tween(this.line_g)
    this.line_g.visible = true
    this.oz_tween(this.line_g)
      .to({ right: 0, alpha: 1 }, FADE, 'out')
      .wait(STAY)
      .to({ right: -FROM, alpha: 0 }, FADE)
      .set({ visible: false })
  }
}
