import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { answer, entry_by_state } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'
import { ask_about, count, message } from '#social/state/chat/message'
import { Pairs } from './Pairs'
import { PAIRS } from './records'

declare module '#core/facade/proxies' {
  interface Proxies {
    Acty153Proxy: Pairs
  }
}

const pairs = () => retrv('Acty153Proxy')

export const feature: Feature = {
  state: { Acty153Proxy: () => new Pairs() },
  command: {
    [OZ_NETS.SC_153_MAIN]: (reply) => pairs().onMain(reply),
    [OZ_NETS.SC_153_SEND]: answer<'SC_153_SEND'>({
      0: 'acty_msj28',
      1: 'err03',
      2: 'acty15301',
      3: 'acty15302',
      4: 'acty15303',
      5: 'acty15304',
      6: 'acty15305',
      7: 'acty15306',
      8: 'acty15307',
      9: 'acty15308',
      10: ['acty15310', (reply) => pairs().onSend(reply)],
    }),
    [OZ_NETS.SC_153_HANDLE]: answer<'SC_153_HANDLE'>({
      0: 'acty_msj28',
      2: 'acty15322',
      3: 'acty15321',
      5: 'acty15306',
      6: 'acty15312',
      7: 'acty15301',
      8: 'acty15303',
      10: 'kj014',
      11: 'kj015',
      13: 'acty15307',
      14: 'acty15302',
      1: ['acty15309', () => pairs().force_fresh()],
      4: (_, { request }) => pairs().onRemoved(Number(request.msg_id), true),
      9: (reply, { request }) => pairs().onAccepted(Number(request.msg_id), reply),
      12: (_, { request }) => pairs().onRemoved(Number(request.msg_id)),
    }),
    [OZ_NETS.SC_153_RANK]: (reply) => pairs().onRank(reply),
    [OZ_NETS.SC_153_HBMAIN]: (reply) => pairs().hb_main(reply),
    [OZ_NETS.SC_153_HBLQ]: answer<'SC_153_HBLQ'>({
      0: 'err01',
      2: 'bhhd028',
      3: 'acty_hb017',
      5: 'acty_hb006',
      1: ({ red_inf }, { request }) => pairs().hb_claimed(Number(request.id), red_inf),
      4: ['acty_hb002', ({ red_inf }, { request }) => pairs().fresh_hongbao(Number(request.id), red_inf)],
      6: ['acty_hb005', ({ red_inf }, { request }) => pairs().fresh_hongbao(Number(request.id), red_inf)],
    }),
    [OZ_NETS.SC_153_HBINFO]: answer<'SC_153_HBINFO'>({
      0: 'err01',
      2: 'bhhd028',
      1: (reply, { request: { id } }) => id && fronts.pop_asked('Acty153HBView', { ...reply, id: Number(id) }),
    }),
    [OZ_NETS.SC_153_HBZFU]: answer<'SC_153_HBZFU'>({
      4: (reply) => pairs().hb_blessed(reply),
      other: entry_by_state('acty153108'),
    }),
  },
  events: [
    {
      acts: [PAIRS],
      asks: () => [{ t: OZ_NETS.CS_153_MAIN, type: 1 }],
      enter: () => fronts.scene_change('Acty153Screen'),
    },
  ],
  heard: {
    /** It stands under the name of who gave the packet, as the server has it. */
    'world hongbao': message({
      fields: { hb_id: count },
      asks: () => [{ t: OZ_NETS.CS_153_RANK, type: 0 }],
      proof: () => ask_about<'SC_153_HBMAIN'>({ t: OZ_NETS.CS_153_HBMAIN }),
      means({ hb_id }, _, { red_packet = [] }) {
        const packet = red_packet.find(({ id }) => id === hb_id)
        if (!packet) return undefined
        retrv('ChatProxy').meet_all([packet.user_id])
        return { user_id: packet.user_id, content: '', other: { type: 'hongbao', hb_id } }
      },
    }),
  },
  notices: { [WEB_NOTICE.acty153]: [{ t: OZ_NETS.CS_153_MAIN, type: 1 }] },
  timers: {
    [auto_type.acty153]: () => pairs().auto_cb(),
  },
}
