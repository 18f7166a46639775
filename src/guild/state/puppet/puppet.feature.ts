/*
 * Adds the puppet's state to the shared UnionProxy and routes each server reply about it to the
 * method that handles it. It also names the request that reports a fight in this battle mode, the
 * check that can refuse a challenge, and what the home view asks for.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Puppets } from './Puppets'

/**
 * This merges types only; the instance itself comes from the `state` entry below.
 */
declare module '../UnionProxy' {
  interface UnionProxy extends Puppets {}
}

/**
 * Looked up on each call, so nothing is fetched while the module loads.
 */
const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Puppets() },
  // `void` drops the new length that push returns.
  start: () => void union().endings.push(() => union().forget_puppet()),
  command: {
    [OZ_NETS.SC_UNIONPP_MAIN]: (reply) => union().union_puppet_main(reply),
    [OZ_NETS.SC_UNIONPP_FIGHT]: (reply) => union().union_puppet_fight_cb(reply),
    [OZ_NETS.SC_UNIONPP_AWARD_LQ]: (reply) => union().union_puppet_awardlq(reply),
    [OZ_NETS.SC_UNIONPP_AWARD_YJLQ]: (reply) => union().union_puppet_awardyjlq(reply),
    [OZ_NETS.SC_UNIONPP_MYRANK]: (reply) => union().union_puppet_myrank(reply),
    [OZ_NETS.SC_UNIONPP_MYRANK_LQ]: (reply) => union().union_puppet_myrank_lq(reply),
    [OZ_NETS.SC_UNIONPP_XQING]: (reply) => union().union_puppet_xq(reply),
    [OZ_NETS.SC_UNIONPP_GHRANK]: (reply) => union().union_puppet_ghrank(reply),
    [OZ_NETS.SC_UNIONPP_GHRANK_LQ]: (reply) => union().union_puppet_ghrank_lq(reply),
  },
  reports: { [battle_mode.jgsl]: { t: OZ_NETS.CS_UNIONPP_FIGHT } },
  challenges: { [battle_mode.jgsl]: { refusal: () => union().why_no_puppet(), tables: ['GHTRIALPUPPET'] } },
  home: [
    {
      asks: [{ t: OZ_NETS.CS_UNIONPP_MAIN }],
      tables: ['GHTRIALPUPPETACHIEVE', 'GHTLSUPPLYBUFF'],
      // Without a guild id the request is not due.
      due: () => !!union().union_id,
    },
  ],
}
