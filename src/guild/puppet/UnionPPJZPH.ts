/*
 * Lists the damage dealt to the puppet on one day, chosen among the days of the week so far. The
 * phase counts from 0 and the weekday in the request from 1, so the request adds one.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { type Face, own_face } from '#social/state/face'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { own_place } from '../common/own_place'
import type { PuppetDay } from '../state/puppet/Puppets'
import { trial_day } from '../state/trials/hours'

const DAYS = 6

type Place = PuppetDay['places'][number] | (Face & Pick<PuppetDay, 'rank' | 'damage'>)

/** Who has dealt most to the puppet on each day of this week. */
export class UnionPPJZPH extends RankAlert<Place, undefined, PuppetDay> {
  static override readonly S_NAME = 'UnionPPJZPH'
  protected readonly title = Lang.puppet_tools[3]
  /**
   * On day 3 the phases are 0 to 2 and the last is opened first; a day of 0 gives all six.
   */
  private readonly days = trial_day() || DAYS
  protected override readonly first_phase = this.days - 1

  protected override phases(): readonly string[] {
    return Lang.numword2.slice(1, this.days + 1).map((day: string) => `${Lang.ld039}${day}`)
  }

  protected tabs([day]: readonly (PuppetDay | undefined)[], phase: number): RankTab<Place>[] {
    // Her own row comes from the list if `own_place` finds her there, otherwise from the day's
    // `rank`, if there is one.
    const { own, unplaced } = own_place<Place>(day?.places, day?.damage)
    return [
      {
        rows: day?.places,
        own: own ?? (day?.rank ? { ...own_face(), rank: day.rank, damage: day.damage } : undefined),
        unplaced,
        score: 'damage',
        heads: Lang.uniontrail13,
        ask: { t: OZ_NETS.CS_UNIONPP_MYRANK, weekday: phase + 1 },
      },
    ]
  }
}
