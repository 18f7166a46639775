import type { Cell } from '#core/tables/rows/cells'
import { type AwardEntry, awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'

/** "秘境钥匙×1、沙行驿章×1" */
export const things_text = (things: Cell | readonly AwardEntry[] | undefined): string =>
  (typeof things === 'object' ? things : awards.get_award(things))
    .map(({ type, id, num }) => `${Tools.get_item_name(type, id)}×${num}`)
    .join('、')
