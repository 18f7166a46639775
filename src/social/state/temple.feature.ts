/*
 * Registers the temple's state as TempleProxy and types that name for lookups.
 */
import type { Feature } from '#core/facade/feature'
import { TempleProxy } from './TempleProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    TempleProxy: TempleProxy
  }
}

export const feature: Feature = { state: { TempleProxy: () => new TempleProxy() } }
