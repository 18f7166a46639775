import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { type ClaimState, claim_of, type Standing } from '#core/tools/claims'
import { recharge } from '#core/tools/recharge'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'

/** An award of one day, for everybody, for nobles or for who has paid. */
interface PaidDay extends Standing {
  day: number
  vip: number
  step: number
  award: Cell
}

const PAYABLE: readonly ClaimState[] = ['waiting', 'open']

/** As a row: on a day that has come, money opens what is still closed. */
export function paid_day(row: PaidDay, today: number, paid: number, claim: Claimable['claim']): Claimable {
  const { day, vip, step, award, done, reached } = row
  const { user_vip } = retrv('GameProxy')
  const come = day <= today
  const payable = come && (vip > 0 || step > 0) && PAYABLE.includes(claim_of({ done, reached }))
  const condition = step ? { now: paid, need: step } : {}
  return {
    ...condition,
    done,
    reached: !!reached,
    award,
    text: Tools.format(Lang.hd003[0], Tools.num2chinese2(day)),
    note: step
      ? Tools.format((recharge.pay_zjb ? Lang.acty_ty103 : Lang.acty_ty003)[0], paid, step)
      : vip
        ? Tools.format(Lang.paid_day_vip, vip, user_vip)
        : Lang.paid_day_free,
    claim,
    too_early: come ? Lang.schong04 : Lang.acty7530,
    ...(payable && { way: () => Tools.open_till(), label: Lang.tylistbtn1[3] }),
  }
}
