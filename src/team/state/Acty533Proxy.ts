import type { Explorations } from './explorations/Explorations'

/** The digs, the jigsaw and the cities. Their own topics join it in their feature files. */
export interface Acty533Proxy extends Explorations {}

declare module '#core/facade/proxies' {
  interface Proxies {
    Acty533Proxy: Acty533Proxy
  }
}
