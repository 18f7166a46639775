import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { Formations } from './Formations'
import { reset } from './formation_rules'

declare module '../HeroProxy' {
  interface HeroProxy extends Formations {}
}

const heroes = () => retrv('HeroProxy')

export const feature: Feature = {
  state: { HeroProxy: () => new Formations() },
  command: {
    [OZ_NETS.SC_ZHENFA_GET_DUILIE]: (reply) => heroes().get_team_zhenfa(reply),
    [OZ_NETS.SC_ZHENFA_SUIPIAN_FENJIE]: answer<'SC_ZHENFA_SUIPIAN_FENJIE'>({
      0: 'shitu51',
      1: 'acty_sd007',
      2: (_, { request }) => heroes().zhenfa_spfj(request),
    }),
    [OZ_NETS.SC_ZHENFA_DH]: answer<'SC_ZHENFA_DH'>({
      0: 'err01',
      1: ['h0081', (reply) => heroes().mix_zhenfa(reply)],
      2: 'zhenfa07.0',
      3: 'zhenfa06.1',
      4: 'znqh6',
    }),
    [OZ_NETS.SC_ZHENFA_UP]: answer<'SC_ZHENFA_UP'>({
      0: 'err01',
      1: (reply, { request }) => heroes().update_zhenfa(reply, request),
      2: 'zhenfa07.1',
      3: 'zhenfa06.0',
      4: 'znqh6',
    }),
    [OZ_NETS.SC_ZF_EYESJ]: answer<'SC_ZF_EYESJ'>({
      0: 'err01',
      1: 'zhenfa07.1',
      2: 'zfyan07',
      3: 'znqh5',
      4: (reply, { request }) => heroes().update_zfyan(reply, request),
    }),
    [OZ_NETS.SC_ZHENFA_JINGLIAN_SHENGJI]: answer<'SC_ZHENFA_JINGLIAN_SHENGJI'>({
      0: 'err01',
      1: 'zhenfa07.1',
      2: 'zhenfa19.2',
      3: 'zhenfa19.0',
      4: 'shitu51',
      5: 'zhenfa19.1',
      6: 'znqh6',
      7: (reply, { request }) => heroes().zhenfa_jl(reply, request),
    }),
    [OZ_NETS.SC_ZJUE_SJ]: answer<'SC_ZJUE_SJ'>({
      0: 'err01',
      1: 'zhenfa07.1',
      2: 'zhenfaj07',
      3: 'zhenfaj07',
      4: 'zhenfaj07',
      5: 'zhenfaj15',
      6: 'znqh6',
      7: (reply, { request }) => heroes().zjue_sj(reply, request),
    }),
    [OZ_NETS.SC_ZHENFA_CHONGZHI]: answer<'SC_ZHENFA_CHONGZHI'>({
      0: 'acty153108.0',
      1: (_, { request }) => heroes().zhenfa_chongzhi(request),
      2: 'master39',
    }),
    [OZ_NETS.SC_ZHENJUE_CZ]: answer<'SC_ZHENJUE_CZ'>({
      0: 'acty153108.0',
      1: ({ way_id, type }) =>
        heroes().zhenfa_chongzhi({ way_id, type: type === reset.refining ? reset.refining : reset.eyes }),
      2: 'master39',
    }),
    [OZ_NETS.SC_ZHENFA_SUIPIAN_DH]: answer<'SC_ZHENFA_SUIPIAN_DH'>({
      0: 'err01',
      1: ['h0192', (_, { request }) => heroes().zf_zhuanhua_hp(request)],
      2: 'h0191',
    }),
    [OZ_NETS.SC_ZHENFA_SET_DUILIE]: answer<'SC_ZHENFA_SET_DUILIE'>({
      0: 'err01',
      1: (reply) => heroes().set_team_zhenfa(reply),
      2: 'zhenfa07.1',
      3: 'zhenfa07.3',
      4: 'zhenfa07.4',
    }),
    [OZ_NETS.SC_ZHENFAJJ_JJ]: answer<'SC_ZHENFAJJ_JJ'>({
      1: (reply, { request }) => heroes().zhenfajj_jj(reply, request),
      3: 'sq15',
    }),
  },
}
