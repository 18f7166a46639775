/*
 * Shows a notice with an optional button. The tap handler is bound once and looks up the offer at
 * the moment of the tap, so after new data it runs the current action and not an earlier one.
 */
import { type Action, act } from '#ui/base/act'
import { widget } from '#ui/base/view'
import type { Line } from '../state/chat/foreign'
import skin from './ChatNoticeUI.skin.xml'

export interface NoticeOffer {
  label: string
  action: Action
}

export class ChatNoticeUI extends widget(skin) {
  private offer: NoticeOffer | undefined

  override pre_init(): void {
    this.oz_evter(this.act_b, 'touchTap', () => act(this.offer?.action))
  }

  /** Without a text it is gone. */
  set_data(text: Line['content'] | undefined, offer?: NoticeOffer): void {
    this.offer = offer
    this.present = !!text
    this.notice_t.textFlow = text
    this.act_b.present = !!offer
    this.act_b.label = offer?.label ?? ''
  }
}
