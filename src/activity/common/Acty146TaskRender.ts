import { retrv } from '#core/facade/proxies'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { go, scene, within } from '#ui/base/ways'
import { standing_of } from '../state/wishes/pools'

const pay = (): void => Tools.open_shop_direct()
const jump = (place: scene_type) => () => Tools.jump(place)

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
  6: () => go(within(MODULE_NAME.space, scene('SpaceWeaponScreen'))),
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
  16: jump(scene_type.jiazu),
  17: jump(scene_type.jiazu),
  18: jump(scene_type.jiazu),
}
const PAYING = [2, 3]

/** A task of a wish pool. */
export class Acty146TaskRender extends ClaimRender<Row<'ACTY146_TASK'>> {
  static override readonly S_NAME = 'Acty146TaskRender'

  protected override look(task: Row<'ACTY146_TASK'>): Claimable {
    const wishes = retrv('Acty146Proxy')
    const { id, type, num, text, award } = task
    const standing = standing_of(task, wishes, wishes.task_lq)
    return {
      ...standing,
      award,
      text: Tools.format(text, standing.now, num),
      way: WAYS[type],
      claim: { t: OZ_NETS.CS_146_TASK, act_id: wishes.act_id, task_id: id, page: 0 },
      label: PAYING.includes(type) && Number(standing.now) < num ? Lang.tylistbtn1[3] : undefined,
    }
  }
}
