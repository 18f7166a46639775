/*
 * Adds the New Year wheel's getter to Acty2Proxy and registers the wheels as events. Payments and
 * progress both lead to ask_again, which reads the listed wheel afresh and asks the server for its
 * state.
 */
import { is_running } from '#activity/state/entry'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { NEW_YEAR_WHEELS } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { NewYear } from './NewYear'

declare module '#activity/state/Acty2Proxy' {
  // This merges types only; the getter itself comes from the state entry of the feature below.
  interface Acty2Proxy extends NewYear {}
}

/** What payments and her play have brought, the server knows. */
function ask_again(): void {
  const run = retrv('Acty2Proxy').get_acty(retrv('Acty2Proxy').act_newyear)
  // With no wheel listed act_newyear is 0; a request goes out only for an event that is found and
  // running.
  if (run && is_running(run)) fronts.cs_data({ t: OZ_NETS.CS_146_MAIN, act_id: run.id, difinfo: true })
}

export const feature: Feature = {
  state: { Acty2Proxy: () => new NewYear() },
  events: [
    {
      acts: NEW_YEAR_WHEELS,
      tables: ['ACTY146_TASK', 'ACTY146_LIBAO'],
      // The request carries the event's id, whereas enter goes by its act_id.
      asks: ({ id: act_id }) => [{ t: OZ_NETS.CS_146_MAIN, act_id, difinfo: true }],
      enter: ({ act_id }) => retrv('Acty146Proxy').enter(act_id),
      dot_when_over: true,
      paid: ask_again,
      progress: ask_again,
    },
  ],
}
