/*
 * Connects event 153, in which players pair up and share red packets, to the rest of the page.
 * Server replies enter through the command table: refusals become message keys, while outcomes
 * that change something go on to the single Pairs object behind Acty153Proxy. Many replies are
 * read together with the request that caused them, since the id of the proposal or packet is taken
 * from there. A packet mentioned in world chat goes another way: it is looked up on the server
 * first and only then turned into a chat message.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { answer, entry_by_state } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { ask_about, count, message } from '#social/state/chat/message'
import { packet_look, pair_blessing, proposal_answer, proposing } from '../outcomes'
import { packet_claim } from '../packets'
import { Pairs } from './Pairs'
import { PAIRS } from './records'

/**
 * Types only: this lets retrv('Acty153Proxy') return a Pairs. The object itself comes from the
 * state entry of the feature, and both must use the same name.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    Acty153Proxy: Pairs
  }
}

/**
 * Looked up at each use, not once on import, because the proxy need not exist yet when this module
 * is loaded.
 */
const pairs = () => retrv('Acty153Proxy')

export const feature: Feature = {
  state: { Acty153Proxy: () => new Pairs() },
  command: {
    [OZ_NETS.SC_153_MAIN]: (reply) => pairs().onMain(reply),
    [OZ_NETS.SC_153_SEND]: answer<'SC_153_SEND'>({
      [proposing.closed]: 'acty_msj28',
      [proposing.nobody]: 'err03',
      [proposing.paired]: 'acty15301',
      [proposing.taken]: 'acty15302',
      [proposing.no_ring]: 'acty15303',
      [proposing.twice]: 'acty15304',
      [proposing.herself]: 'acty15305',
      [proposing.no_friend]: 'acty15306',
      [proposing.resting]: 'acty15307',
      [proposing.other_rests]: 'acty15308',
      [proposing.done]: ['acty15310', (reply) => pairs().onSend(reply)],
    }),
    [OZ_NETS.SC_153_HANDLE]: answer<'SC_153_HANDLE'>({
      [proposal_answer.closed]: 'acty_msj28',
      [proposal_answer.unknown]: ['acty15309', () => pairs().force_fresh()],
      [proposal_answer.answered]: 'acty15322',
      [proposal_answer.void]: 'acty15321',
      // Declined and seen news both remove the proposal named in the request, but only this one
      // passes true as the second argument.
      [proposal_answer.declined]: (_, { request }) => pairs().onRemoved(Number(request.msg_id), true),
      [proposal_answer.no_friend]: 'acty15306',
      [proposal_answer.too_young]: 'acty15312',
      [proposal_answer.paired]: 'acty15301',
      [proposal_answer.no_ring]: 'acty15303',
      [proposal_answer.accepted]: (reply, { request }) => pairs().onAccepted(Number(request.msg_id), reply),
      [proposal_answer.news_gone]: 'kj014',
      [proposal_answer.news_known]: 'kj015',
      [proposal_answer.news_seen]: (_, { request }) => pairs().onRemoved(Number(request.msg_id)),
      [proposal_answer.resting]: 'acty15307',
      [proposal_answer.taken]: 'acty15302',
    }),
    [OZ_NETS.SC_153_RANK]: (reply) => pairs().onRank(reply),
    [OZ_NETS.SC_153_HBMAIN]: (reply) => pairs().hb_main(reply),
    [OZ_NETS.SC_153_HBLQ]: answer<'SC_153_HBLQ'>({
      [packet_claim.bad]: 'err01',
      // The id comes from the request and red_inf from the reply. Two other outcomes below,
      // opened_before and empty, hand the same pair to fresh_hongbao after their message, so a
      // failed claim still updates the packet.
      [packet_claim.opened]: ({ red_inf }, { request }) => pairs().hb_claimed(Number(request.id), red_inf),
      [packet_claim.over]: 'bhhd028',
      [packet_claim.none_left_today]: 'acty_hb017',
      [packet_claim.opened_before]: [
        'acty_hb002',
        ({ red_inf }, { request }) => pairs().fresh_hongbao(Number(request.id), red_inf),
      ],
      [packet_claim.expired]: 'acty_hb006',
      [packet_claim.empty]: [
        'acty_hb005',
        ({ red_inf }, { request }) => pairs().fresh_hongbao(Number(request.id), red_inf),
      ],
    }),
    [OZ_NETS.SC_153_HBINFO]: answer<'SC_153_HBINFO'>({
      [packet_look.gone]: 'err01',
      [packet_look.over]: 'bhhd028',
      // A reply without a list counts as one that nobody has claimed, so the window gets an empty
      // array.
      [packet_look.told]: ({ list = [], ...reply }, { request }) => {
        const id = Number(request.id)
        const known = pairs().red_packet.find((packet) => packet.id === id)
        // The order of the spreads matters: fields of the reply replace those of the known packet,
        // and id is the number from the request. A packet that is not in red_packet still opens,
        // with the reply alone. An id of 0 or one that is no number opens nothing.
        if (id) fronts.pop_view('Acty153HBView', { ...known, ...reply, list, id })
      },
    }),
    [OZ_NETS.SC_153_HBZFU]: answer<'SC_153_HBZFU'>({
      [pair_blessing.done]: (reply) => pairs().hb_blessed(reply),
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
      // The chat message carries only hb_id; giver and packet come from the reply to the question
      // in proof. If that reply has no such packet, the result is undefined and neither Pairs nor
      // the chat hears of it.
      means({ hb_id }, _, { red_packet = [] }) {
        const packet = red_packet.find(({ id }) => id === hb_id)
        if (!packet) return undefined
        pairs().hear_of(packet)
        retrv('ChatProxy').meet_all([packet.user_id])
        return { user_id: packet.user_id, content: '', other: { type: 'hongbao', hb_id } }
      },
    }),
  },
  web_notices: { [WEB_NOTICE.acty153]: [{ t: OZ_NETS.CS_153_MAIN, type: 1 }] },
  timers: {
    [auto_type.acty153]: () => pairs().auto_cb(),
  },
}
