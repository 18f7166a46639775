/*
 * Joins the visits to the game: it offers their state under the name XqinProxy, hands nine kinds
 * of server replies to its methods, and leads one place of the palace to the carriage screen.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { to_scene } from '#core/tools/places'
import { XqinProxy } from './XqinProxy'

/**
 * Adds the name to the shared interface, so that looking it up by name gives the right type.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    XqinProxy: XqinProxy
  }
}

/**
 * A function, so that the state is looked up when a reply comes and not while this module loads.
 */
const visits = () => retrv('XqinProxy')

export const feature: Feature = {
  state: { XqinProxy: () => new XqinProxy() },
  command: {
    [OZ_NETS.SC_YXD_XQ_FZDATA]: (reply) => visits().fz_xq_data(reply),
    [OZ_NETS.SC_YXD_XQ_FRESH_CD]: (reply) => visits().xingqin_fresh_cd(reply),
    [OZ_NETS.SC_YXD_XQ_ZINV_GUIXING_ALL]: (reply) => visits().xingqin_zinv_guixing_all(reply),
    [OZ_NETS.SC_YXD_FZ_LQ_GIFT]: (reply) => visits().xingqin_fz_lq_gift(reply),
    [OZ_NETS.SC_XQ_ADD_MC]: (reply) => visits().xingqin_xq_add_mc(reply),
    [OZ_NETS.SC_YXD_XQ_HUIGONG_ALL]: (reply) => visits().xingqin_xq_huigong_all(reply),
    [OZ_NETS.SC_YXD_XQ_CJZN]: (reply) => visits().xq_cjzn_info(reply),
    [OZ_NETS.SC_XQ_CD_COSTALL]: (reply) => visits().xq_cost_add(reply),
    [OZ_NETS.SC_XQ_CD_CLEARALL]: (reply) => visits().xq_clear_cd_all(reply),
  },
  places: {
    [scene_type.sq]: to_scene('XQBYuanScreen'),
  },
}
