import { add_features } from '#boot/features'
import { sockets } from '#core/chat/socket'
import { WebTool } from '#core/chat/WebTool'
import { facade } from '#core/facade/facade'
import { register_proxy, retrv } from '#core/facade/proxies'
import { initgame, LoginCommand } from '#core/host/login'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { http } from '#core/net/http'
import { cs_data } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fresh_page } from '#core/testing'
import { clock } from '#engine/clock'
import { GameCommand } from '#player/state/GameCommand'
import { game_proxy } from '#player/state/GameProxy'
import { read_table, table_names } from '../content/source'
import { all_texts } from '../content/texts'
import { ChatServer } from './ChatServer'
import { direct, direct_chat } from './direct'
import { GameServer } from './GameServer'
import { World } from './World'

interface Heard {
  name: string
  body: unknown
  type: unknown
}

/** One player's page without a screen, and the server that she plays on. */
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

/** Opens a page with all features and content, for tests. Only `clock.step` moves its time. */
export function open_page(server = new GameServer(new World()), epoch?: number): Playing {
  fresh_page([LoginCommand, GameCommand], epoch)
  for (const name of table_names()) ApiTool.add_json(JSON.stringify(read_table(name)), name)
  Object.assign(Lang, all_texts())
  register_proxy('GameProxy', game_proxy())
  add_features()
  const sent: URLSearchParams[] = []
  const network = direct(server)
  http.send = (ask, done) => {
    sent.push(new URLSearchParams(ask.form))
    return network(ask, done)
  }
  WebTool.logout()
  const chat = new ChatServer()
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

/** The same, with a member of ./accounts in the game. */
export function play(member = 'm1', epoch?: number): Playing {
  const page = open_page(undefined, epoch)
  initgame({ id: member })
  clock.step(1000)
  Main.SER_ID = retrv('GameProxy').last_ser
  cs_data({ t: OZ_NETS.CS_USER_INFO })
  clock.step(1000)
  page.hush()
  return page
}
