/*
 * Gives the facade a factory for AVGProxy and adds its type to Proxies.
 */
import type { Feature } from '#core/facade/feature'
import { AVGProxy } from './AVGProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    AVGProxy: AVGProxy
  }
}

export const feature: Feature = { state: { AVGProxy: () => new AVGProxy() } }
