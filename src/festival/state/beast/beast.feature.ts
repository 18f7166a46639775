/*
 * Makes one Beast object the state behind Acty2Proxy and hands it the eight SC_DNS answers,
 * looking it up afresh for each. An act counts as an edition once dns29 has a text for it, so no
 * list of acts is kept here.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { is_beast } from './acts'
import { Beast } from './Beast'

declare module '#activity/state/Acty2Proxy' {
  // Merges types only; the object that really has these members comes from the state entry below.
  interface Acty2Proxy extends Beast {}
}

const events = () => retrv('Acty2Proxy')

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Beast() },
  once: { [OZ_NETS.CS_DNS_MAIN]: 1000 },
  command: {
    [OZ_NETS.SC_DNS_MAIN]: (reply) => events().on_danianshou_main(reply),
    [OZ_NETS.SC_DNS_FIGHT]: (reply) => events().on_danianshou_fight(reply),
    [OZ_NETS.SC_DNS_ZY]: (reply) => events().on_danianshou_zy(reply),
    [OZ_NETS.SC_DNS_FUHUO]: (reply) => events().on_danianshou_fh(reply),
    [OZ_NETS.SC_DNS_CFSKILL]: (reply) => events().on_dns_chufa(reply),
    [OZ_NETS.SC_DNS_LIKE]: (reply) => events().on_dns_rank_like(reply),
    [OZ_NETS.SC_DNS_RANK]: (reply) => events().on_dns_rank(reply),
    [OZ_NETS.SC_DNS_AWARD]: (reply) => events().on_dns_award(reply),
  },
  events: [
    {
      acts: ({ act_id }) => is_beast(act_id),
      tables: ['ACTY146_TASK', 'ACTY146_LIBAO', 'ACTNIANKEEPSAKE'],
      asks: (run) => [{ t: OZ_NETS.CS_DNS_MAIN, act_id: run.act_id }],
      at_once: true,
      enter: ({ act_id }) => fronts.enter_by({ t: OZ_NETS.CS_DNS_MAIN, act_id }),
      // The key follows the act that the state holds, not the run: 264 gives acty264_nian.
      dot: () => !!fronts.get_tishi(`acty${events().act_nian_id}_nian`),
    },
  ],
}
