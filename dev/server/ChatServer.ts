import { OZ_WEB_CONST as A, MSG_TYPE } from '#core/names/chat'
import { clock } from '#engine/clock'

type Frame = Record<string, unknown>

/** What the server needs of a connection. */
export interface Peer {
  send(text: string): void
  close(): void
}

interface Member {
  peer: Peer
  user_id?: number
  /** Channel kind > channel. */
  channels: Map<string, string>
}

const HISTORY = 50
const ROOMS = [1, 2, 3].map((id) => ({ id, name: `世界${id}`, online: 1 }))

/** The chat: everybody who is connected, the channels they have joined and what was said there last. */
export class ChatServer {
  private readonly members = new Set<Member>()
  private readonly said = new Map<string, Frame[]>()

  /** A client has connected: the result takes its frames and its end. */
  connect(peer: Peer): { hear(text: string): void; end(): void } {
    const member: Member = { peer, channels: new Map() }
    this.members.add(member)
    return {
      hear: (text) => this.answer(member, JSON.parse(text)),
      end: () => void this.members.delete(member),
    }
  }

  /** Cuts every line, as a restart does. */
  cut(): void {
    for (const { peer } of [...this.members]) peer.close()
  }

  private answer(member: Member, frame: Frame): void {
    const { action, type, to_id, content } = frame
    const say = (answer: Frame): void => member.peer.send(JSON.stringify(answer))
    const time = Math.floor(clock.epoch() / 1000)
    if (action === A.OZ_WEB_LOGIN) {
      member.user_id = Number(frame.user_id)
      say({ action: A.OZ_WEB_LOGIN_CB, ret: 1, msg: 'golang server', time, pri_list: [], offline_pri_count: {} })
    } else if (!member.user_id) say({ ret: -5 })
    else if (action === A.OZ_WEB_HEART) say({ action })
    else if (action === A.OZ_WEB_ROOMS) say({ action: A.OZ_WEB_ROOMSCB, content: ROOMS, max: 200 })
    else if (action === A.OZ_WEB_CHANGEROOM) say({ action: A.OZ_WEB_CHANGEROOMCB, channel_id: content })
    else if (action === A.OZ_WEB_NYM_HISTORY) say({ action: A.OZ_WEB_NYM_HISTORY_CB, act_id: content, content: [] })
    else if (action === A.OZ_WEB_CHANNEL_ADD || action === A.OZ_WEB_CHANNEL_RE) this.join(member, frame, say)
    else if (action === A.OZ_WEB_CHANNEL) this.tell(member, { ...frame, user_id: member.user_id, time })
    else if (action === A.OZ_WEB_PRI || action === A.OZ_WEB_NOTICE)
      for (const { peer, user_id } of this.members)
        if (user_id === Number(to_id) || (user_id === member.user_id && type === MSG_TYPE.private))
          peer.send(JSON.stringify({ ...frame, user_id: member.user_id, time }))
  }

  private join(member: Member, { type, channel_id }: Frame, say: (answer: Frame) => void): void {
    const channel = `${type} ${channel_id}`
    member.channels.set(String(type), channel)
    say({ action: A.OZ_WEB_CHANNEL_ADD_CB, type, channel_id })
    say({ action: A.OZ_WEB_HISTORY_CB, type, content: [...(this.said.get(channel) ?? [])].reverse() })
  }

  private tell(member: Member, line: Frame): void {
    const channel = member.channels.get(String(line.type)) ?? `${line.type} `
    this.said.set(channel, [...(this.said.get(channel) ?? []), line].slice(-HISTORY))
    for (const { peer, channels } of this.members)
      if (line.type === MSG_TYPE.system || channels.get(String(line.type)) === channel) peer.send(JSON.stringify(line))
  }
}
