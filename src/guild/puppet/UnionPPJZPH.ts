import type { TrialPlace } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { own_place } from '../common/own_place'
import { trial_day } from '../state/trials/hours'

const DAYS = 6

/** Who has dealt most to the puppet on each day of this week. */
export class UnionPPJZPH extends RankAlert<TrialPlace, undefined, readonly TrialPlace[]> {
  static override readonly S_NAME = 'UnionPPJZPH'
  protected readonly title = Lang.puppet_tools[3]
  private readonly days = trial_day() || DAYS
  protected override readonly first_phase = this.days - 1

  protected override phases(): readonly string[] {
    return Lang.numword2.slice(1, this.days + 1).map((day: string) => `${Lang.ld039}${day}`)
  }

  protected tabs([rows]: readonly (readonly TrialPlace[] | undefined)[], phase: number): RankTab<TrialPlace>[] {
    return [
      {
        rows,
        ...own_place(rows),
        score: 'damage',
        heads: Lang.uniontrail13,
        ask: { t: OZ_NETS.CS_UNIONPP_MYRANK, weekday: phase + 1 },
      },
    ]
  }
}
