/** Awards for buying the packs of gift days. Client and server share the rule. */
import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

/** What else a task asks for: a pack for real money or another one, by its type; its own pack; or any. */
enum condition {
  kind = 1,
  own = 2,
  any = 3,
}
const REAL_MONEY = 1

/** Who shows gift days. */
export const gift_days_of = (act_id: Id, libao_id?: number): readonly Row<'NEWYEAR2024LIBAO'>[] =>
  ApiTool.getAPINodes('NEWYEAR2024LIBAO', { act_id: Number(act_id), ...(libao_id && { libao_id }) }) ?? []

/** Does a task wait for a pack that she has not bought? `owned`: how often she has bought it. */
function has_condition(
  { act_id, libao_id, buy_need, type }: Row<'NEWYEAR2024TASK'>,
  owned: (pack: number) => number,
): boolean {
  const for_money = (pack: number): boolean => ApiTool.getAPINode('LIBAO', { id: pack })?.price_type === REAL_MONEY
  const packs = [...new Set(gift_days_of(act_id).map((day) => day.libao_id))].filter((pack) => owned(pack) > 0)
  if (buy_need === condition.own) return owned(libao_id) > 0
  if (buy_need === condition.any) return packs.length > 0
  return buy_need !== condition.kind || packs.some((pack) => for_money(pack) === !type)
}

export function gift_task(
  task: Row<'NEWYEAR2024TASK'>,
  owned: (pack: number) => number,
  claimed: readonly number[],
): Standing {
  const now = owned(task.libao_id)
  const reached = now >= task.num && has_condition(task, owned)
  return { now, need: task.num, reached, done: reached && claimed.includes(task.id) }
}
