import { oz_log } from '#core/log'
import { form_of } from '#core/net/form'
import { http } from '#core/net/http'
import { key_of, type LoadOrder } from '#core/net/order'
import { clock } from '#engine/clock'

/** ms after which a report is given up. */
const LONGEST = 20_000

const pending = new Set<string>()

/**
 * Posts facts about the player, once. Nobody waits for an answer, and the player never learns that none came. While a
 * report is on its way, an equal one is left out.
 */
export function post_report(url: string, param: Readonly<Record<string, unknown>>): void {
  const order: LoadOrder = { type: '', url, param }
  const key = key_of(order)
  if (pending.has(key)) return
  try {
    const call = http.send({ url, form: form_of(order) }, () => end())
    const timer = clock.after(LONGEST, () => end())
    const end = (): void => {
      pending.delete(key)
      clock.cancel(timer)
      call.abort()
    }
    pending.add(key)
  } catch (error) {
    oz_log(`No report to ${url}: ${error}`, 'error')
  }
}
