/*
 * Ties the tasks of the week to their requests and to the event. The main answer fills the record,
 * while the answers to claims change it or show a text, by their outcome. Between answers,
 * progress moves the counts on locally, and time checks ask for the main data again, which is how
 * a new day's gift becomes known.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { keep_asking } from '#core/net/NetLoader'
import { fronts } from '#core/tools/fronts'
import { is_running } from '../entry'
import { week_claim, week_gift } from '../outcomes'
import { WEEK, Week } from './Week'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Week {}
}

const activities = () => retrv('Acty2Proxy')

/** Task > the currency that she spends for it. */
const SPENDING: Readonly<Record<string, itemtype>> = {
  [weekly_type.ybi]: itemtype.YINBI,
  [weekly_type.ybao]: itemtype.YBAO,
  [weekly_type.zjb]: itemtype.ZIJIN,
}

/** Only while it lasts: the answer of a run that is over says so, and is no news. */
function ask_again(): void {
  const run = activities().get_acty(WEEK)
  // An event that is not on the schedule is treated like one that is over: nothing is sent.
  if (run && is_running(run)) keep_asking({ t: OZ_NETS.CS_WEEK_ACT, skip: true })
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Week() },
  command: {
    [OZ_NETS.SC_WEEK_ACT]: answer<'SC_WEEK_ACT'>({
      [plain_outcome.done]: (reply) => activities().init_week(reply),
      [plain_outcome.refused]: null,
    }),
    [OZ_NETS.SC_WEEK_DAYLQ]: answer<'SC_WEEK_DAYLQ'>({
      [week_gift.done]: () => activities().week_daily_lq(),
      [week_gift.twice]: 'znpick015',
      [week_gift.over]: 'znpick019',
    }),
    [OZ_NETS.SC_WEEK_LQ]: answer<'SC_WEEK_LQ'>({
      [week_claim.closed]: 'p0013',
      [week_claim.bad]: 'err01',
      [week_claim.early]: 'znpick014',
      [week_claim.twice]: 'znpick015',
      [week_claim.changed]: 'znpick018',
      [week_claim.over]: 'znpick019',
      // The task comes from the request, so the answer need not repeat it.
      [week_claim.done]: (_, { request }) => activities().week_act_lq(request.task_id),
    }),
  },
  events: [
    {
      acts: [WEEK],
      asks: () => [{ t: OZ_NETS.CS_WEEK_ACT }],
      // Goes by the tasks in the record, so no currency is counted before the first answer. A task
      // without a currency gives an empty array, which `flatMap` drops.
      counts: () => Object.keys(activities().cjiu_data).flatMap((task) => SPENDING[task] ?? []),
      enter: () => fronts.pop_view('ActyWeekAlert'),
      dot: () => activities().week_ready,
      progress: (done) => activities().fresh_week_act(done),
    },
  ],
  /** A new day brings a new gift. */
  start() {
    // The listener is registered at the start, whether or not the event is on, so `ask_again` has
    // to find that out at each notice.
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
      handleNotification: ask_again,
    })
  },
  once: { [OZ_NETS.CS_WEEK_ACT]: 'never' },
}
