import { by_itself } from '#core/cause'
import { notice } from '#core/facade/facade'
import { row_of } from '#core/facade/rows'
import type { Id } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { clear_loader_log } from '#core/net/throttle'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { attempt } from '#engine/attempt'
import { clock } from '#engine/clock'

/** Asks to be called back at a server time. */
export interface AutoTimerRecord {
  type: auto_type
  /** Server seconds. */
  time: number
  /** Tells several records of one kind apart. */
  id?: Id
}

/** Hears of a due record. */
export type Due = (record: AutoTimerRecord) => void

/** The hours at which a day begins anew. */
const RESETS: { readonly [type: number]: number } = { [auto_type.zero]: 0, [auto_type.five]: 5 }

const INTERVAL = 1000
/** So long, in ms, a day that came too early waits before it comes again: the answers of several servers may disagree. */
const REST = 60_000

/** By `key_of`: a new record takes the place of the one before. */
const records = new Map<string, AutoTimerRecord>()
const key_of = ({ type, id = '' }: Pick<AutoTimerRecord, 'type' | 'id'>): string => `${type} ${id}`

let timer = 0
/** When each day's reset has come last, by the device's clock. */
const resets = new Map<auto_type, number>()

const rests = (type: auto_type): boolean => Math.abs(clock.epoch() - (resets.get(type) ?? 0)) < REST

function check_all(): void {
  timer = 0
  // A clock that was ahead for a moment must not skip a day.
  for (const type of [auto_type.zero, auto_type.five]) {
    const reset = records.get(key_of({ type }))
    const next = times.get_hour_time(server_clock.s_time, RESETS[type], true)
    if (reset && reset.time > next) reset.time = next
  }
  const due = [...records].filter(([, { type, time }]) => time <= server_clock.s_time && !rests(type))
  for (const [key] of due) records.delete(key)
  due.sort(([, a], [, b]) => a.time - b.time)
  for (const [, record] of due) attempt(() => by_itself(() => timers.up_auto_d(record)))
  watch()
}

function watch(): void {
  if (records.size && !timer) timer = clock.after(INTERVAL, check_all)
}

interface Loop {
  deal: () => void
  /** Is another try needed? */
  check: () => boolean
  /** The tries are used up. */
  final: () => void
  /** Milliseconds between two tries. */
  delay: number
  max: number
}

export const timers = {
  /** Each record comes back once, at the first look after its time, even when that is past already. */
  add_auto_r(added: readonly AutoTimerRecord[]): void {
    for (const record of added) records.set(key_of(record), record)
    watch()
  },

  /** Hands a due record to the feature that knows its kind. */
  up_auto_d(record: AutoTimerRecord): void {
    if (record.type in RESETS) {
      resets.set(record.type, clock.epoch())
      timers.await_reset(record.type)
      clear_loader_log(record.type)
      notice(OZ_NOTICE.TIME_CHECK, record.type)
      return
    }
    row_of('timers', record.type)?.(record)
  },

  /** The next 0:00 or 5:00 of the server sends TIME_CHECK, and so does each one after it. */
  await_reset(type: auto_type): void {
    timers.add_auto_r([{ type, time: times.get_hour_time(server_clock.s_time, RESETS[type], true) }])
  },

  /** Deals at once and then again for as long as it is needed. */
  oz_loop({ deal, check, final, delay, max }: Loop): void {
    deal()
    clock.after(delay, () => {
      if (!check()) return
      if (max > 1) timers.oz_loop({ deal, check, final, delay, max: max - 1 })
      else final()
    })
  },

  /** For tests: nobody waits. */
  clear(): void {
    records.clear()
    resets.clear()
    timer = 0
  },
}
