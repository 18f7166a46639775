import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { Formations } from './Formations'

declare module '../HeroProxy' {
  interface HeroProxy extends Formations {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Formations() },
  command: {
    [OZ_NETS.SC_ZHENFA_GET_DUILIE]: (reply) => retrv('HeroProxy').get_team_zhenfa(reply),
    [OZ_NETS.SC_ZHENFA_SUIPIAN_FENJIE]: answer<'SC_ZHENFA_SUIPIAN_FENJIE'>({
      0: 'shitu51',
      1: 'acty_sd007',
      2: (reply) => retrv('HeroProxy').zhenfa_spfj(reply),
    }),
  },
}
