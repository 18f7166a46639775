/*
 * Routes the red packet replies to the state on ActyProxy. Opening a packet takes two exchanges:
 * the answer to the claim updates the lists and asks for the packet's details, and the reply to
 * that pops it up.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { packet_claim } from '../packets'
import { GoldPackets } from './GoldPackets'
import { GOLD_PACKETS, packet_sending } from './packets'

declare module '../ActyProxy' {
  interface ActyProxy extends GoldPackets {}
}

const packets = () => retrv('ActyProxy')

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => new GoldPackets() },
  command: {
    [OZ_NETS.SC_HONGBAO_MAIN]: (reply) => packets().hongbao_main(reply),
    // Uses up the flag that a claim has set, so a packet that is merely looked at later is not
    // shown as just opened.
    [OZ_NETS.SC_HONGBAO_CK]: (reply) => packets().show_hongbao(reply),
    [OZ_NETS.SC_HONGBAO_LQ]: answer<'SC_HONGBAO_LQ'>({
      [packet_claim.bad]: 'err01',
      // The id is taken from the request to find the packet in either list. This case also raises
      // lq_num by one; a packet opened before is refreshed without counting again.
      [packet_claim.opened]: ({ red_inf }, { request }) => packets().hongbao_lq_cb(Number(request.id), red_inf),
      [packet_claim.over]: 'bhhd028',
      [packet_claim.none_left_today]: 'acty_hb017',
      [packet_claim.opened_before]: [
        'acty_hb002',
        ({ red_inf }, { request }) => packets().fresh_hongbao(Number(request.id), red_inf),
      ],
      [packet_claim.expired]: 'acty_hb006',
      [packet_claim.empty]: 'acty_hb005',
    }),
    [OZ_NETS.SC_HONGBAO_FS]: answer<'SC_HONGBAO_FS'>({
      [packet_sending.none_left]: 'acty_hb016',
      [packet_sending.sent]: ['acty_hb008', (reply) => packets().hongbao_fs_cb(reply)],
      [packet_sending.over]: 'bhhd028',
    }),
  },
  events: [
    {
      acts: [GOLD_PACKETS],
      asks: () => [{ t: OZ_NETS.CS_HONGBAO_MAIN }],
      enter: () => fronts.scene_change('ActyHBScreen'),
    },
  ],
}
