import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { keep_asking } from '#core/net/NetLoader'
import { answer } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'
import { is_running } from '../entry'
import { WEEK, Week } from './Week'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Week {}
}

const activities = () => retrv('Acty2Proxy')

/** Only while it lasts: the answer of a run that is over says so, and is no news. */
function ask_again(): void {
  const run = activities().get_acty(WEEK)
  if (run && is_running(run)) keep_asking({ t: OZ_NETS.CS_WEEK_ACT, skip: true })
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Week() },
  command: {
    [OZ_NETS.SC_WEEK_ACT]: answer<'SC_WEEK_ACT'>({ 1: (reply) => activities().init_week(reply) }),
    [OZ_NETS.SC_WEEK_DAYLQ]: answer<'SC_WEEK_DAYLQ'>({
      1: () => activities().week_daily_lq(),
      2: 'znpick015',
      3: 'znpick019',
    }),
    [OZ_NETS.SC_WEEK_LQ]: answer<'SC_WEEK_LQ'>({
      0: 'p0013',
      1: 'err01',
      2: 'znpick014',
      3: 'znpick015',
      4: 'znpick018',
      5: 'znpick019',
      6: (_, { request }) => activities().week_act_lq(request.task_id),
    }),
  },
  events: [
    {
      acts: [WEEK],
      asks: () => [{ t: OZ_NETS.CS_WEEK_ACT }],
      enter: () => fronts.pop_view('ActyWeekAlert'),
      dot: (run) => is_running(run) && activities().week_ready,
      progress: (done) => activities().fresh_week_act(done),
    },
  ],
  /** A new day brings a new gift. */
  start() {
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
      handleNotification: ask_again,
    })
  },
  once: { [OZ_NETS.CS_WEEK_ACT]: 'never' },
}
