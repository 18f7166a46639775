import { row_of } from '#core/facade/rows'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { clock } from '#engine/clock'

/** When a message may go again: after so many ms; after the day's reset at 0:00 or 5:00; or only when the page is loaded anew. */
export type ThrottleRule = number | 'midnight' | 'dawn' | 'never'

/** What goes before the features are there. Theirs stands in their `once`. */
const FRAME: { readonly [message: string]: ThrottleRule } = {
  [OZ_NETS.CS_SERVER_INFO]: 'never',
  [OZ_NETS.CS_SHIMING]: 'never',
}

const rule_of = (id: string): ThrottleRule | undefined => FRAME[id] ?? row_of('once', id)

/** Message > engine time of its last sending. */
const sent = new Map<string, number>()

/** May the message go now? If so, it counts as sent. */
export function check_load2(message: string | number): boolean {
  const id = String(message)
  const rule = rule_of(id)
  if (rule === undefined) return true
  const last = sent.get(id)
  if (last !== undefined && (typeof rule === 'string' || clock.now() <= last + rule)) return false
  sent.set(id, clock.now())
  return true
}

/** The message did not succeed: it may go again. */
export function give_back(id: string | number): void {
  sent.delete(String(id))
}

/** The day's reset at 0:00 or 5:00 lets its messages go again. */
export function clear_loader_log(kind: auto_type): void {
  const reset = kind === auto_type.zero ? 'midnight' : 'dawn'
  for (const id of [...sent.keys()]) if (rule_of(id) === reset) sent.delete(id)
}

/** Nothing counts as sent. */
export const forget_all = (): void => sent.clear()
