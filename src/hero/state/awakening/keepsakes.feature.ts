/*
 * Registers `XinWuProxy`, which keeps the keepsakes, and sends it the server's replies about them.
 * The first reply goes to the proxy as it is; the others pass through `answer`, where a refusal is
 * turned into a text and only `done` reaches the proxy. Each of these handlers needs nothing but
 * the reply, so the request is never consulted. The `home` entry names the request for the heroes'
 * keepsakes and the tables listed with it.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import {
  keepsake_breakdown,
  keepsake_choice,
  keepsake_draw,
  keepsake_exchange,
  keepsake_growth,
  keepsake_lock,
  keepsake_making,
  keepsake_refining,
  keepsake_star,
  keepsake_talent,
} from './outcomes'
import { XinWuProxy } from './XinWuProxy'

/**
 * Keepsakes have a proxy of their own, so a new key is added to `Proxies` instead of merging
 * methods into `HeroProxy`. `retrv('XinWuProxy')` gets its type from here.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    XinWuProxy: XinWuProxy
  }
}

/**
 * Fetched anew for each reply, so no instance is held from the time of import.
 */
const keepsakes = () => retrv('XinWuProxy')

export const feature: Feature = {
  state: { XinWuProxy: () => new XinWuProxy() },
  command: {
    // No outcomes are told apart here: whatever arrives is given to `init_hero_xinwu`.
    [OZ_NETS.SC_XINWU_HERO_INFO]: (reply) => keepsakes().init_hero_xinwu(reply),
    [OZ_NETS.SC_XINWU_SX]: answer<'SC_XINWU_SX'>({
      [keepsake_star.bad]: 'err01',
      [keepsake_star.top]: 'xinwu020',
      [keepsake_star.short]: 'xinwu001',
      [keepsake_star.done]: (reply) => keepsakes().xinwu_sx_succ(reply),
    }),
    [OZ_NETS.SC_XINWU_SJ]: answer<'SC_XINWU_SJ'>({
      [keepsake_growth.bad]: 'err01',
      [keepsake_growth.short]: 'h0078',
      [keepsake_growth.done]: (reply) => keepsakes().xinwu_sj_succ(reply),
    }),
    [OZ_NETS.SC_XINWU_KQ]: answer<'SC_XINWU_KQ'>({
      [keepsake_making.bad]: 'err01',
      [keepsake_making.none]: 'xinwu004',
      [keepsake_making.twice]: 'xinwu005',
      [keepsake_making.short]: 'xinwu001',
      [keepsake_making.done]: (reply) => keepsakes().xinwu_duihuan(reply),
    }),
    [OZ_NETS.SC_XINWU_CL_LOCK]: answer<'SC_XINWU_CL_LOCK'>({
      [keepsake_lock.bad]: 'err01',
      [keepsake_lock.unknown]: 'xinwu032',
      [keepsake_lock.no_seat]: 'xinwu033',
      [keepsake_lock.too_many]: 'xinwu034',
      [keepsake_lock.done]: (reply) => keepsakes().xinwu_shangsuo(reply),
    }),
    [OZ_NETS.SC_XINWU_CL]: answer<'SC_XINWU_CL'>({
      [keepsake_draw.bad]: 'err01',
      [keepsake_draw.unknown]: 'xinwu032',
      [keepsake_draw.short]: 'xinwu036',
      [keepsake_draw.too_poor]: 'xinwu037',
      [keepsake_draw.no_gold]: 'xinwu039',
      [keepsake_draw.few_stars]: 'xinwu025',
      [keepsake_draw.undecided]: 'xinwu040',
      [keepsake_draw.undecided_8]: 'xinwu040',
      // A roll and the decision about it are two commands: this one hands over the result of the
      // roll, and `SC_XINWU_CL_XZ` below the choice. Both undecided outcomes above share one text.
      [keepsake_draw.done]: (reply) => keepsakes().xinwu_cuilian(reply),
    }),
    [OZ_NETS.SC_XINWU_CL_XZ]: answer<'SC_XINWU_CL_XZ'>({
      [keepsake_choice.bad]: 'err01',
      [keepsake_choice.nothing]: 'xinwu042',
      [keepsake_choice.done]: (reply) => keepsakes().xinwu_cuilian_xz(reply),
    }),
    [OZ_NETS.SC_XINWU_CHUN_FJ]: answer<'SC_XINWU_CHUN_FJ'>({
      [keepsake_breakdown.bad]: 'err01',
      [keepsake_breakdown.bad_number]: 'xinwu053',
      [keepsake_breakdown.done]: (reply) => keepsakes().xw_chun_fj(reply),
    }),
    [OZ_NETS.SC_XINWU_JL]: answer<'SC_XINWU_JL'>({
      [keepsake_refining.bad]: 'err01',
      [keepsake_refining.unknown]: 'xinwujl08',
      [keepsake_refining.top]: 'xinwujl09',
      [keepsake_refining.short]: 'h0078',
      // Refining has its own ladder and outcomes, apart from the rolls of the seats above.
      [keepsake_refining.done]: (reply) => keepsakes().xinwu_jinglian(reply),
    }),
    [OZ_NETS.SC_XINWU_TFSX]: answer<'SC_XINWU_TFSX'>({
      [keepsake_talent.done]: ['xinwutfsx.0', (reply) => keepsakes().xw_tfsx(reply)],
      other: entry_by_state('xinwutfsx'),
    }),
    [OZ_NETS.SC_XINWU_ZS]: answer<'SC_XINWU_ZS'>({
      [keepsake_exchange.bad]: 'err01',
      [keepsake_exchange.other_star]: 'zs13',
      [keepsake_exchange.low_talent]: 'zs09',
      [keepsake_exchange.other_talent]: 'zs10',
      [keepsake_exchange.short]: 'znzban010',
      // The refusals above are told apart by star, talent and price, and none of them touches the
      // proxy.
      [keepsake_exchange.done]: (reply) => keepsakes().xw_zs(reply),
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
