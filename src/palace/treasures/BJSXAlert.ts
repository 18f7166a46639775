/*
 * Shows what one more star has brought to a treasure, by comparing its record with a copy that has
 * one star less.
 */
import { get_baoju_aura, get_baoju_star } from '#core/battle/power/sources/treasures'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_lines, gains_among } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import type { BaoJuRecord } from '../state/records'
import { treasure_row } from '../state/treasury'

/** A treasure has one star more. */
export class BJSXAlert extends ResultAlert<{ info: BaoJuRecord }> {
  static override readonly S_NAME = 'BJSXAlert'
  static override readonly oz_support = () => ['api.BAOJU', 'api.BAOJUSTAR']

  protected result(): Result {
    const { info } = this.adata
    // `info` is the record after the raise, so with 3 stars the lines compare 2 with 3. The copy
    // leaves the record itself untouched.
    const before = { ...info, star: info.star - 1 }
    // The aura is a single number and not a list of attributes, so its line is built by hand and
    // put after the others.
    const aura = { name: Lang.treasure_aura, now: get_baoju_aura(before), next: get_baoju_aura(info), unit: '%' }
    return {
      title: Lang.znzban021,
      picture: { source: Tools.get_item_res(itemtype.ITEM, info.noble), width: 240, height: 240 },
      stars: { num: info.star },
      names: [treasure_row(info.noble)?.name ?? ''],
      lines: gains_among([...attr_lines(get_baoju_star(before), get_baoju_star(info), '%'), aura]),
      note: Lang.treasure_all,
    }
  }
}
