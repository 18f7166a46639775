/*
 * Hands the answer to a fight's request to `Thefts`, and reports battles of mode `vegeteal` with
 * the fields kept in the last theft begun, or with none if there is no theft.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Thefts } from './Thefts'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Thefts {}
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Thefts() },
  command: { [OZ_NETS.SC_ZXSY_FIGHT]: (reply) => retrv('Acty2Proxy').theft_granted(reply) },
  reports: {
    [battle_mode.vegeteal]: { t: OZ_NETS.CS_ZXSY_VEGETEAL, fields: () => retrv('Acty2Proxy').theft?.report ?? {} },
  },
}
