/*
 * Fills `gift_channels` at start and hands the server's gift answers to whichever object
 * `taker_of_gifts` picks for the channel asked about. Boxes and logs are dropped through
 * `endings`, and whenever `look` finds her without a guild.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { REALM_GIFTS, WAR_GIFTS } from './channels'
import { Gifts } from './Gifts'

declare module '../UnionProxy' {
  interface UnionProxy extends Gifts {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Gifts() },
  start() {
    union().gift_channels.push(REALM_GIFTS, ...WAR_GIFTS)
    union().endings.push(() => union().forget_gifts())
  },
  look: () => {
    if (!union().union_id) union().forget_gifts()
  },
  command: {
    [OZ_NETS.SC_JZSZ_RANK]: (reply) => union().taker_of_gifts().on_union_jzsz_rank(reply),
    [OZ_NETS.SC_JZSZ_SEND]: (reply) => union().taker_of_gifts().on_union_jzsz_send(reply),
    [OZ_NETS.SC_JZSZ_RECV]: (reply) => union().taker_of_gifts().on_union_jzsz_recv(reply),
    // Logs skip `taker_of_gifts`, since `GiftAnswers` has no method for them.
    [OZ_NETS.SC_JZSZ_LOG]: (reply) => union().on_union_jzsz_log(reply),
  },
}
