import { retrv } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'

export const ZERO_PRICE = 5010

const activities = () => retrv('Acty2Proxy')
const own_run = (): string => activities().check_acty_by_type(ZERO_PRICE)

/** Packs whose price comes back some days later. */
export class ZeroPrice {
  /** Those that she has looked at since she came. */
  private readonly zerogou_seen = new Set<number>()

  /** By step: when its price comes back. */
  get zerogou_re(): Readonly<Record<string, number>> {
    return activities().acty_list[own_run()]?.total.returns ?? {}
  }

  /** Steps that she has neither bought nor looked at. */
  get zerogou_news(): number[] {
    const steps = activities().get_welfare_info(own_run())
    return steps.flatMap(({ step_id, hasget }) => (hasget || this.zerogou_seen.has(step_id) ? [] : step_id))
  }

  zerogou_look(step_id: number): void {
    this.zerogou_seen.add(step_id)
    activities().check_acty_by_id({ id: own_run() })
  }

  zerogou_cb({ ret_time }: Told<'SC_ACTY_ZEROGOU'>, step_id: number): void {
    const own = activities().acty_list[own_run()]
    if (!own || !step_id || !ret_time) return
    own.record[step_id] = 1
    own.total.returns = { ...own.total.returns, [step_id]: ret_time }
  }
}
