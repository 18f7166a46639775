import { Main } from '#core/Main'
import { OZ_WEB_CONST } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { chat_pass } from '../server/chat_rules'
import type { Player } from '../server/World'
import type { Game } from './Game'

type Fields = Record<string, string | number>

/** Somebody else who plays on the same servers: what her page asks them, and what it is told by others. */
export class Other {
  readonly player: Player
  /** Kinds of the notices that other players have sent her. */
  readonly notices: string[] = []
  private readonly line

  constructor(
    private readonly game: Pick<Game, 'server' | 'page'>,
    private readonly member_id: string,
  ) {
    const { world } = game.server
    this.ask('CS_SERVER_INFO')
    const [player] = Object.values(world.account(member_id).players)
    if (!player) throw new Error(`${member_id} has no role`)
    this.player = player
    this.ask('CS_USER_INFO')
    const hear = (text: string): void => {
      const { data } = JSON.parse(text)
      if (data?.action === OZ_WEB_CONST.OZ_WEB_NOTICE) this.notices.push(data.type)
    }
    this.line = game.page.chat.connect({ send: hear, close() {} })
    this.say({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, sid: 1, md5: chat_pass(player).key })
  }

  /** The first item of the answer that belongs to the request. */
  ask(name: keyof typeof OZ_NETS, fields: Fields = {}): Record<string, unknown> {
    const { key } = this.game.server.world.account(this.member_id)
    const form = { t: OZ_NETS[name], member_id: this.member_id, key, sid: 1, ...fields }
    const answer = this.game.server.answer(
      new URLSearchParams(Object.entries(form).map(([k, v]) => [k, `${v}`])).toString(),
    )
    const { data } = JSON.parse(typeof answer === 'object' ? answer.text : '{}')
    return [data].flat().find(({ t }) => t === OZ_NETS[name])
  }

  /** Tells the player whose page is open. */
  tell(type: string, fields: Fields = {}): void {
    this.say({ action: OZ_WEB_CONST.OZ_WEB_NOTICE, to_id: Main.USER_ID, type, ...fields })
  }

  /** A frame to the chat server. */
  say(frame: object): void {
    this.line.hear(JSON.stringify({ user_id: this.player.user_id, ...frame }))
  }
}
