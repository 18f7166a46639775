/*
 * Builds the recall event's task screen from the RETURNAWARD table and the counters in GameProxy.
 * Whenever `scene()` runs, it reads the progress and the claimed ids anew, so the result depends
 * on no state kept here. The milestone rows serve twice: as boxes on the bar, and as rows after
 * the daily ones on the single page.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { RECALL, recall } from '#player/state/privileges/recall'
import { amount_text } from '#ui/cells/amounts'
import { type TasksScene, TasksScreen } from '../common/TasksScreen'
import { countdown_of } from '../state/entry'
import { ActyZhaoHuiRender } from './ActyZhaoHuiRender'

/**
 * A type without rows gives an empty list, so the callers can map and spread it unchecked.
 */
const rows_of = (type: recall): readonly Row<'RETURNAWARD'>[] => ApiTool.getAPINodes('RETURNAWARD', { type }) ?? []

/** Friends are called back: the more of them come, the more everybody gets. */
export class ActyZhaoHuiScreen extends TasksScreen<Row<'RETURNAWARD'>> {
  static override readonly S_NAME = 'ActyZhaoHuiScreen'
  static override readonly oz_support = () => ['api.RETURNAWARD', `data.${OZ_NETS.CS_ZHAOHUI_MAIN}`]

  protected override readonly renderer = ActyZhaoHuiRender
  protected override readonly rules = 'returnaward'

  protected scene(): TasksScene<Row<'RETURNAWARD'>> {
    const { zhaohui_num, zhaohui_arr } = retrv('GameProxy')
    // Without a run of the event there is no countdown, but the bar and the rows are still built.
    const run = retrv('Acty2Proxy').get_acty(RECALL)
    // Bar and page share this list, so a milestone is known by the same id in both.
    const steps = rows_of(recall.milestone)
    return {
      title: Lang.zhaohui002,
      note: `${Lang.zhaohui005}：${amount_text(zhaohui_num)}`,
      countdown: run && countdown_of(run, () => this.fresh_cview()),
      bar: {
        points: zhaohui_num,
        boxes: steps.map(({ id, return_num, award }) => ({
          need: return_num,
          award,
          done: zhaohui_arr.includes(id),
          claim: { t: OZ_NETS.CS_ZHAOHUI_LQ, key_id: id },
        })),
      },
      pages: [{ rows: [...rows_of(recall.daily), ...steps] }],
    }
  }
}
