import type { Challenge } from './Challenge'
import type { Feast } from './Feast'
import type { Guests } from './Guests'
import type { Kitchen } from './Kitchen'

/** The cooking feast: her own, her kitchen, and those of others. */
export interface ActyZXSYProxy extends Feast, Kitchen, Guests, Challenge {}

declare module '#core/facade/proxies' {
  interface Proxies {
    ActyZXSYProxy: ActyZXSYProxy
  }
}
