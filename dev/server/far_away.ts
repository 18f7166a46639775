import { http } from '#core/net/http'
import { clock } from '#engine/clock'
import type { GameServer } from './GameServer'

/** So many ms until the server has a request, and so many until its answer is there. What takes for ever never arrives. */
export type Way = readonly [there: number, back: number]

/** From now on each sending to that server takes its own way, so that requests and answers overtake each other. */
export function be_far_away(
  server: GameServer,
  { timed, way_of }: { timed: boolean; way_of(t: string, request_id: string): Way },
): void {
  http.send = ({ form = '' }, done) => {
    const fields = new URLSearchParams(form)
    const [there, back] = way_of(fields.get('t') ?? '', fields.get('request_id') ?? '')
    let waits = true
    const after = (ms: number, then: () => void): void => {
      if (ms < Infinity) clock.after(ms, then)
    }
    after(there, () => {
      const outcome = server.answer(form)
      if (typeof outcome === 'string') return
      const text = timed ? outcome.text : outcome.text.replaceAll(/"time":\d{10},/g, '')
      after(back, () => waits && done(text))
    })
    return {
      abort() {
        waits = false
      },
    }
  }
}
