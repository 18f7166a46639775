/*
 * Draws a task of an event as a claimable row. `look` gathers the standing, the wording, the way
 * to do the task and the request that claims it, and passes them with the task's run through
 * `task_in`. The ways are kept in a table by task type, which `task_way` also opens to other code.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { spaceweapon_mode } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import type { Standing } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { go, scene, within } from '#ui/base/ways'
import type { EventTask } from '../state/event_tasks'
import { task_in } from './times'

const pay = (): void => Tools.open_till()
/**
 * Gives back a function, so that the table can be filled at load and the jump happens at the tap.
 */
const jump = (place: scene_type, page?: unknown) => () => Tools.jump(place, page)

/**
 * The task popup is closed by name before the jump.
 */
function to_daily_tasks(): void {
  Tools.close_pop('Acty146Task')
  Tools.jump(scene_type.daytask)
}

/** Where each kind of task is done. A login is not hers to hurry. */
const WAYS: Readonly<Record<number, () => void>> = {
  2: pay,
  3: pay,
  4: to_daily_tasks,
  5: jump(scene_type.heishi),
  6: () => go(within(MODULE_NAME.space, scene('SpaceWeaponScreen', { mode: spaceweapon_mode.dzao }))),
  7: () => go(scene('YXDianScreen')),
  8: () =>
    go(within(MODULE_NAME.yixi, { to: 'TradeScreen', enter: () => Tools.scene_change('TradeScreen', { type: 1 }) })),
  9: jump(scene_type.tower),
  10: jump(scene_type.taimiao),
  11: jump(scene_type.jjc2),
  12: jump(scene_type.lfy),
  13: jump(scene_type.xbs),
  14: jump(scene_type.wsf),
  15: jump(scene_type.wlm),
  16: jump(scene_type.jiazu, Transfer_Jz_Go_Type.jz_juanxian),
  17: jump(scene_type.jiazu, Transfer_Jz_Go_Type.jz_jgsl),
  18: jump(scene_type.jiazu, Transfer_Jz_Go_Type.jz_jzsl),
}
/**
 * The same types that lead to the till in WAYS; a new paying type belongs in both.
 */
const PAYING = [2, 3]

/**
 * Undefined for a type without a way, such as 1.
 */
export const task_way = (type: number): (() => void) | undefined => WAYS[type]

/** A task of an event. One that counts or claims in its own way says so in a subclass. */
export class Acty146TaskRender extends ClaimRender<EventTask> {
  static override readonly S_NAME: string = 'Acty146TaskRender'

  protected override look(task: EventTask): Claimable {
    const { type, num, text, award } = task
    const standing = this.standing(task)
    // The count is full but the standing still says outright that it is not reached. With num 3
    // and now 3 such a row is labelled `unpaid` and gives `pay_first` as the reason; an undefined
    // `reached` does not count.
    const done_unpaid = standing.reached === false && Number(standing.now) >= num
    const [unpaid, pay_first] = Lang.supply_tasks
    // A paying task that is still short gets a label of its own; in the remaining cases it stays
    // undefined.
    const look: Claimable = {
      ...standing,
      award,
      text: Tools.format(text, standing.now, num),
      way: WAYS[type],
      claim: this.claim(task),
      label: done_unpaid
        ? unpaid
        : PAYING.includes(type) && Number(standing.now) < num
          ? Lang.tylistbtn1[3]
          : undefined,
      too_early: done_unpaid ? pay_first : undefined,
    }
    return task_in(retrv('Acty2Proxy').get_acty(task.act_id), look, { late: true })
  }

  protected standing(task: EventTask): Standing {
    return retrv('Acty146Proxy').task_standing(task)
  }

  /**
   * The request carries what `check_acty_by_type` finds for the task's `act_id`, not that id
   * itself.
   */
  protected claim({ id, act_id }: EventTask): Request {
    const run = retrv('Acty2Proxy').check_acty_by_type(act_id)
    return { t: OZ_NETS.CS_146_TASK, act_id: run, task_id: id, page: 0 }
  }
}
