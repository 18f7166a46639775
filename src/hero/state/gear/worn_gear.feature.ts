/*
 * Plugs WornLines into HeroProxy and routes the server's answers about both lines of worn gear to
 * its methods. Each handler looks HeroProxy up when its answer arrives, so the table itself holds
 * no instance. The state of the zf line is asked for under home and lands in init_zf; the other
 * answers go to one method each, apart from two that share jq_up.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { WornLines } from './WornLines'

/**
 * Merging the interface only adds the types of WornLines to HeroProxy. The methods themselves come
 * from the instance that the state entry below creates, so both have to name the same class.
 */
declare module '../HeroProxy' {
  interface HeroProxy extends WornLines {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new WornLines() },
  command: {
    [OZ_NETS.SC_ZF_INFO]: (reply) => retrv('HeroProxy').init_zf(reply),
    [OZ_NETS.SC_JQ_GH]: (reply) => retrv('HeroProxy').jq_up(reply),
    [OZ_NETS.SC_JQ_JF]: (reply) => retrv('HeroProxy').jq_jf(reply),
    [OZ_NETS.SC_JQ_UP]: (reply) => retrv('HeroProxy').jq_up(reply),
    [OZ_NETS.SC_JQ_DOWN]: (reply) => retrv('HeroProxy').jq_down(reply),
    [OZ_NETS.SC_JQ_SJ]: (reply) => retrv('HeroProxy').jq_sj(reply),
    [OZ_NETS.SC_JQ_SX]: (reply) => retrv('HeroProxy').jq_sx(reply),
    [OZ_NETS.SC_JQ_TFSX]: (reply) => retrv('HeroProxy').jq_tfsx(reply),
    [OZ_NETS.SC_JQGZ_UNLOCK]: (reply) => retrv('HeroProxy').jq_gz_unlock(reply),
    [OZ_NETS.SC_JQGZ_EQUIP]: (reply) => retrv('HeroProxy').jq_gz_equip(reply),
    [OZ_NETS.SC_JQGZ_CHANGE]: (reply) => retrv('HeroProxy').jq_gz_change(reply),
    [OZ_NETS.SC_ZF_JF]: (reply) => retrv('HeroProxy').zf_jf(reply),
    [OZ_NETS.SC_ZF_UP]: (reply) => retrv('HeroProxy').zf_up(reply),
    [OZ_NETS.SC_ZF_DOWN]: (reply) => retrv('HeroProxy').zf_down(reply),
    [OZ_NETS.SC_ZF_SJ]: (reply) => retrv('HeroProxy').zf_sj(reply),
    [OZ_NETS.SC_ZF_SX]: (reply) => retrv('HeroProxy').zf_sx(reply),
    [OZ_NETS.SC_ZF_TFSX]: (reply) => retrv('HeroProxy').zf_tfsx(reply),
    [OZ_NETS.SC_ZFGZ_UNLOCK]: (reply) => retrv('HeroProxy').zf_gz_unlock(reply),
    [OZ_NETS.SC_ZFGZ_EQUIP]: (reply) => retrv('HeroProxy').zf_gz_equip(reply),
    [OZ_NETS.SC_ZFGZ_CHANGE]: (reply) => retrv('HeroProxy').zf_gz_change(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_ZF_INFO }], module: MODULE_NAME.zhanfa }],
  once: { [OZ_NETS.CS_ZF_INFO]: 'never' },
}
