/*
 * Puts the state for how people of the palace grow under one name and sends the server's replies
 * to it. One object is joined from a new Talents, a new Shine and a new Trips, so the three answer
 * as a single PalaceProxy. A reply is picked out by its message code and handed on whole to one
 * method, which does the work; nothing is changed here.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { Shine } from './Shine'
import { Talents } from './Talents'
import { Trips } from './Trips'

/**
 * Adds types only: a class named here must also be passed to `join` below, or its methods
 * type-check and are missing at run time.
 */
declare module '../PalaceProxy' {
  interface PalaceProxy extends Talents, Shine, Trips {}
}

/**
 * Looked up when a reply comes, not when the module loads, since the state is made by the factory
 * below.
 */
const palace = () => retrv('PalaceProxy')

export const feature: Feature = {
  state: { PalaceProxy: () => join({}, new Talents(), new Shine(), new Trips()) },
  command: {
    [OZ_NETS.SC_MEILI_MIBAO]: (reply) => palace().update_mibao_meili(reply),
    [OZ_NETS.SC_MEILI_MIBAO_UP]: (reply) => palace().update_mibao_meili_up(reply),
    [OZ_NETS.SC_JNXX_LVUP]: (reply) => palace().jnxx_up_level_callback(reply),
    [OZ_NETS.SC_JNXX_RESET]: (reply) => palace().jnxx_reset_callback(reply),
    [OZ_NETS.SC_ZNSY_STATE]: (reply) => palace().set_znsy_state(reply),
    [OZ_NETS.SC_ZNSY_RESET]: (reply) => palace().reset_znsy_state(reply),
    [OZ_NETS.SC_ZNSY_STAR]: (reply) => palace().znsy_upstar(reply),
    [OZ_NETS.SC_ZNSY_TSTAR]: (reply) => palace().znsy_uptstar(reply),
    [OZ_NETS.SC_ZNXY_CQSTAR]: (reply) => palace().znxy_cqstar(reply),
    [OZ_NETS.SC_SPECIALTJ_JF]: (reply) => palace().specialtj_jfeng(reply),
    [OZ_NETS.SC_YOUXUE_DEST]: (reply) => palace().yx_dest_cb(reply),
    [OZ_NETS.SC_YOUXUE]: (reply) => palace().onYouxue(reply),
    [OZ_NETS.SC_YOUXUE_HC]: (reply) => palace().yxuequip_hecheng(reply),
    [OZ_NETS.SC_YOUXUE_CZ]: (reply) => palace().onYxChongzhi(reply),
  },
}
