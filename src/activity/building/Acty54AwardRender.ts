/*
 * Turns a row of ACTBUILD into a claimable award, measured against her own points and the
 * server's. award_standing judges the progress, and task_in then sets the result against the time
 * of the event.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { task_in } from '../common/times'
import { award_standing, BUILDING, build_award } from '../state/building/rules'

/** What points give: her own, or the whole server's together with hers. */
export class Acty54AwardRender extends ClaimRender<Row<'ACTBUILD'>> {
  static override readonly S_NAME = 'Acty54AwardRender'

  protected override look(row: Row<'ACTBUILD'>): Claimable {
    const { id, type, act_id, value_server, value_self, award } = row
    const points = retrv('ActyProxy')
    const { myPoint, serverPoint } = points
    // No way is offered while the server's total is short: with value_server 5000 and serverPoint
    // 4000 it is undefined, from 5000 on it opens.
    const look = {
      ...award_standing(row, myPoint, serverPoint, points.claimed_of(type)),
      text:
        type === build_award.server
          ? Tools.format(Lang.acty_ty015, value_server, value_self)
          : Tools.format(Lang.acty_ty013, value_self),
      award,
      way: serverPoint < value_server ? undefined : () => Tools.open_till(),
      too_early: Lang.hd026,
      claim: { t: OZ_NETS.CS_PAY_LQ, type, id, act_id },
    }
    // The time comes from the run of BUILDING, whatever act_id the row carries.
    return task_in(retrv('Acty2Proxy').get_acty(BUILDING), look, { late: true })
  }
}
