/*
 * Ties gem and treasure state to the server's messages. Four instances are joined into one
 * HeroProxy, and the command table hands each listed reply code to a method of that proxy, which
 * is looked up afresh when a reply comes. The home entry holds the two requests for gem and
 * treasure data. A new reply code needs both an entry in the table and a method on one of the
 * joined classes.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { GemReplies } from './GemReplies'
import { Gems } from './Gems'
import { TreasureReplies } from './TreasureReplies'
import { TreasureStock } from './TreasureStock'

/**
 * Only types are merged here; nothing is built at run time. The list has to match the instances
 * joined in the state below: a class named here alone gives calls that compile but find no method,
 * and one joined there alone has methods that typed code can't reach.
 */
declare module '../HeroProxy' {
  interface HeroProxy extends Gems, GemReplies, TreasureReplies, TreasureStock {}
}

export const feature: Feature = {
  state: { HeroProxy: () => join({}, new Gems(), new GemReplies(), new TreasureReplies(), new TreasureStock()) },
  command: {
    [OZ_NETS.SC_GEM_INFO]: (reply) => retrv('HeroProxy').init_gems(reply),
    [OZ_NETS.SC_GEM_AWARD]: (reply) => retrv('HeroProxy').gem_award(reply),
    [OZ_NETS.SC_GEM_LVUP]: (reply) => retrv('HeroProxy').gem_level_up(reply),
    // Two reply codes share this method, so a change to gem_star_up has to suit both. The same
    // goes for gem_born further down.
    [OZ_NETS.SC_GEM_STAR]: (reply) => retrv('HeroProxy').gem_star_up(reply),
    [OZ_NETS.SC_GEMCS_STAR]: (reply) => retrv('HeroProxy').gem_star_up(reply),
    [OZ_NETS.SC_GEM_FJ]: (reply) => retrv('HeroProxy').gem_fenjie(reply),
    [OZ_NETS.SC_GEM_EQUIP]: (reply) => retrv('HeroProxy').gem_equip(reply),
    [OZ_NETS.SC_GEM_DOWN]: (reply) => retrv('HeroProxy').gem_down(reply),
    [OZ_NETS.SC_GEM_BORN]: (reply) => retrv('HeroProxy').gem_born(reply),
    [OZ_NETS.SC_GEMCS_BORN]: (reply) => retrv('HeroProxy').gem_born(reply),
    [OZ_NETS.SC_GEM_XL]: (reply) => retrv('HeroProxy').gem_xl(reply),
    [OZ_NETS.SC_GEM_XLSAVE]: (reply) => retrv('HeroProxy').gem_xlsave(reply),
    [OZ_NETS.SC_GEM_SXL]: (reply) => retrv('HeroProxy').gem_sxl(reply),
    [OZ_NETS.SC_GEM_SXLSAVE]: (reply) => retrv('HeroProxy').gem_sxlsave(reply),
    [OZ_NETS.SC_WING_LV]: (reply) => retrv('HeroProxy').gem_wing(reply),
    [OZ_NETS.SC_GEM_STAMP_LVUP]: (reply) => retrv('HeroProxy').stamp_levelup(reply),
    [OZ_NETS.SC_GEM_TF_SX]: (reply) => retrv('HeroProxy').gem_tf_sx(reply),
    [OZ_NETS.SC_GEM_YJQH]: (reply) => retrv('HeroProxy').gem_yjqh(reply),
    [OZ_NETS.SC_GEM_SH]: (reply) => retrv('HeroProxy').gem_sh_cb(reply),
    [OZ_NETS.SC_GEM_KONG]: (reply) => retrv('HeroProxy').gem_kong(reply),
    [OZ_NETS.SC_ZHBAO_XQIAN]: (reply) => retrv('HeroProxy').zhenbao_xqian(reply),
    [OZ_NETS.SC_ZHBAO_DOWN]: (reply) => retrv('HeroProxy').zhenbao_down(reply),
    [OZ_NETS.SC_ZHENBAO_SJIE]: (reply) => retrv('HeroProxy').zhenbao_sjie(reply),
    [OZ_NETS.SC_ZHENBAO_HC]: (reply) => retrv('HeroProxy').zhenbao_hc(reply),
    [OZ_NETS.SC_ZHENBAO_JL]: (reply) => retrv('HeroProxy').zhenbao_jl(reply),
    [OZ_NETS.SC_ZHENBAO_YJJL]: (reply) => retrv('HeroProxy').zhenbao_yjjl(reply),
    [OZ_NETS.SC_BAOCHEN_FJ]: (reply) => retrv('HeroProxy').baochen_fj(reply),
    [OZ_NETS.SC_ZHENBAO_INFO]: (reply) => retrv('HeroProxy').init_zhenbao(reply),
    [OZ_NETS.SC_ZHENBAO_ADD]: (reply) => retrv('HeroProxy').add_zhenbao(reply),
  },
  home: [
    {
      asks: [{ t: OZ_NETS.CS_GEM_INFO }, { t: OZ_NETS.CS_ZHENBAO_INFO }],
      tables: ['gem_cig'],
      module: MODULE_NAME.gem,
    },
  ],
  once: { [OZ_NETS.CS_GEM_INFO]: 'never', [OZ_NETS.CS_ZHENBAO_INFO]: 'never' },
}
