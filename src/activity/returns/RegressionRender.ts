/*
 * Turns a row of ACTRETURNTASK into the Claimable that ClaimRender works with. `look()` chooses
 * the progress counter and the list of claimed ids by the row's type, and the place to go by its
 * `task_type`. RegressionScreen filters the same table with the enum declared here.
 */
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { go, scene, within } from '#ui/base/ways'

type Task = Row<'ACTRETURNTASK'>

/**
 * The numbers are compared with the table's `type` column, so they must stay equal to it. `look()`
 * has no case of its own for `box`: RegressionScreen puts those rows on its bar.
 */
export enum returning {
  login = 1,
  payment = 2,
  box = 3,
  task = 4,
}

/**
 * Returns a function instead of jumping, so that WAYS can be filled while the module loads.
 */
const jump = (place: scene_type, page?: unknown) => () => Tools.jump(place, page)

/** Where the kinds of tasks are done. */
const WAYS: Readonly<Record<string, () => void>> = {
  zhaojian: jump(scene_type.yxd),
  taiguo: jump(scene_type.yxd),
  tower: jump(scene_type.tower),
  jjc: jump(scene_type.jjcenter),
  ncjgmai: jump(scene_type.pickcloth),
  youxue: jump(scene_type.hzs),
  jbai: () => go(within(MODULE_NAME.tmiao, scene('TempleScreen'))),
  jgsl: jump(scene_type.jiazu, Transfer_Jz_Go_Type.jz_jgsl),
  wlm: jump(scene_type.wlm),
  bzmw: jump(scene_type.bzmw),
  fanwai: jump(scene_type.lfy),
}

const pay = (): void => Tools.open_till(shop_type.yb)

/** What welcomes who has come back: for days, payments and tasks. */
export class RegressionRender extends ClaimRender<Task> {
  static override readonly S_NAME = 'RegressionRender'

  protected override look(task: Task): Claimable {
    const { id, type, num, text, award, task_type } = task
    const { login_day, pay_num, userTask, login_get, pay_get, task_get } = retrv('GameProxy')
    // Logins and payments have one counter for the whole type, other tasks one for each id. Type 4
    // with id 12 and `userTask` {12: 3} gives 3, and 0 if nothing is recorded. With `??` a counter
    // of 0 stays 0 and doesn't fall through to `userTask`.
    const now = { [returning.login]: login_day, [returning.payment]: pay_num }[type] ?? userTask[id] ?? 0
    // Must choose by the same types as `now`, or a task would be checked against another kind's
    // claims.
    const claimed = { [returning.login]: login_get, [returning.payment]: pay_get }[type] ?? task_get
    // A row without text takes its type's template. Payments lead to the till whatever their
    // `task_type`; an unlisted `task_type` leaves `way` undefined.
    return {
      now,
      need: num,
      done: claimed.includes(id),
      text: Tools.format(text || Lang.return_texts[type], num),
      award,
      way: type === returning.payment ? pay : WAYS[task_type ?? ''],
      claim: { t: OZ_NETS.CS_HZGL_LQ, id },
      too_early: Lang.hd064,
    }
  }
}
