/** What another player tells this one proves nothing: it only makes her ask the game server again. */
import { on_web_notice } from '#core/chat/receive'
import { facade } from '#core/facade/facade'
import { brought } from '#core/facade/rows'
import type { Request } from '#core/names/messages'
import { cs_data } from '#core/net/NetLoader'
import { clock } from '#engine/clock'

const PAUSE = 5000

/** Messages that have just been asked for > has more been heard of them since? */
const pausing = new Map<string, boolean>()

/** At once, or when the pause after the last time is over. */
export function ask_again(asks: readonly Request[]): void {
  const topic = asks.map(({ t }) => t).join()
  const waits = pausing.has(topic)
  pausing.set(topic, waits)
  if (waits) return
  for (const ask of asks) if (facade.hasCommand(`${ask.t}_1`)) cs_data({ ...ask, skip: true })
  clock.after(PAUSE, () => {
    const due = pausing.get(topic)
    pausing.delete(topic)
    if (due) ask_again(asks)
  })
}

export function hear_web_notices(): void {
  pausing.clear()
  for (const rows of brought('web_notices'))
    for (const [kind, asks] of Object.entries(rows))
      on_web_notice(kind, () => ask_again(typeof asks === 'function' ? asks() : asks))
}
