import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { lists } from '#core/tools/lists'
import { type ActyTimeItem, is_running } from './entry'

/** Not classic, but looked up like them. */
const ALSO_HERE = ['18000', '20000']

/** The classic activities. */
export class ActyProxy {
  /** Their runs by act id: of two runs the later one. */
  acty_time: Record<string, ActyTimeItem> | undefined = undefined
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
    this.acty_time = lists.arr2obj(classic, 'act_id')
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
