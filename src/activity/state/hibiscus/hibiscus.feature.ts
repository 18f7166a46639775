/*
 * Leads the parade from its alert through start and end. A start that succeeds opens the parade
 * view, and the reply to its end books the prizes and shows the result; a refused end closes the
 * view and asks for the pack again.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { acty_type } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { Hibiscus } from './Hibiscus'
import { parade_end, parade_start } from './rules'

declare module '../ActyProxy' {
  interface ActyProxy extends Hibiscus {}
}

const parade = () => retrv('ActyProxy')

/** Her flowers are still hers: nothing of the parade has counted. */
function called_off(): void {
  fronts.close_pop('ActyFRYView')
  fronts.cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM, skip: true })
}

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => new Hibiscus() },
  command: {
    // The remaining time becomes a fixed moment on the server clock: 60 seconds left at 1000 gives
    // 1060.
    [OZ_NETS.SC_FRY_MAIN]: (reply) => parade().init_fry(reply),
    [OZ_NETS.SC_FRY_FIGHT]: answer<'SC_FRY_FIGHT'>({
      [parade_start.refused]: 'p0013',
      [parade_start.bad]: 'fry0001',
      [parade_start.short]: 'fry0002',
      // Her own heroes walk before the others: mid [1, 2] and other_id [3] give 1, 2, 3. If either
      // list is missing, no view opens.
      [parade_start.done]: (reply) => parade().fry_fight(reply),
    }),
    [OZ_NETS.SC_FRY_FIGHTEND]: answer<'SC_FRY_FIGHTEND'>({
      [parade_end.refused]: ['p0013', called_off],
      [parade_end.bad]: ['fry0001', called_off],
      [parade_end.done]: (reply) => parade().fry_fightend(reply),
    }),
  },
  events: [
    {
      row: { id: 'fry', showType: acty_type.changqi, banner: 2 },
      enter: () => fronts.pop_view('ActyFRYMainAlert', { net: [{ t: OZ_NETS.CS_FRY_MAIN }] }),
    },
  ],
}
