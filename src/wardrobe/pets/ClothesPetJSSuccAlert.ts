/*
 * Builds the result popup for a pet's favour: its picture, its name, and its attributes before and
 * after, found by running the same sum twice with only grace_unlock changed from 0 to 1.
 */
import { cal_pet_add } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const SIZE = 360

/** Celebrates a pet that has been favoured. */
export class ClothesPetJSSuccAlert extends ResultAlert<{ id: number }> {
  static override readonly S_NAME: string = 'ClothesPetJSSuccAlert'
  static override readonly oz_support = () => ['api.CATMAIN', 'api.CATLEVEL']

  protected result(): Result {
    const { id } = this.adata
    // With no record for the id, a level 0 pet takes its place, so both sums below still get a
    // pet_id and a level.
    const pet = retrv('ClothesProxy').get_pet_by_id(id) ?? { pet_id: id, level: 0 }
    return {
      title: Lang.pet29,
      picture: { source: Tools.get_item_res(itemtype.MM, id), width: SIZE, height: SIZE },
      lines: attr_lines(cal_pet_add({ ...pet, grace_unlock: 0 }), cal_pet_add({ ...pet, grace_unlock: 1 })),
      note: Tools.get_item_name(itemtype.MM, id),
    }
  }
}
