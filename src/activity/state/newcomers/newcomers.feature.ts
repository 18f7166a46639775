import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'
import { WELFARE } from '../welfare/event'
import { SEVEN_DAYS } from './days'
import { Racing } from './Racing'
import { RACE } from './race'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Racing {}
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Racing() },
  command: {
    [OZ_NETS.SC_ACTY169_MAIN]: answer<'SC_ACTY169_MAIN'>({
      0: 'p0013',
      1: (reply) => retrv('Acty2Proxy').race_cb(reply),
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
}
