import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ChatUI } from '#ui/home/ChatUI'

/** What is said in a challenge's room. The last line stays, also for who comes later. */
export class ActyTeamChatMsgUI extends ChatUI {
  static override readonly S_NAME: string = 'ActyTeamChatMsgUI'

  protected override readonly longest = 26

  override pre_init(): void {
    super.pre_init()
    this.currentState = 'room'
    this.show_line(Lang.zdtz37)
    this.fresh_cview(retrv('ChatProxy').get_msg_type(MSG_TYPE.xteam)?.at(-1))
  }

  protected override open(): void {
    Tools.pop_view('ActyTeamChatAlert')
  }

  protected override fresh_dot(): void {}

  protected override show_line(line: string): void {
    this.line_t.text = line
  }
}
