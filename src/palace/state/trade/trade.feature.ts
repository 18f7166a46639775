/*
 * Sets up the TradeProxy and leads the three trade replies to it.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { TradeProxy } from './TradeProxy'

/**
 * Adds the proxy to the known names, which lets `retrv` below give back its type.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    TradeProxy: TradeProxy
  }
}

const trade = () => retrv('TradeProxy')

export const feature: Feature = {
  state: { TradeProxy: () => new TradeProxy() },
  command: {
    [OZ_NETS.SC_TRADE_MAIN]: (reply) => trade().trade_info_init(reply),
    [OZ_NETS.SC_TRADE_TS]: (reply) => trade().on_trade(reply),
    [OZ_NETS.SC_TRADE_QBTS]: (reply) => trade().on_trade_qbts(reply),
  },
}
