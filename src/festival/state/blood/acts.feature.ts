/*
 * Registers one BloodActs as Acty2Proxy and adds its members to that proxy's type.
 */
import type { Feature } from '#core/facade/feature'
import { BloodActs } from './BloodActs'

declare module '#activity/state/Acty2Proxy' {
  interface Acty2Proxy extends BloodActs {}
}

export const feature: Feature = {
  state: { Acty2Proxy: () => new BloodActs() },
}
