import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state, error_with_state } from '#core/system/answer'
import { SideLines } from './SideLines'

declare module './HeroProxy' {
  interface HeroProxy extends SideLines {}
}

const heroes = () => retrv('HeroProxy')

export const feature: Feature = {
  state: { HeroProxy: () => new SideLines() },
  command: {
    [OZ_NETS.SC_CSJX_LDJH]: answer<'SC_CSJX_LDJH'>({
      0: ['scfy136.0', (reply) => heroes().onCsjxLDJH(reply)],
      other: entry_by_state('scfy136'),
    }),
    [OZ_NETS.SC_CSJX_LDSJ]: answer<'SC_CSJX_LDSJ'>({
      0: ['scfy137.0', (reply) => heroes().onCsjxLDSJ(reply)],
      other: entry_by_state('scfy137'),
    }),
    [OZ_NETS.SC_LDZB]: answer<'SC_LDZB'>({ 1: (reply) => heroes().onLDZBcb(reply), other: entry_by_state('ldzb05') }),
    [OZ_NETS.SC_YCFS_USE]: answer<'SC_YCFS_USE'>({
      2: ['ycfs04.2', (reply) => heroes().ycfs_use_cb(reply)],
      4: ['ycfs04.4', (reply) => heroes().ycfs_use_cb(reply)],
      other: entry_by_state('ycfs04'),
    }),
    [OZ_NETS.SC_CSJX_LDSQ]: answer<'SC_CSJX_LDSQ'>({
      1: (reply) => heroes().on_ldsq_cb(reply),
      other: entry_by_state('ldsq10'),
    }),
    [OZ_NETS.SC_CSJX_JSTH]: answer<'SC_CSJX_JSTH'>({
      1: (reply) => heroes().on_jsth_cb(reply),
      other: entry_by_state('ldsq19'),
    }),
    [OZ_NETS.SC_CSJX_SYXX]: answer<'SC_CSJX_SYXX'>({
      1: (_, { request }) => heroes().on_syxx_cb(request),
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_YW_UNLOCK]: answer<'SC_CSJX_YW_UNLOCK'>({
      0: (reply) => heroes().on_yw_up(reply),
      other: entry_by_state('yw06'),
    }),
    [OZ_NETS.SC_CSJX_YW_UP]: answer<'SC_CSJX_YW_UP'>({
      0: (reply) => heroes().on_yw_up(reply),
      other: entry_by_state('yw07'),
    }),
    [OZ_NETS.SC_510_JIE]: answer<'SC_510_JIE'>({
      4: 'zhenfaj12',
      5: (reply) => heroes().on510jie(reply),
      other: error_with_state,
    }),
    [OZ_NETS.SC_510_UP]: answer<'SC_510_UP'>({
      3: 'scfy040',
      4: (reply) => heroes().on510up(reply),
      other: error_with_state,
    }),
    [OZ_NETS.SC_510_RESET]: answer<'SC_510_RESET'>({ 0: 'err01', 1: (_, { request }) => heroes().on510reset(request) }),
    [OZ_NETS.SC_510_SORT]: answer<'SC_510_SORT'>({ 0: 'err01', 1: (_, { request }) => heroes().on510sort(request) }),
    [OZ_NETS.SC_510_TY]: answer<'SC_510_TY'>({ 0: 'err01', 1: (_, { request }) => heroes().on510ty(request) }),
  },
}
