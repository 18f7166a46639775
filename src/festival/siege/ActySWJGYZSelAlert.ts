/*
 * Lets her pick a friend to fight beside her and hands the choice to Acty2Proxy, then closes. A
 * friend who has fought, or is chosen already, stays in the list with a dimmed button.
 */
import { retrv } from '#core/facade/proxies'
import type { EventAlly } from '#core/names/messages/festival'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RowButton } from '#social/common/PlayerRowRender'
import { EventHelpersAlert } from '../common/EventHelpersAlert'
import { ActySWJGYZSelRender } from './ActySWJGYZSelRender'

const events = () => retrv('Acty2Proxy')

/** Friends who can fight beside her, each once a day. */
export class ActySWJGYZSelAlert extends EventHelpersAlert {
  static override readonly S_NAME = 'ActySWJGYZSelAlert'

  protected readonly act_id = events().swjg_act_id
  protected override readonly renderer = ActySWJGYZSelRender
  protected readonly title = Lang.siege_invite

  protected get notes(): string {
    return `${Lang.swjg028}\n${Lang.swjg029}${this.friends.filter(({ state }) => !state).length}`
  }

  protected help(friend: EventAlly): RowButton {
    // Compared by user_id, so the entry in the selection need not be the same object as the one in
    // this list.
    const chosen = events().swjg_friend_sel.some(({ user_id }) => user_id === friend.user_id)
    return {
      label: friend.state ? Lang.siege_fought : chosen ? Lang.siege_chosen : Lang.swjg031,
      dimmed: !!friend.state || chosen,
      action: () => this.choose(friend, chosen),
    }
  }

  private choose(friend: EventAlly, chosen: boolean): void {
    // The button carries its action even when dimmed, so the refusal has to be made here.
    if (friend.state || chosen) return
    events().choose_ally(friend)
    Tools.float(Lang.swjg032)
    this.close_self()
  }
}
