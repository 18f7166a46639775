/*
 * Registers the embodiment state and hands it the server's replies. Most replies share one table
 * of outcomes, in which only the done outcome reaches the state. The soul exchange has its own
 * table, and its done handler works from the request's transfer_data, not from the reply.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { HuaShenProxy } from './HuaShenProxy'
import { embodiment_change, soul_exchange } from './outcomes'

declare module '#core/facade/proxies' {
  interface Proxies {
    HuaShenProxy: HuaShenProxy
  }
}

const embodiments = () => retrv('HuaShenProxy')

/**
 * Every reply that goes through here is typed as SC_HUASHEN_HC, so a handler sees only that shape.
 * A new reply belongs here only if it shares both the shape and these outcome codes.
 */
const outcome = (done: (reply: Replies['SC_HUASHEN_HC']) => void) =>
  answer<'SC_HUASHEN_HC'>({
    [embodiment_change.bad]: 'err01',
    [embodiment_change.done]: done,
    [embodiment_change.short]: 'znzban010',
    [embodiment_change.top]: 'ly011',
    [embodiment_change.too_poor]: 'znqh6',
  })

export const feature: Feature = {
  state: { HuaShenProxy: () => new HuaShenProxy() },
  command: {
    // The list is passed on directly, with no outcome to tell apart.
    [OZ_NETS.SC_HUASHEN_INFO]: (reply) => embodiments().init_hs_info(reply),
    [OZ_NETS.SC_HUASHEN_HC]: outcome((reply) => embodiments().hc_callback(reply)),
    [OZ_NETS.SC_HUASHEN_LVLUP]: outcome((reply) => embodiments().hsLvlUp_callback(reply)),
    [OZ_NETS.SC_HUASHEN_BIND]: outcome((reply) => embodiments().bind_hs_callback(reply)),
    [OZ_NETS.SC_HUASHEN_TRANSFORM]: answer<'SC_HUASHEN_TRANSFORM'>({
      [soul_exchange.bad]: 'err01',
      [soul_exchange.done]: ['h0192', (_, { request }) => embodiments().hshp_transfrom_cb(request.transfer_data)],
      [soul_exchange.short]: 'h0191',
    }),
    [OZ_NETS.SC_HS_JH]: outcome((reply) => embodiments().activate_side(reply)),
    [OZ_NETS.SC_HS_XL]: outcome((reply) => embodiments().fresh_side(reply)),
    [OZ_NETS.SC_HS_SAVE]: outcome((reply) => embodiments().fresh_side(reply)),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_HUASHEN_INFO }], module: MODULE_NAME.embodiment }],
  once: { [OZ_NETS.CS_HUASHEN_INFO]: 'never' },
}
