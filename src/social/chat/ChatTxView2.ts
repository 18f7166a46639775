/*
 * Fills a pop-up with the avatar and name of the user whose id it is opened with, both resolved
 * from the chat proxy's player info.
 */
import { retrv } from '#core/facade/proxies'
import { popup } from '#ui/base/view'
import type { CardParam } from '../state/chat/Cards'
import { face_of } from '../state/face'
import skin from './ChatTxView2.skin.xml'

/** The card of the customer service. */
export class ChatTxView2 extends popup(skin)<CardParam> {
  override init_view_by_type(): void {
    const { name, avatar } = face_of(retrv('ChatProxy').get_common_info(this.adata.user_id))
    this.tx_ui.show({ avatar })
    this.name_t.text = name
  }
}
