/*
 * Shows the outcome of the single press: one line for each field that was raised, with its old
 * value, its new one and its unit. The fields come as a list in the data, so unchanged ones do not
 * appear.
 */
import { itemtype } from '#core/names/items'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FIELD_WORDS } from '#hero/state/gems/GemReplies'
import type { GemField } from '#hero/state/gems/gem_tools'
import type { GemRecord } from '#hero/state/gems/record'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const EDGE = 280

/** What the one key has done for a gem. */
export class GemQHAlert extends ResultAlert<{ oldgem: GemRecord; newgem: GemRecord; raised: readonly GemField[] }> {
  static override readonly S_NAME = 'GemQHAlert'

  protected result(): Result {
    // oldgem must be a separate copy from before the step; if both names held the same record,
    // every line would show equal values.
    const { oldgem, newgem, raised } = this.adata
    return {
      title: Lang.gemmix16,
      picture: { source: Tools.get_item_res(itemtype.GEM, newgem.equip_gem), width: EDGE, height: EDGE },
      lines: raised.map((field) => ({
        name: text_of(`gemmix29.${FIELD_WORDS[field]}`),
        now: oldgem[field],
        next: newgem[field],
        unit: text_of(`gemmix33.${FIELD_WORDS[field]}`) ?? Lang.ji,
      })),
    }
  }

  /** The power was shown with the step. */
  protected override closed(): void {}
}
