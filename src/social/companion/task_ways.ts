import { scene_type } from '#core/names/modules'
import { shop_type } from '#core/names/player'
import { xztask_type } from '#core/names/social'
import { in_place, in_shop } from '#core/tools/places'
import { Tools } from '#core/tools/Tools'

/** Where companions do what their tasks ask for; for logging in there is no place. */
export const TASK_WAYS: Readonly<Record<number, () => void>> = {
  [xztask_type.charge_day]: () => Tools.open_till(),
  [xztask_type.charge_ybao]: () => Tools.open_till(),
  [xztask_type.task_hydu]: in_place(scene_type.daytask),
  [xztask_type.xhao_ybao]: in_place(scene_type.pick),
  [xztask_type.xhao_union]: in_shop(shop_type.jzu),
  [xztask_type.xhao_jjc]: in_shop(shop_type.jji),
  [xztask_type.xhao_pjjc]: () => Tools.open_shop_direct(shop_type.jji, 1),
}
