/*
 * Lists the awards of a sweep as numbered runs and offers another round when a full one has been
 * done.
 */
import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'
import { SWEEPS } from '../state/tower_rules'
import { sweep } from './sweeping'

interface Swept {
  /** `type` 1: she asked for ten. `num`: those done. */
  saodang_info: { type: number; num: number }
  awards: readonly Award[]
}

/** What the sweeps of a floor have brought, thing by thing. */
export class PickStarSDJGuoAlert extends RunsAlert<Swept> {
  static override readonly S_NAME = 'PickStarSDJGuoAlert'

  protected result({ saodang_info: { type, num }, awards }: Swept): Runs {
    const runs = awards.map((award, index) => ({
      title: Tools.format(Lang.fb027, index + 1),
      groups: [{ awards: [award] }],
    }))
    const again = { label: Tools.format(Lang.fb025, SWEEPS), ask: () => this.sweep_again() }
    // A series cut short at, say, 7 gets a note with that number, a complete one gets the button
    // for another, and a single sweep gets neither.
    return {
      title: Lang.pickstar071,
      runs,
      ...(type === 1 && (num < SWEEPS ? { note: Tools.format(Lang.pickstar084, num) } : { again })),
    }
  }

  /**
   * Without a key sweep returns false, and the window stays open with what it shows.
   */
  private sweep_again(): void {
    if (sweep(true)) this.close_self()
  }
}
