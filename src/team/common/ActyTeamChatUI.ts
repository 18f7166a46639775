import { ChatUI } from '#ui/home/ChatUI'

/** The chat in the screen of a challenge. */
export class ActyTeamChatUI extends ChatUI {
  static override readonly S_NAME: string = 'ActyTeamChatUI'
}
