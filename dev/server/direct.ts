/*
 * Carries requests and chat texts straight to server objects in the same process, with `clock`
 * timing each delivery. Nothing arrives until that clock moves, so a caller has to step it before
 * expecting a reply.
 */
import type { sockets } from '#core/chat/socket'
import type { Transport } from '#core/net/http'
import { clock } from '#engine/clock'
import { account_answer, account_path } from './account_paths'
import type { ChatServer } from './ChatServer'
import type { GameServer, Outcome } from './GameServer'

/** A network inside one process, for tests: it moves with the engine's clock. */
export const direct =
  (server: GameServer, delay = 50): Transport =>
  ({ url, form = '' }, done) => {
    const path = account_path(url)
    const outcome: Outcome = path ? { text: JSON.stringify(account_answer(path, form)) } : server.answer(form)
    // `done` is never called here, so the request stays open.
    if (outcome === 'silence') return { abort() {} }
    // A cut and a status of 400 or more look alike to the caller: `done` gets undefined.
    const failed = outcome === 'cut' || (outcome.status ?? 200) >= 400
    const after = outcome === 'cut' ? delay : (outcome.after ?? delay)
    const timer = clock.after(after, () => done(failed ? undefined : outcome.text))
    return { abort: () => clock.cancel(timer) }
  }

/** The same for the chat. */
export const direct_chat =
  (server: ChatServer, delay = 20): typeof sockets.open =>
  (_, events) => {
    let ended = false
    // The flag is set before `line.end()`, so a close that comes back from the chat stops here.
    const end = (): void => {
      if (ended) return
      ended = true
      clock.after(1, events.close)
      line.end()
    }
    const line = server.connect({ send: (text) => clock.after(delay, () => ended || events.text(text)), close: end })
    clock.after(delay, () => events.open())
    return { send: (text) => clock.after(delay, () => ended || line.hear(text)), close: end }
  }
