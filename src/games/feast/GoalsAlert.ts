/*
 * Turns the goals of a feast into rows to claim, on one tab for each kind. A subclass names the
 * list, the kinds and the rules; tabs then asks the proxy for the goals of each kind and writes
 * the list into every one. GoalRender needs that mark, since it chooses the claim and the way by
 * it.
 */
import { task_in } from '#activity/common/times'
import { retrv } from '#core/facade/proxies'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import type { FeastGoal } from '../state/feast/Feast'
import { feast_list } from '../state/feast/outcomes'
import { feast_task } from '../state/feast/rules'

const feast = () => retrv('ActyZXSYProxy')
const to_shop = () => Tools.open_till()

/** Where each kind of task is done. */
const WAYS: { readonly [kind in feast_task]?: () => void } = {
  [feast_task.paid_days]: to_shop,
  [feast_task.vip]: to_shop,
  [feast_task.battles]: () => Tools.jump(scene_type.ljing1),
  [feast_task.court]: () => Tools.jump(scene_type.yxd),
  [feast_task.activity]: () => Tools.jump(scene_type.daytask),
  [feast_task.paid]: to_shop,
}

/**
 * With a task_id it claims one goal, with an achi_type a whole kind.
 */
const claim_of = (is_type: feast_list, one: { task_id: number } | { achi_type: number }) => ({
  t: OZ_NETS.CS_ZXSY_TASKLQ,
  act_id: feast().act_id,
  is_type,
  ...one,
})

/** Achievements of these events may stand in the same list. */
const EXPLORATIONS: readonly number[] = [538, 540]

class GoalRender extends ClaimRender<FeastGoal & { list: feast_list }> {
  /**
   * A goal of event 538 or 540 is claimed from that event, with its own act_id and type. A goal
   * without act_id counts as 0 and goes through claim_of. Only tasks look up a way, because the
   * keys of WAYS are kinds of tasks.
   */
  protected override look(goal: FeastGoal & { list: feast_list }): Claimable {
    const { id: task_id, type, act_id = 0 } = goal
    const look = {
      ...goal,
      text: Tools.format(goal.text, goal.now, goal.need),
      claim: EXPLORATIONS.includes(act_id)
        ? { t: OZ_NETS.CS_KG_LQCJ, act_id, type, task_id }
        : claim_of(goal.list, { task_id }),
      way: goal.list === feast_list.tasks ? WAYS[goal.type as feast_task] : undefined,
      too_early: Lang.hd026,
    }
    return task_in(feast().run, look, { late: true })
  }
}

/** Tasks or achievements of a feast, a tab for each kind. */
export abstract class GoalsAlert extends ClaimListAlert<FeastGoal & { list: feast_list }> {
  static override readonly oz_support = () => ['api.ZXSYTASK', 'api.ZXSYCJ']

  protected abstract readonly list: feast_list
  protected abstract readonly kinds: readonly string[]
  protected abstract readonly rules: string
  protected override readonly renderer = GoalRender

  protected tabs(): ClaimTab<FeastGoal & { list: feast_list }>[] {
    const { list } = this
    // Kinds are numbered from 1 by their place: the first label asks for goals of kind 1. Changing
    // the order of the labels would therefore put goals under the wrong tab.
    return this.kinds.map((txt, place) => ({
      txt,
      rows: feast()
        .goals(list, place + 1)
        .map((goal) => ({ ...goal, list })),
      claim_all: claim_of(list, { achi_type: place + 1 }),
      other: { label: Lang.acty_ty001, ask: () => Tools.pop_view('TYwordShuoMingAlert', { type: this.rules }) },
    }))
  }
}
