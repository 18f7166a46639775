/*
 * Lets her choose whether strangers may write to her, and leads to the alert for blocked players.
 * The switch is drawn from ChatProxy and not from her tap.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { popup } from '#ui/base/view'
import skin from './ChatPriSet.skin.xml'

/** Who may write to her in private. */
export class ChatPriSet extends popup(skin) {
  override init_view_by_type(): void {
    this.oz_mediator(new OZSimpleMediator(this))
    this.oz_evter(this.blocked_b, 'touchTap', () => Tools.pop_view('PingbiAlert'))
    // Her tap is read and sent as 1 or 0 before fresh_cview sets the switch from the proxy again.
    this.oz_evter(this.stranger_b, 'change', () => {
      Tools.cs_data({ t: OZ_NETS.CS_CHAT_STRANGER, stranger: Number(this.stranger_b.selected) })
      this.fresh_cview()
    })
    this.fresh_cview()
  }

  /** The switch shows what the server has agreed to. */
  override fresh_cview(): void {
    this.stranger_b.selected = !!retrv('ChatProxy').stranger
  }
}
