/*
 * Plugs two newcomer events into the client: the seven-day run, which reuses the WELFARE entry,
 * and the race, whose Racing state becomes part of Acty2Proxy. The race's server reply goes
 * through the command table to race_cb, while the event entries, the place and the greeting open
 * the views. The place and the greeting look the run's id up by SEVEN_DAYS when they are used, so
 * they need no stored id.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import type { Greeting } from '#ui/home/greetings'
import { WELFARE } from '../welfare/event'
import { SEVEN_DAYS } from './days'
import { Racing } from './Racing'
import { RACE } from './race'

declare module '../Acty2Proxy' {
  // Types only: the members themselves come from the Racing object that `state` creates below.
  interface Acty2Proxy extends Racing {}
}

const LAST_DAY = 7

/** As long as a day of the seven waits for her. */
function greetings(): Greeting[] {
  const activities = retrv('Acty2Proxy')
  const id = activities.check_acty_by_type(SEVEN_DAYS)
  // A closed act or a truthy record under 7 ends the greeting. An open run that is missing from
  // acty_list still greets her.
  const ended = !activities.check_act_open_by_type(SEVEN_DAYS) || activities.acty_list[id]?.record[LAST_DAY]
  return ended ? [] : [{ view: 'Acty7DaysAlert', param: { id }, mark: OZ_COMMON.ACTY_7DAYS, once: 'a day' }]
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Racing() },
  command: {
    [OZ_NETS.SC_ACTY169_MAIN]: answer<'SC_ACTY169_MAIN'>({
      [plain_outcome.refused]: 'p0013',
      [plain_outcome.done]: (reply) => retrv('Acty2Proxy').race_cb(reply),
    }),
  },
  events: [
    { ...WELFARE, acts: [SEVEN_DAYS], enter: ({ id }) => fronts.pop_view('Acty7DaysAlert', { id }) },
    {
      acts: [RACE],
      tables: ['169_TYPE'],
      enter: () => fronts.pop_view('Acty169Screen'),
      // Another day, other rankings.
      scheduled: () => fronts.fresh_view(1, 'Acty169Screen'),
      paid: () => fronts.fresh_view(1, 'Acty169Screen'),
    },
  ],
  places: {
    [scene_type.acty4000]: {
      enter: () => fronts.pop_view('Acty7DaysAlert', { id: retrv('Acty2Proxy').check_acty_by_type(SEVEN_DAYS) }),
    },
  },
  greetings,
}
