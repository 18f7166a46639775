import type { Transport } from '#core/net/http'
import { clock } from '#engine/clock'
import type { GameServer } from './GameServer'

/** A network inside one process, for tests: it moves with the engine's clock. */
export const direct =
  (server: GameServer, delay = 50): Transport =>
  ({ form = '' }, done) => {
    const outcome = server.answer(form)
    if (outcome === 'silence') return { abort() {} }
    const failed = outcome === 'cut' || (outcome.status ?? 200) >= 400
    const after = outcome === 'cut' ? delay : (outcome.after ?? delay)
    const timer = clock.after(after, () => done(failed ? undefined : outcome.text))
    return { abort: () => clock.cancel(timer) }
  }
