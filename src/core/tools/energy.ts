/** Energies of events come back by themselves, a point every six minutes. What she is given may lie above that. */
import type { auto_type } from '#core/names/timers'
import { timers } from '#core/system/timers'
import { server_clock } from './server_clock'

/** In seconds. */
const PAUSE = 360
export const MOST_ENERGY = 120

export interface Energy {
  num: number
  /** When its last point came back, in server seconds. */
  time: number
}

/** What there is by now. */
export function regained({ num, time }: Energy, now: number): Energy {
  const points = Math.max(0, Math.floor((now - time) / PAUSE))
  return {
    num: Math.max(num, Math.min(MOST_ENERGY, num + points)),
    time: time + points * PAUSE,
  }
}

/** Calls back the proxy that keeps this energy when the next point comes; `time` is that of the last one. */
export function await_energy(type: auto_type, time: number): void {
  const now = server_clock.s_time
  timers.add_auto_r([{ type, time: now + PAUSE - ((now - time) % PAUSE) }])
}
