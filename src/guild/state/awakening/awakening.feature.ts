/*
 * Adds the awakenings to the shared UnionProxy and passes their four replies on to its handlers.
 * The main request at home is due only with a guild, and the clean-up joins `endings` at the
 * start.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Awakenings } from './Awakenings'

/**
 * Merges types only; `state` below supplies the members at run time, so both must name the same
 * class.
 */
declare module '../UnionProxy' {
  interface UnionProxy extends Awakenings {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Awakenings() },
  start: () => void union().endings.push(() => union().forget_awakenings()),
  command: {
    [OZ_NETS.SC_UNIONAWAKE_MAIN]: (reply) => union().on_unionawake_cb(reply),
    [OZ_NETS.SC_UNIONAWAKE_RANK]: (reply) => union().on_unionawake_rank_cb(reply),
    [OZ_NETS.SC_UNIONAWAKE_DZ]: (reply) => union().on_unionawake_dz_cb(reply),
    [OZ_NETS.SC_UNIONAWAKE_YJDZ]: (reply) => union().on_unionawake_yjdz_cb(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_UNIONAWAKE_MAIN }], tables: ['GHJXHERO'], due: () => !!union().union_id }],
}
