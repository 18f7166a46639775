/*
 * Turns a task of a card into what a claim row shows: its standing from Acty2Proxy, wording and
 * claim request from the table row, and the limits of its run through task_in.
 */
import { task_in } from '#activity/common/times'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'

const SHARED = 1

/** A task of a greeting card. */
export class CardTaskRender extends ClaimRender<Row<'YXFL'>> {
  static override readonly S_NAME = 'CardTaskRender'

  protected override look(task: Row<'YXFL'>): Claimable {
    const { id, act_open_id, type, num, buy, award } = task
    const run = retrv('Acty2Proxy').acty_time?.[act_open_id]
    // Fields after the spread override the standing, which is looked up under act_id 0 when there
    // is no run.
    const look: Claimable = {
      ...retrv('Acty2Proxy').card_task(run?.act_id ?? 0, task),
      text: Tools.format(type === SHARED ? Lang.card_bought : Lang.card_paid, num),
      note: buy ? Lang.acty238_05 : undefined,
      award,
      claim: { t: OZ_NETS.CS_YXHK_FL, act_open_id, id },
      way: type === SHARED ? undefined : () => Tools.open_till(),
      too_early: Lang.acty_ty010,
    }
    return task_in(run, look, { late: true })
  }
}
