/**
 * A small game server that was not written with the client. Our server in `dev/server` shares types and rules with the client:
 * where both are wrong together, they understand each other, and no other server does. This one shares only what any owner of
 * a server has, the numbers of the messages and the tables. It answers as the game server does, and a browser plays the built
 * game on it.
 *
 * Whoever adds an answer writes it from the protocol of the game server, and looks neither at our handlers nor at the types in
 * `src/core/names/messages`. What it does not know yet it answers with nothing.
 */
import { createServer, type IncomingMessage, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { WebSocketServer } from 'ws'
import { OZ_NETS } from '#core/names/nets'
import { type Habits, written } from './habits'
import { type Fields, Member, type Request } from './Member'

const NUMBERS: Readonly<Record<string, string>> = OZ_NETS
const REQUESTS = new Map(
  Object.entries(NUMBERS).flatMap(([name, number]) => (name.startsWith('CS_') ? [[number, name] as const] : [])),
)
const BATCH = '9999'

async function form_of(request: IncomingMessage): Promise<Request> {
  let body = ''
  for await (const part of request.setEncoding('utf8')) body += part
  return Object.fromEntries(new URLSearchParams(body))
}

/** Whoever joins a channel gets its history. */
const joined = ({ type, channel_id }: Fields): Fields[] => [
  { action: 'OZ_WEB_CHANNEL_ADD_CB', ret: 1, type, channel_id },
  { action: 'OZ_WEB_HISTORY_CB', ret: 1, type, content: [] },
]

/** What the chat says to a frame; to a heartbeat, nothing. */
const CHAT: Record<string, (frame: Fields) => Fields[]> = {
  OZ_WEB_LOGIN: () => [{ action: 'OZ_WEB_LOGIN_CB', ret: 1, msg: 'golang server', time: 0, pri_list: [] }],
  OZ_WEB_CHANNEL_ADD: joined,
  OZ_WEB_CHANNEL_RE: joined,
}

/** How a page logs its player in that does nothing else for the game. */
export const LOGIN = "getmidbyoid: () => Main.initgame({ id: '17', key: 'any' })"

/** The `channel.js` of a game that plays on the server with this address. `host` is what its page does for it. */
export const channel_js = (address: string, host = LOGIN): string =>
  `Object.assign(window, { OZ_SERVER: 'http://${address}/', OZ_SOCKET: 'ws://${address}/ws', ${host} })`

export class ForeignServer {
  readonly member = new Member()
  /** All requests by name, in their order. */
  readonly asked: string[] = []
  /** What the chat was told, by action. */
  readonly heard: unknown[] = []
  private readonly server: Server

  constructor(private readonly habits: Habits) {
    this.server = createServer(async (request, response) => {
      const headers = { 'Access-Control-Allow-Origin': '*', 'Content-Type': 'application/json' }
      const reply = request.url?.endsWith('/net') ? this.reply(await form_of(request)) : { state: 0 }
      response.writeHead(200, headers).end(JSON.stringify(reply))
    })
    new WebSocketServer({ server: this.server }).on('connection', (line) =>
      line.on('message', (text) => {
        const frame = JSON.parse(String(text)) as Fields
        this.heard.push(frame.action)
        for (const data of CHAT[String(frame.action)]?.(frame) ?? [])
          line.send(JSON.stringify({ data: written(data, { texts: this.habits.texts }) }))
      }),
    )
  }

  /** Begins to listen, and says where. */
  async open(): Promise<string> {
    await new Promise<void>((done) => this.server.listen(0, '127.0.0.1', done))
    return `127.0.0.1:${(this.server.address() as AddressInfo).port}`
  }

  close(): void {
    this.server.closeAllConnections()
    this.server.close()
  }

  private reply({ t = '', pt, ps, ...login }: Request): Fields {
    if (t !== BATCH) return this.answer({ ...login, t })
    const ids = (pt ?? '').split('-')
    const each = JSON.parse(ps ?? '[]') as Request[]
    const replies = ids.map((id, place) => this.answer({ ...login, ...each[place], t: id }))
    const by_id = this.habits.keyed && Object.fromEntries(ids.map((id, place) => [id, replies[place]]))
    return { ret: 0, data: { t: BATCH, data: by_id || replies } }
  }

  private answer(request: Request): Fields {
    const name = REQUESTS.get(request.t ?? '') ?? ''
    this.asked.push(name)
    const answer = this.member.answers[name]
    const code = (ret: number) => (this.habits.texts ? String(ret) : ret)
    if (!answer) return { ret: code(0), msg: '', data: { t: request.t } }
    const items = [answer(request)].flat().map(({ t, ...fields }) => ({
      ...(written(fields, this.habits) as Fields),
      t: t ? NUMBERS[String(t)]?.replace('_1', '') : request.t,
    }))
    return { ret: code(0), msg: '', data: items }
  }
}
