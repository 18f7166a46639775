import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'

/** "秘境钥匙×1、沙行驿章×1" */
export const things_text = (cost: Cell | undefined): string =>
  awards
    .get_award(cost)
    .map(({ type, id, num }) => `${Tools.get_item_name(type, id)}×${num}`)
    .join('、')
