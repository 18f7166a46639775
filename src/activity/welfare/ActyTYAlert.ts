/*
 * Lists the steps of a welfare run as rows to claim. tabs finds the run and its steps in
 * Acty2Proxy, and to_row turns each step into a finished Claimable, so no renderer of its own is
 * needed. The row goes through task_in together with the run, and steps about paying also get a
 * way to the till.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import type { Claimable } from '#ui/awards/ClaimRender'
import { task_in } from '../common/times'
import { type ActyTimeItem, countdown_of, title_of } from '../state/entry'
import { type WelfareStep, welfare_type } from '../state/welfare/steps'

const { paid, paid_again, single_payment, paying_days, paid_on_day, vip } = welfare_type
/** These lead to the shop. */
const PAYING = [paid, paid_again, single_payment, paying_days, paid_on_day, vip]

/**
 * The first day is 1, counted from the time that get_hour_time gives for the start. 0.9 of a day
 * after it is still day 1, and 2.5 days after it is day 3.
 */
const day_of = ({ startTime }: ActyTimeItem): number =>
  1 + Math.floor((Tools.s_time - Tools.get_hour_time(startTime)) / OZ_COMMON.TIMESTAMP_DAY)

function to_row(
  run: ActyTimeItem,
  { id, step_id, step, type, now, need, award, canget, hasget }: WelfareStep,
): Claimable {
  // The part after the first semicolon: '100;3' gives '3', and '100' gives undefined.
  const day = step.split(';')[1]
  // A step tied to one day leads to the till on that day alone. With day '3' on the second day of
  // the run, pays is false; the other kinds in PAYING ignore the day.
  const pays = PAYING.includes(type) && (type !== paid_on_day || Number(day) === day_of(run))
  return task_in(run, {
    text: Tools.format(Lang.welfare_steps[type] ?? '', need, day),
    award,
    now,
    need,
    reached: canget,
    done: hasget,
    claim: { t: OZ_NETS.CS_WXACTY_DATA1_LQ, id, step_id },
    way: pays ? () => Tools.open_till() : undefined,
  })
}

/** The steps of a welfare ladder. */
export class ActyTYAlert extends ClaimListAlert<Claimable, { id: string }> {
  static override readonly S_NAME = 'ActyTYAlert'
  static override readonly oz_support = () => ['api.ACTWELFARE']

  protected get title(): string {
    return title_of(this.run)
  }

  private get run(): ActyTimeItem | undefined {
    return retrv('Acty2Proxy').acty_time?.[this.adata.id]
  }

  protected tabs(): ClaimTab[] {
    const { run } = this
    if (!run) return []
    const steps = retrv('Acty2Proxy').get_welfare_info(run.id)
    const countdown = countdown_of(run, () => this.fresh_cview())
    return [{ rows: steps.map((step) => to_row(run, step)), note: run.describe2, countdown }]
  }
}
