import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'

/** What a claimed tier has brought, and how many times over. */
interface Tier {
  times: number
  awards: readonly Award[]
}

/** Tiers of points that were claimed together. */
export class SHTYYJLQView extends RunsAlert<readonly Tier[]> {
  static override readonly S_NAME = 'SHTYYJLQView'

  protected result(tiers: readonly Tier[]): Runs {
    return {
      title: Lang.task10,
      runs: tiers.map(({ times, awards }, place) => ({
        title: Tools.format(Lang.kfjjc223, place + 1),
        lines: [Tools.format(Lang.act256_9, times)],
        groups: [{ awards }],
      })),
    }
  }
}
