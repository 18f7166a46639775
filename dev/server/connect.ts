import { sockets } from '#core/chat/socket'
import { WebTool } from '#core/chat/WebTool'
import { facade } from '#core/facade/facade'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { http } from '#core/net/http'
import { ChatServer } from './ChatServer'
import { direct, direct_chat } from './direct'
import type { GameServer } from './GameServer'
import { Regulars } from './Regulars'

interface Heard {
  name: string
  body: unknown
  type: unknown
}

/** One player's page, and the server that she plays on. */
export interface Playing {
  server: GameServer
  chat: ChatServer
  /** Everything that was said since the last `hush`. */
  heard: Heard[]
  bodies<N extends keyof NoticeBodies>(name: N): NoticeBodies[N][]
  /** Fields of the requests of that message. */
  sent(t: string): Record<string, string>[]
  /** Texts of the toasts. */
  floats(): string[]
  hush(): void
}

function listen(): Playing['heard'] {
  const heard: Heard[] = []
  facade.registerMediator({
    listNotificationInterests: () => Object.values(OZ_NOTICE),
    handleNotification: (note) => heard.push({ ...note }),
  })
  return heard
}

const chats = new WeakMap<GameServer, ChatServer>()

/** The chat of that server's world. What was said there is still there for a page that is loaded again. */
export function chat_of(server: GameServer): ChatServer {
  const chat = chats.get(server) ?? new ChatServer(new Regulars(server.world))
  chats.set(server, chat)
  return chat
}

/** From now on the page talks to that server, and to a new chat, which is silent unless one is given. */
export function connect(server: GameServer, chat = new ChatServer()): Playing {
  const sent: URLSearchParams[] = []
  const network = direct(server)
  http.send = (ask, done) => {
    sent.push(new URLSearchParams(ask.form))
    return network(ask, done)
  }
  WebTool.logout()
  chat.restart()
  sockets.open = direct_chat(chat)
  const heard = listen()
  return {
    server,
    chat,
    heard,
    sent: (t) => sent.filter((form) => form.get('t') === t).map((form) => Object.fromEntries(form)),
    bodies: <N extends keyof NoticeBodies>(name: N) =>
      heard.filter((note) => note.name === name).map(({ body }) => body as NoticeBodies[N]),
    floats: () =>
      heard.flatMap(({ name, body }) =>
        name === OZ_NOTICE.SHOW_TOP_UI ? ((body as { text?: string }).text ?? []) : [],
      ),
    hush: () => void heard.splice(0),
  }
}
