/*
 * Turns a row of RETURNAWARD into something ClaimRender can show and claim. Its standing follows
 * from the number of friends called back and the list in GameProxy, and task_in sets the result
 * against the run of the event.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RECALL, recall, recall_standing } from '#player/state/privileges/recall'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { task_in } from '../common/times'

/** What calling friends back gives. */
export class ActyZhaoHuiRender extends ClaimRender<Row<'RETURNAWARD'>> {
  static override readonly S_NAME = 'ActyZhaoHuiRender'

  protected override look(row: Row<'RETURNAWARD'>): Claimable {
    const { zhaohui_num, zhaohui_arr } = retrv('GameProxy')
    // The daily row has a fixed text, while the others name the number of friends they need.
    const daily = row.type === recall.daily
    return task_in(retrv('Acty2Proxy').get_acty(RECALL), {
      ...recall_standing(row, zhaohui_num, zhaohui_arr),
      text: daily ? Lang.zhaohui010 : Tools.format(Lang.recall_step, row.return_num),
      award: row.award,
      claim: { t: OZ_NETS.CS_ZHAOHUI_LQ, key_id: row.id },
    })
  }
}
