/*
 * Adds collections and team gear to HeroProxy and sends their replies there. The state entry joins
 * one Collections and one TeamGear into a single object, and the command table leads each reply
 * code to the method that bears the same name in lower case, without the SC_ prefix.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { Collections } from './Collections'
import { TeamGear } from './TeamGear'

/**
 * This merges types only and adds nothing at run time. It has to name the same classes as the join
 * below, or callers would see methods that don't exist, or miss some that do.
 */
declare module '../HeroProxy' {
  interface HeroProxy extends Collections, TeamGear {}
}

/**
 * Each arrow looks the proxy up when its reply arrives, so loading this module doesn't need the
 * proxy to exist yet.
 */
export const feature: Feature = {
  state: { HeroProxy: () => join({}, new Collections(), new TeamGear()) },
  command: {
    [OZ_NETS.SC_FRUIT_HC]: (reply) => retrv('HeroProxy').fruit_hc(reply),
    [OZ_NETS.SC_FRUIT_LVUP]: (reply) => retrv('HeroProxy').fruit_lvup(reply),
    [OZ_NETS.SC_FRUIT_JLUP]: (reply) => retrv('HeroProxy').fruit_jlup(reply),
    [OZ_NETS.SC_FRUIT_SL]: (reply) => retrv('HeroProxy').fruit_sl(reply),
    [OZ_NETS.SC_ARTIFACT_HC]: (reply) => retrv('HeroProxy').artifact_hc(reply),
    [OZ_NETS.SC_ARTIFACT_LVUP]: (reply) => retrv('HeroProxy').artifact_lvup(reply),
    [OZ_NETS.SC_ARTIFACT_DSLVUP]: (reply) => retrv('HeroProxy').artifact_dslvup(reply),
    [OZ_NETS.SC_ARTIFACT_YSJS]: (reply) => retrv('HeroProxy').artifact_ysjs(reply),
    [OZ_NETS.SC_ARTIFACT_YSJJ]: (reply) => retrv('HeroProxy').artifact_ysjj(reply),
    [OZ_NETS.SC_HJ_JF]: (reply) => retrv('HeroProxy').hj_jf(reply),
    [OZ_NETS.SC_HJ_UP]: (reply) => retrv('HeroProxy').hj_up(reply),
    [OZ_NETS.SC_HJ_DOWN]: (reply) => retrv('HeroProxy').hj_down(reply),
    [OZ_NETS.SC_HJ_YJUP]: (reply) => retrv('HeroProxy').hj_yjup(reply),
    [OZ_NETS.SC_HJ_KONG]: (reply) => retrv('HeroProxy').hj_kong(reply),
    [OZ_NETS.SC_HJ_SJ]: (reply) => retrv('HeroProxy').hj_sj(reply),
    [OZ_NETS.SC_HJ_SX]: (reply) => retrv('HeroProxy').hj_sx(reply),
    [OZ_NETS.SC_HJ_TFSX]: (reply) => retrv('HeroProxy').hj_tfsx(reply),
    [OZ_NETS.SC_HJ_CZ]: (reply) => retrv('HeroProxy').hj_cz(reply),
    [OZ_NETS.SC_HJ_YLSJ]: (reply) => retrv('HeroProxy').hj_ylsj(reply),
    [OZ_NETS.SC_HJ_YLCZ]: (reply) => retrv('HeroProxy').hj_ylcz(reply),
  },
}
