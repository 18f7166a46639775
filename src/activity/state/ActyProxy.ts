import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { type ActyTimeItem, is_running, run_now } from './entry'

/** Not classic, but looked up like them. */
const ALSO_HERE = ['18000', '20000']

/** The classic activities. */
export class ActyProxy {
  #runs: readonly ActyTimeItem[] | undefined
  /** The act for which she has gone to the stages to gather things. */
  target_acty = 0

  /** Takes the classic ones out of the whole schedule. */
  set_acty_time(schedule: Readonly<Record<string, ActyTimeItem>>): void {
    const classic = Object.values(schedule)
      .filter(({ activity_type, act_id }) => !activity_type || ALSO_HERE.includes(act_id))
      .sort((a, b) => Number(a.id) - Number(b.id))
    for (const entry of classic) {
      entry.start = entry.startTime
      entry.end = entry.endTime
    }
    this.#runs = classic
  }

  /** By act id the run that counts now. */
  get acty_time(): Record<string, ActyTimeItem> | undefined {
    if (!this.#runs) return undefined
    const now = keyed<ActyTimeItem>()
    for (const run of this.#runs) now[run.act_id] = run_now([now[run.act_id] ?? run, run]) ?? run
    return now
  }

  /** Can the classic activity be played now? */
  check_act_open(act_id: Id): boolean {
    const entry = this.acty_time?.[act_id]
    return entry !== undefined && is_running(entry)
  }

  /** Once for each order that has been credited: so much money, perhaps for that pack. */
  acty_pay_change(money: number, pack?: Id): void {
    retrv('Acty2Proxy').tell_paid(money, pack)
  }
}
