/*
 * Adds the `Exchanges` state to the arenas' proxy and passes the server's answer to a purchase on
 * to its `exchange_cb`.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Exchanges } from './arena/Exchanges'

declare module './JingJiProxy' {
  interface JingJiProxy extends Exchanges {}
}

export const feature: Feature = {
  later: true,
  state: { JingJiProxy: () => new Exchanges() },
  command: {
    [OZ_NETS.SC_ZXSY_BUY]: (reply) => retrv('JingJiProxy').exchange_cb(reply),
  },
}
