import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import { WebSocketServer } from 'ws'
import { table_file, traditional_file } from '../content/tables'
import { traditional } from '../content/texts'
import { account_answer } from './account_paths'
import type { ChatServer } from './ChatServer'
import type { Fault } from './faults'
import type { GameServer, Outcome } from './GameServer'
import { report_paid } from './orders'
import { by_rules } from './rows'

const LARGEST = 1_000_000

/** Address of the forbidden words; they are harmless ones, to try the filter with. */
export const WORDS = '/words.txt'
const FORBIDDEN = '笨蛋,傻瓜,骗子,騙子,外挂,外掛,代充,代儲,spam'

class TooLarge extends Error {}

async function body_of(request: IncomingMessage): Promise<string> {
  let body = ''
  for await (const part of request.setEncoding('utf8')) {
    body += part
    if (body.length > LARGEST) throw new TooLarge()
  }
  return body
}

async function deliver(outcome: Outcome, response: ServerResponse): Promise<void> {
  if (outcome === 'silence') return
  if (outcome === 'cut') {
    response.destroy()
    return
  }
  if (outcome.after) await wait(outcome.after)
  response.writeHead(outcome.status ?? 200, { 'Content-Type': 'application/json; charset=utf-8' }).end(outcome.text)
}

/** What the server itself writes, for who plays the traditional edition. */
function in_traditional(outcome: Outcome): Outcome {
  return typeof outcome === 'string' ? outcome : { ...outcome, text: traditional(outcome.text) }
}

/** A table's file, whole unless a fault waits for it. */
function table(server: GameServer, name: string, tw: boolean): Outcome {
  const fault = server.faults.next(name)
  const text = table_file(name)
  if (text === undefined || fault === 'lost') return { text: '', status: 404 }
  const whole = tw ? traditional_file(name, text) : text
  return { text: fault === 'half' ? whole.slice(0, whole.length / 2) : whole }
}

/** {"id": "1002", "kind": "late", "times": 2}: what goes wrong next. For tests that drive a real page. */
function add_fault(server: GameServer, body: string): Outcome {
  const { id, kind, times } = JSON.parse(body) as { id: string; kind: Fault; times?: number }
  server.faults.add(id, kind, times)
  return { text: '{}' }
}

/** Answers the chat's addresses, which end in /ws, on the page's own server. */
export function answer_chat(chat: ChatServer, page: Server): void {
  const lines = new WebSocketServer({ noServer: true, maxPayload: LARGEST })
  page.on('upgrade', (request: IncomingMessage, socket, head) => {
    if (!/\/ws$/.test(new URL(request.url ?? '/', 'http://localhost').pathname)) return
    lines.handleUpgrade(request, socket, head, (line) => {
      const member = chat.connect(line)
      line.on('message', (data) => {
        try {
          // What is said in rooms asks how strong somebody is, as requests do.
          by_rules(() => member.hear(String(data)))
        } catch (error) {
          console.error(`Chat: ${error}`)
        }
      })
      line.on('error', (error) => console.error(`Chat: ${error}`))
      line.on('close', member.end)
    })
  })
}

/**
 * Answers the game's own addresses; false for any other. They may lie in any folder, since each channel build asks
 * another one: /net and /tw/test/net are the same server.
 */
export function answer_http(server: GameServer, request: IncomingMessage, response: ServerResponse): boolean {
  const { pathname } = new URL(request.url ?? '/', 'http://localhost')
  const name = /\/json\/(\w+)\.json$/.exec(pathname)?.[1]
  const path = /\/(net|fault|(?:App|Shiming|[Pp]ay)\/\w+)$/.exec(pathname)?.[1] ?? ''
  const posted = request.method === 'POST' ? path : ''
  if (!name && !posted && pathname !== WORDS) return false
  const tw = pathname.includes('/tw/')
  const answer = async (): Promise<Outcome> => {
    if (pathname === WORDS) return { text: FORBIDDEN }
    if (name) return table(server, name, tw)
    const body = await body_of(request)
    if (posted === 'fault') return add_fault(server, body)
    if (posted === 'Pay/notify') return { text: JSON.stringify({ state: Number(report_paid(server.world, body)) }) }
    const outcome = posted === 'net' ? server.answer(body) : { text: JSON.stringify(account_answer(posted, body)) }
    return tw ? in_traditional(outcome) : outcome
  }
  answer()
    .catch((error: unknown): Outcome => {
      if (error instanceof TooLarge) return { text: 'Too large', status: 413 }
      console.error(`${request.method} ${pathname}:`, error)
      return { text: 'Bad request', status: 400 }
    })
    .then((outcome) => deliver(outcome, response))
  return true
}
