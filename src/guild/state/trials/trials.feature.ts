/*
 * Joins Trials to UnionProxy and passes the server's replies about the trial to its answers. A
 * battle of mode ghDungoen is reported with CS_UNIONTL_FIGHT and its stage_id, and why_no_trial
 * can refuse it beforehand. At home the state is asked for while union_id is set.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Trials } from './Trials'

declare module '../UnionProxy' {
  interface UnionProxy extends Trials {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Trials() },
  // Added to the endings of UnionProxy, so that the difficulty returns to 0 when they run.
  start: () => void union().endings.push(() => union().forget_trial()),
  command: {
    [OZ_NETS.SC_UNIONTL_MAIN]: (reply) => union().union_trial_cb(reply),
    [OZ_NETS.SC_UNIONTL_KAIQI]: (reply) => union().union_trial_kaiqi(reply),
    [OZ_NETS.SC_UNIONTL_FIGHT]: (reply) => union().union_trial_fight(reply),
    [OZ_NETS.SC_UNIONTL_SHAIRANK]: (reply) => union().union_trial_shairank(reply),
    [OZ_NETS.SC_UNIONTL_YJLQ]: (reply) => union().union_trial_yjlq(reply),
    [OZ_NETS.SC_UNIONTL_LQTQAWARD]: (reply) => union().cleared_award_cb(reply),
    [OZ_NETS.SC_UNIONTL_LQSHAI]: (reply) => union().struck_award_cb(reply),
    [OZ_NETS.SC_UNIONTL_LXDL_LQ]: (reply) => union().union_trial_lxdllq(reply),
    [OZ_NETS.SC_UNIONTL_CYXQ]: (reply) => union().union_trial_xq(reply),
  },
  reports: {
    [battle_mode.ghDungoen]: { t: OZ_NETS.CS_UNIONTL_FIGHT, fields: (b) => ({ stage_id: b.stage_id }) },
  },
  challenges: {
    [battle_mode.ghDungoen]: {
      // With testf nothing is checked. Otherwise undefined lets her fight, and a text or false
      // refuses.
      refusal: ({ testf }) => (testf ? undefined : union().why_no_trial()),
      preview: true,
      tables: ['GHTLSTAGE', 'GHTLBATTLE'],
    },
  },
  home: [
    {
      asks: [{ t: OZ_NETS.CS_UNIONTL_MAIN }],
      tables: ['GHTLSTAGE', 'GHTRIAL_DAILY'],
      due: () => !!union().union_id,
    },
  ],
}
