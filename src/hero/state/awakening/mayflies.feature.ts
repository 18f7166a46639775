import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { Mayflies } from './Mayflies'

declare module '../HeroProxy' {
  interface HeroProxy extends Mayflies {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Mayflies() },
  command: {
    [OZ_NETS.SC_MAYFLY_FJ]: answer<'SC_MAYFLY_FJ'>({ 0: 'err01', 1: (reply) => retrv('HeroProxy').mayfly_fj(reply) }),
  },
}
