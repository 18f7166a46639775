/*
 * Supplies the result pop-up after a copy. It is given just the gem kind, so stars and levels are
 * read from the requirements for copying, not from the new gem's record.
 */
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { copy_tests } from '#hero/state/gems/recipes'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const EDGE = 280
/**
 * Places of the names in Lang.gemcopy12, which are not consecutive; a field not listed here would
 * take the name at 0.
 */
const NAMES: Readonly<Record<string, number>> = { level: 0, stamp_level: 1, wings_level: 2, refine_level: 4 }

/** A gem has a double. */
export class GemCSCopySuccAlert extends ResultAlert<{ gem_id: number }> {
  static override readonly S_NAME = 'GemCSCopySuccAlert'

  protected result(): Result {
    const { gem_id } = this.adata
    const reached = copy_tests(gem_id)
    // The required stars serve as both number and total, so the row is full: a need of 5 shows 5
    // of 5.
    const num = reached.find(({ field }) => field === 'star')?.need ?? 0
    return {
      title: Lang.gemcopy13,
      picture: { source: Tools.get_item_res(itemtype.GEM, gem_id), width: EDGE, height: EDGE },
      stars: { num, total: num },
      lines: reached
        .filter(({ field }) => field !== 'star')
        .map(({ field, need }) => ({ name: Lang.gemcopy12[NAMES[field] ?? 0], now: need, unit: Lang.ji })),
    }
  }

  /** Nobody wears it yet. */
  protected override closed(): void {}
}
