import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/system/answer'
import { XinWuProxy } from './XinWuProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    XinWuProxy: XinWuProxy
  }
}

const keepsakes = () => retrv('XinWuProxy')

export const feature: Feature = {
  state: { XinWuProxy: () => new XinWuProxy() },
  command: {
    [OZ_NETS.SC_XINWU_HERO_INFO]: (reply) => keepsakes().init_hero_xinwu(reply),
    [OZ_NETS.SC_XINWU_SX]: answer<'SC_XINWU_SX'>({
      0: 'err01',
      2: 'xinwu020',
      3: 'xinwu001',
      1: (reply) => keepsakes().xinwu_sx_succ(reply),
    }),
    [OZ_NETS.SC_XINWU_SJ]: answer<'SC_XINWU_SJ'>({
      0: 'err01',
      2: 'h0078',
      1: (reply) => keepsakes().xinwu_sj_succ(reply),
    }),
    [OZ_NETS.SC_XINWU_KQ]: answer<'SC_XINWU_KQ'>({
      0: 'err01',
      2: 'xinwu004',
      3: 'xinwu005',
      4: 'xinwu001',
      1: (reply) => keepsakes().xinwu_duihuan(reply),
    }),
    [OZ_NETS.SC_XINWU_CL_LOCK]: answer<'SC_XINWU_CL_LOCK'>({
      0: 'err01',
      2: 'xinwu032',
      3: 'xinwu033',
      4: 'xinwu034',
      1: (reply) => keepsakes().xinwu_shangsuo(reply),
    }),
    [OZ_NETS.SC_XINWU_CL]: answer<'SC_XINWU_CL'>({
      0: 'err01',
      2: 'xinwu032',
      3: 'xinwu036',
      4: 'xinwu037',
      5: 'xinwu039',
      6: 'xinwu025',
      7: 'xinwu040',
      8: 'xinwu040',
      1: (reply) => keepsakes().xinwu_cuilian(reply),
    }),
    [OZ_NETS.SC_XINWU_CL_XZ]: answer<'SC_XINWU_CL_XZ'>({
      0: 'err01',
      2: 'xinwu042',
      1: (reply) => keepsakes().xinwu_cuilian_xz(reply),
    }),
    [OZ_NETS.SC_XINWU_CHUN_FJ]: answer<'SC_XINWU_CHUN_FJ'>({
      0: 'err01',
      2: 'xinwu053',
      1: (reply) => keepsakes().xw_chun_fj(reply),
    }),
    [OZ_NETS.SC_XINWU_JL]: answer<'SC_XINWU_JL'>({
      0: 'err01',
      1: 'xinwujl08',
      2: 'xinwujl09',
      3: 'h0078',
      4: (reply) => keepsakes().xinwu_jinglian(reply),
    }),
    [OZ_NETS.SC_XINWU_TFSX]: answer<'SC_XINWU_TFSX'>({
      0: (reply) => keepsakes().xw_tfsx(reply),
      other: entry_by_state('xinwutfsx'),
    }),
    [OZ_NETS.SC_XINWU_ZS]: answer<'SC_XINWU_ZS'>({
      0: 'err01',
      1: 'zs13',
      2: 'zs09',
      3: 'zs10',
      4: 'znzban010',
      5: (reply) => keepsakes().xw_zs(reply),
    }),
  },
  home: [
    {
      asks: [{ t: OZ_NETS.CS_XINWU_HERO_INFO }],
      tables: ['gem_cig', 'csjx_cig', 'hsfz_cig', 'KEEPSAKE_STAR', 'ITEMAWARDS', 'CMWDUNLOCK', 'HEROSUPPORTMAIN'],
    },
  ],
  once: { [OZ_NETS.CS_XINWU_HERO_INFO]: 'never' },
}
