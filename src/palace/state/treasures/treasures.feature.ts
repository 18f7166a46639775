/*
 * Adds `Treasures` to the PalaceProxy state and leads the treasure replies to its methods.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Treasures } from './Treasures'

/**
 * Merges the methods into the type of PalaceProxy, so that the calls below are known to the
 * compiler.
 */
declare module '../PalaceProxy' {
  interface PalaceProxy extends Treasures {}
}

const palace = () => retrv('PalaceProxy')

export const feature: Feature = {
  state: { PalaceProxy: () => new Treasures() },
  command: {
    [OZ_NETS.SC_BAOJU_JCFY]: (reply) => palace().bj_jcfy_cb(reply),
    [OZ_NETS.SC_BAOJU_UPLV]: (reply) => palace().bj_uplv_cb(reply),
    [OZ_NETS.SC_BAOJU_STAR]: (reply) => palace().bj_star(reply),
    [OZ_NETS.SC_BAOJU_CZ]: (reply) => palace().bj_cz(reply),
    [OZ_NETS.SC_BAOJU_SC]: (reply) => palace().bj_sc_cb(reply),
    [OZ_NETS.SC_BAOJU_TW]: (reply) => palace().bj_tw_cb(reply),
    [OZ_NETS.SC_BAOJU_YJTW]: (reply) => palace().bj_yjtw_cb(reply),
    // Tickets fetched this way are answered like those of SC_BAOJU_YJTW, with the same reading of
    // `noble_awards`.
    [OZ_NETS.SC_TICKET_LQ]: (reply) => palace().bj_yjtw_cb(reply),
  },
}
