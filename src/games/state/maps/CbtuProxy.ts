import type { Maps } from './Maps'
import type { Secrets } from './Secrets'

/** Treasure maps, and secret ones. */
export interface CbtuProxy extends Maps, Secrets {}

declare module '#core/facade/proxies' {
  interface Proxies {
    CbtuProxy: CbtuProxy
  }
}
