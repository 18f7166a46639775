/*
 * Adds the donations to the shared UnionProxy, passes both replies on and has the tracks forgotten
 * through `endings`. At home the track tables are listed without a condition, while the request
 * for donations is due only with a guild.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Donations } from './Donations'
import { TRACK_TABLES } from './tracks'

declare module './UnionProxy' {
  interface UnionProxy extends Donations {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Donations() },
  start: () => union().endings.push(() => union().forget_tracks()),
  command: {
    [OZ_NETS.SC_UNION_DONATE_INFO]: (reply) => union().union_donates_cb(reply),
    [OZ_NETS.SC_UNION_DONATE]: (reply) => union().union_donate_cb(reply),
  },
  home: [
    { tables: Object.values(TRACK_TABLES) },
    { asks: [{ t: OZ_NETS.CS_UNION_DONATE_INFO }], due: () => !!union().union_id },
  ],
}
