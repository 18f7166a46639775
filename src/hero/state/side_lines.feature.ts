/*
 * Adds SideLines to HeroProxy and decides, by the state of a server reply, what is done with it.
 * The outcome that means success leads to a method of HeroProxy, which gets either the reply or
 * the request it answers. Other outcomes lead to a text or to a general fallback, and the hero
 * records are not touched from here.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer, entry_by_state, error_with_state } from '#core/net/answer'
import {
  bond_growth,
  bond_opening,
  effect_change,
  lamp_growth,
  lamp_lighting,
  sacred_growth,
  sacred_image_opening,
  six_paths_growth,
  six_paths_opening,
  six_paths_wearing,
} from './outcomes'
import { SideLines } from './SideLines'

declare module './HeroProxy' {
  interface HeroProxy extends SideLines {}
}

/**
 * Looked up at each call, so the table below can be built before the proxy exists.
 */
const heroes = () => retrv('HeroProxy')

export const feature: Feature = {
  state: { HeroProxy: () => new SideLines() },
  command: {
    [OZ_NETS.SC_CSJX_LDJH]: answer<'SC_CSJX_LDJH'>({
      [six_paths_opening.done]: ['scfy136.0', (reply) => heroes().onCsjxLDJH(reply)],
      other: entry_by_state('scfy136'),
    }),
    [OZ_NETS.SC_CSJX_LDSJ]: answer<'SC_CSJX_LDSJ'>({
      [six_paths_growth.done]: ['scfy137.0', (reply) => heroes().onCsjxLDSJ(reply)],
      other: entry_by_state('scfy137'),
    }),
    [OZ_NETS.SC_LDZB]: answer<'SC_LDZB'>({
      [six_paths_wearing.done]: (reply) => heroes().onLDZBcb(reply),
      other: entry_by_state('ldzb05'),
    }),
    [OZ_NETS.SC_YCFS_USE]: answer<'SC_YCFS_USE'>({
      [effect_change.put_on]: ['ycfs04.2', (reply) => heroes().ycfs_use_cb(reply)],
      [effect_change.taken_off]: ['ycfs04.4', (reply) => heroes().ycfs_use_cb(reply)],
      other: entry_by_state('ycfs04'),
    }),
    [OZ_NETS.SC_CSJX_LDSQ]: answer<'SC_CSJX_LDSQ'>({
      [sacred_growth.done]: (reply) => heroes().on_ldsq_cb(reply),
      other: entry_by_state('ldsq10'),
    }),
    [OZ_NETS.SC_CSJX_JSTH]: answer<'SC_CSJX_JSTH'>({
      [sacred_image_opening.done]: (reply) => heroes().on_jsth_cb(reply),
      other: entry_by_state('ldsq19'),
    }),
    [OZ_NETS.SC_CSJX_SYXX]: answer<'SC_CSJX_SYXX'>({
      // The method gets the request and not the reply, so the change is made from what was asked.
      [plain_outcome.done]: (_, { request }) => heroes().on_syxx_cb(request),
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_YW_UNLOCK]: answer<'SC_CSJX_YW_UNLOCK'>({
      // Opening and growth of a bond end in the same method, so a change to on_yw_up affects both
      // replies.
      [bond_opening.done]: (reply) => heroes().on_yw_up(reply),
      other: entry_by_state('yw06'),
    }),
    [OZ_NETS.SC_CSJX_YW_UP]: answer<'SC_CSJX_YW_UP'>({
      [bond_growth.done]: (reply) => heroes().on_yw_up(reply),
      other: entry_by_state('yw07'),
    }),
    [OZ_NETS.SC_510_JIE]: answer<'SC_510_JIE'>({
      [lamp_lighting.short]: 'zhenfaj12',
      [lamp_lighting.done]: (reply) => heroes().on510jie(reply),
      other: error_with_state,
    }),
    [OZ_NETS.SC_510_UP]: answer<'SC_510_UP'>({
      [lamp_growth.short]: 'scfy040',
      // Here, as with lighting, the outcome short has a text of its own and calls no method.
      [lamp_growth.done]: (reply) => heroes().on510up(reply),
      other: error_with_state,
    }),
    [OZ_NETS.SC_510_RESET]: answer<'SC_510_RESET'>({
      [plain_outcome.refused]: 'err01',
      // This reply and the two after it list just refused and done, with no fallback; a further
      // outcome needs its own entry. The method works from the request here too.
      [plain_outcome.done]: (_, { request }) => heroes().on510reset(request),
    }),
    [OZ_NETS.SC_510_SORT]: answer<'SC_510_SORT'>({
      [plain_outcome.refused]: 'err01',
      [plain_outcome.done]: (_, { request }) => heroes().on510sort(request),
    }),
    [OZ_NETS.SC_510_TY]: answer<'SC_510_TY'>({
      [plain_outcome.refused]: 'err01',
      [plain_outcome.done]: (_, { request }) => heroes().on510ty(request),
    }),
  },
}
