/*
 * Shows one step of the elves' payment awards as a claimable task, in terms of one day's payment
 * or of several days. The record gives the progress, need_of the goal, and the run decides whether
 * the step is still open.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { DAYS, need_of, type PoolStep } from '#spirit/state/pool_steps'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { task_in } from '../common/times'
import { ELVES } from '../state/elves/rules'

/** An award for what she has paid, today or day after day. */
export class Acty87Render extends ClaimRender<PoolStep> {
  static override readonly S_NAME = 'Acty87Render'

  protected override look(record: PoolStep): Claimable {
    const { type, step, award, amount, days, now, done } = record
    // The goal also decides the label: with 2 of 3 reached and nothing claimed she sees the
    // recharge caption, while at 3 of 3 the label is left open.
    const need = need_of(record)
    const run = retrv('Acty2Proxy').get_acty(ELVES)
    const look = {
      award,
      now,
      need,
      done,
      text: type === DAYS ? Tools.format(Lang.elf_days, amount, days) : Tools.format(Lang.elf_today, amount),
      label: !done && now < need ? Lang.tylistbtn1[3] : undefined,
      way: () => Tools.open_till(),
      claim: {
        t: OZ_NETS.CS_ZHUOYAO_ACTYLQ,
        act_id: run?.id ?? '',
        type,
        step_id: step,
      },
    }
    // With `late`, a step that is ready when the run ends stays claimable; one that is not loses
    // its way and its claim.
    return task_in(run, look, { late: true })
  }
}
