import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'
import { is_running } from '../entry'
import { STONES, WHEEL } from './rules'
import { Stones } from './Stones'
import { Wheel } from './Wheel'

declare module '../ActyProxy' {
  interface ActyProxy extends Wheel, Stones {}
}

const classics = () => retrv('ActyProxy')

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => join({}, new Wheel(), new Stones()) },
  command: {
    [OZ_NETS.SC_ZHUANPAN_INFO]: answer<'SC_ZHUANPAN_INFO'>({ 1: (reply) => classics().init_zhuanpan(reply) }),
    [OZ_NETS.SC_ZHUANPAN_CHOU]: answer<'SC_ZHUANPAN_CHOU'>({
      0: 'p0013',
      1: () => classics().ask_for_gold(),
      2: (reply) => classics().zhuanpan_chou_cb(reply),
    }),
    [OZ_NETS.SC_ZHUANPAN_DH]: answer<'SC_ZHUANPAN_DH'>({
      0: 'p0013',
      1: 'p0147',
      2: 'dbxys01',
      3: (reply, { request }) => classics().zhuanpan_duih_cb(reply, Number(request.id)),
    }),
    [OZ_NETS.SC_LINGSHI_INFO]: answer<'SC_LINGSHI_INFO'>({ 2: (reply) => classics().init_lingshi_cb(reply) }),
    [OZ_NETS.SC_LINGSHI_DUIH]: answer<'SC_LINGSHI_DUIH'>({
      0: 'p0013',
      1: 'wcls001',
      2: () => classics().ask_for_stones(),
      3: (reply) => classics().lingshi_duih_cb(reply),
    }),
  },
  events: [
    {
      acts: [WHEEL],
      asks: () => [{ t: OZ_NETS.CS_ZHUANPAN_INFO }],
      enter: () => fronts.pop_view('ActyZhuanPanAlert'),
    },
    {
      acts: [STONES],
      tables: ['LINGSHIDUIH'],
      asks: () => [{ t: OZ_NETS.CS_LINGSHI_INFO }],
      enter: () => fronts.pop_view('ActyLingShiAlert'),
      dot: (run) => is_running(run) && classics().lingshi_tishi,
    },
  ],
  once: { [OZ_NETS.CS_LINGSHI_INFO]: 'never' },
}
