/*
 * Puts the guild's assembly into the shared UnionProxy and ties its event and server messages to
 * it. Replies go through `command` to the proxy, except the ranking, which opens its view straight
 * from the reply. Both of the event's requests carry the same act id, and without a guild neither
 * is sent.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { as_member, enter_assembly } from '../doors'
import { Assembly } from './Assembly'
import { ASSEMBLIES } from './rules'

declare module '../UnionProxy' {
  interface UnionProxy extends Assembly {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Assembly() },
  start: () => void union().endings.push(() => union().forget_assembly()),
  at_home: () => union().light_assembly(),
  events: [
    {
      acts: ASSEMBLIES,
      tables: ['ACTY146_LIBAO', 'ACTY146_TASK', 'ACTY146_BOX', 'ACTY146_AWARD', 'ACTY146_AWARD_COST'],
      at_once: ASSEMBLIES,
      // Without a guild she is led to the guild's own entry with `jz_main`, so the wish to see the
      // assembly is not kept.
      enter: () => as_member(enter_assembly),
      family: ASSEMBLIES,
      asks: ({ id: act_id }) =>
        union().union_id
          ? [
              { t: OZ_NETS.CS_UNION_ASSEMBLY, act_id },
              { t: OZ_NETS.CS_ASSEMBLY_HB_MAIN, act_id },
            ]
          : [],
      dot_when_over: true,
      scheduled: () => union().light_assembly(),
      turned: () => union().light_assembly(),
      // What anybody has paid unlocks the packs of all.
      paid: () => {
        // An `assembly_id` of 0 or a missing guild ends it here, with no request.
        const act_id = retrv('ChatProxy').assembly_id
        if (act_id && union().union_id) fronts.cs_data({ t: OZ_NETS.CS_UNION_ASSEMBLY, act_id, skip: true })
      },
    },
  ],
  command: {
    [OZ_NETS.SC_UNION_ASSEMBLY]: (reply) => union().on_assembly_main(reply),
    [OZ_NETS.SC_ASSEMBLY_HB_MAIN]: (reply) => union().on_packets(reply),
    [OZ_NETS.SC_ASSEMBLY_HB_SEND]: (reply) => union().on_sent(reply),
    [OZ_NETS.SC_ASSEMBLY_HB_RECV]: (reply, { request }) => union().on_opened(reply, request),
    [OZ_NETS.SC_ASSEMBLY_HB_RANK]: (reply) => fronts.fresh_view(reply, 'UnionHBRankAlert'),
  },
}
