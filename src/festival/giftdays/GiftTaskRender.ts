/*
 * Turns a row of the task table into what a claim row shows: progress from the proxy, a text with
 * the pack and the number, a note from condition, and the request that claims this one task.
 */
import { gift_days_of } from '#activity/state/series/gift_tasks'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'

const REAL_MONEY = 1

const pack = (id: number) => ApiTool.getAPINode('LIBAO', { id })

/** Which packs a task waits for, in words. */
function condition({ act_id, libao_id, buy_need, type }: Row<'NEWYEAR2024TASK'>): string | undefined {
  // A pack given on several days is named once.
  const ids = [...new Set(gift_days_of(act_id).map((day) => day.libao_id))]
  // A task of type 0 keeps packs whose price_type is 1, any other type keeps the rest: of price
  // types 1, 1 and 2, type 0 names the first two, joined by 、, and so takes the text for several.
  const wanted = ids.filter((id) => (pack(id)?.price_type === REAL_MONEY) === !type)
  const any_of = wanted.length > 1 ? Lang.acty225_006 : Lang.acty225_014
  if (buy_need === 1) return Tools.format(any_of, wanted.map((id) => pack(id)?.name).join('、'))
  if (buy_need === 2) return Tools.format(Lang.acty225_014, pack(libao_id)?.name)
  // Needs other than 1 and 2 get a fixed text; a need of 0 gets no note.
  return buy_need ? Lang.acty212_014 : undefined
}

/** An award for buying packs of gift days. */
export class GiftTaskRender extends ClaimRender<Row<'NEWYEAR2024TASK'>> {
  static override readonly S_NAME = 'GiftTaskRender'

  protected override look(task: Row<'NEWYEAR2024TASK'>): Claimable {
    const { id, act_id, libao_id, num, award } = task
    const { now, need, reached, done } = retrv('Acty2Proxy').gift_task(task)
    return {
      now,
      need,
      reached,
      done,
      text: Tools.format(Lang.gift_task, pack(libao_id)?.name, num),
      note: condition(task),
      award,
      claim: { t: OZ_NETS.CS_XCLQ_TASK, act_id, task_id: id },
      too_early: Lang.acty212_012,
    }
  }
}
