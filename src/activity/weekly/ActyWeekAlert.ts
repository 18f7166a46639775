/*
 * Builds the single tab of a claim list from the weekly state in Acty2Proxy: the gift row first,
 * then a row for each task in cjiu_data. Only ids go into the rows, and ActyWeekRender reads the
 * same state again to draw them.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { time_line } from '../common/times'
import { countdown_of, is_running, title_of } from '../state/entry'
import { WEEK } from '../state/weekly/Week'
import { ActyWeekRender, GIFT, type WeekRow } from './ActyWeekRender'

/** The tasks of the week, and a gift for each day. */
export class ActyWeekAlert extends ClaimListAlert<WeekRow> {
  static override readonly S_NAME = 'ActyWeekAlert'
  static override readonly oz_support = () => ['api.WEEKLYACT', `data.${OZ_NETS.CS_WEEK_ACT}`]

  protected override readonly renderer = ActyWeekRender

  protected get title(): string {
    const run = retrv('Acty2Proxy').get_acty(WEEK)
    return title_of(run)
  }

  protected tabs(): ClaimTab<WeekRow>[] {
    const { cjiu_data, daily_award, get_acty } = retrv('Acty2Proxy')
    const run = get_acty(WEEK)
    if (!run) return []
    const tasks = Object.values(cjiu_data)
    // A claimed task counts as reached whatever its numbers say. With 30 of 30, 5 of 10 and one
    // already claimed, the note is given 2 and 3.
    const reached = tasks.filter(({ now, need, lq }) => lq || now >= need).length
    // Once today's gift is had in a running week, the countdown goes to hour 24 of today.
    // Otherwise this is false and the countdown of the run is used below.
    const next_gift = is_running(run) &&
      !daily_award && { until: Tools.get_hour_time(Tools.s_time, 24), text: Lang.week_next }
    return [
      {
        rows: [GIFT, ...Object.keys(cjiu_data).map(Number)],
        note: `${time_line(run)}\n${Tools.format(Lang.znpick012, reached, tasks.length)}`,
        countdown: next_gift || countdown_of(run, () => this.fresh_cview()),
      },
    ]
  }
}
