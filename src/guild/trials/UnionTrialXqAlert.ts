/*
 * Fills two ranking tabs, one for the stage it was opened with and one that needs no stage.
 */
import { retrv } from '#core/facade/proxies'
import type { TrialPlace } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { own_place } from '../common/own_place'

/** Who has dealt most to a boss of the trial, and in the whole week. */
export class UnionTrialXqAlert extends RankAlert<TrialPlace, number, readonly TrialPlace[]> {
  static override readonly S_NAME = 'UnionTrialXqAlert'
  protected readonly title = Lang.trial_tools[3]

  protected tabs(replies: readonly (readonly TrialPlace[] | undefined)[]): RankTab<TrialPlace>[] {
    // The order matters: the place of an ask also picks its reply and its title.
    const asks = [() => retrv('UnionProxy').ask_places(this.adata), { t: OZ_NETS.CS_UNIONTL_CYXQ }] as const
    // Place 0 is falsy, so the spread gives a look to the second tab only, with cishu in its note.
    return asks.map((ask, place) => ({
      txt: Lang.trial_ranks[place] ?? '',
      rows: replies[place],
      ...own_place(replies[place]),
      score: 'damage',
      heads: Lang.uniontrail13,
      ...(place && { look: ({ cishu }: TrialPlace) => ({ note: `${Lang.uniontrail34[0]}${cishu}` }) }),
      ask,
    }))
  }
}
