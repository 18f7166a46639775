/*
 * Turns the gear on the six paths into the rows of a level popup, under the sum of the attributes
 * it gives. The rows are slots and not levels: `at` serves as a two-valued flag, WORN or FREE, and
 * the score handed in by the caller is shown as the level.
 */
import { six_paths_add } from '#core/battle/power/sources/six_paths'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { sums_text } from '#hero/common/attr_text'
import { type Master, MasterLevelAlert } from '#hero/common/MasterLevelAlert'
import { piece_of, SLOTS } from '#hero/state/awakening/six_paths_gear'

const WORN = 0
const FREE = 1

/** The score of the current hero's six-paths gear, slot by slot. */
export class LDPFAlert extends MasterLevelAlert<string> {
  static override readonly S_NAME: string = 'LDPFAlert'
  static override readonly oz_support = () => ['api.LDEQUIP']

  protected master(): Master {
    // Without a current hero the defaults leave an empty gear record, so each slot reads as free.
    const { mid = 0, liudao_equip = {} } = retrv('HeroProxy').get_chero_info() ?? {}
    return {
      title: Lang.six_paths_score,
      level: this.adata,
      gain: sums_text(six_paths_add({ mid, liudao_equip })),
      stages: SLOTS.map((slot, place) => {
        const id = Number(liudao_equip[slot]) || 0
        const text = id ? `${Tools.get_item_name(itemtype.ITEM, id)}  ${piece_of(id)?.point ?? 0}` : Lang.six_paths_free
        return { at: id ? WORN : FREE, text, hint: Lang.six_paths_slots[place] ?? '' }
      }),
      value: WORN,
      marks: [Lang.training_slots['0'] ?? '', ''],
    }
  }
}
