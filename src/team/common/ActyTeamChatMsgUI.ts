import { Tools } from '#core/tools/Tools'
import { ChatUI } from '#ui/home/ChatUI'

/** What is said in a challenge's room. */
export class ActyTeamChatMsgUI extends ChatUI {
  static override readonly S_NAME: string = 'ActyTeamChatMsgUI'

  protected override open(): void {
    Tools.pop_view('ActyTeamChatAlert')
  }

  protected override fresh_dot(): void {}
}
