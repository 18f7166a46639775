/*
 * Joins the brawl between servers to the arenas' proxy. A finished battle of mode `ldzz` is
 * reported with what both sides have left, and the server's replies go to the `Brawls` state. At
 * the start its gift channels are added before the editions are chosen.
 */
import { energy_left, shares_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Brawls } from './arena/Brawls'
import { BRAWL_GIFTS, SEATS } from './brawl_rules'

declare module './JingJiProxy' {
  interface JingJiProxy extends Brawls {}
}

const arena = () => retrv('JingJiProxy')

/**
 * Keeps the values of the two seats, so [80, 55, 0] becomes "80|55".
 */
const of_both = (values: readonly number[]): string => values.slice(0, SEATS.length).join('|')

export const feature: Feature = {
  reports: {
    [battle_mode.ldzz]: {
      t: OZ_NETS.CS_DX_JS,
      // The stored report is spread first, so the measured values below replace fields of the same
      // name.
      fields: (b) => ({
        ...arena().brawl_report,
        self_hp: of_both(shares_left(b, 1)),
        other_hp: of_both(shares_left(b, -1)),
        anger: of_both(energy_left(b, 1)),
        toAnger: of_both(energy_left(b, -1)),
      }),
    },
  },
  state: { JingJiProxy: () => new Brawls() },
  start() {
    retrv('UnionProxy').gift_channels.push(...BRAWL_GIFTS)
    // The schedule was there before the arenas.
    retrv('Acty2Proxy').choose_editions()
  },
  once: { [OZ_NETS.CS_DX_MAIN]: 1000 },
  command: {
    [OZ_NETS.SC_KFLD_AWARD]: (reply) => arena().brawl_claimed(reply),
    [OZ_NETS.SC_KFLD_BJI]: (reply) => arena().brawl_fed(reply),
    [OZ_NETS.SC_KFLD_YKZS]: (reply) => arena().brawl_summoned(reply),
    [OZ_NETS.SC_KFLD_MYTP]: (reply) => arena().brawl_item_set(reply),
    [OZ_NETS.SC_KFLD_ZYFRESH]: (reply) => arena().boons_renewed(reply),
  },
}
