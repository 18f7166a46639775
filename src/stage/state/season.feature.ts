/*
 * Connects the season arena to the rest of the game. The state is a `Season` registered as
 * PickStarProxy, and server replies are handed to its methods, except battle details, which go to
 * the arena proxy JingJiProxy. The report entry says which message settles a battle of mode
 * `towerjj`.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Season } from './climb/Season'

/**
 * Merges the type only: PickStarProxy gets the members of `Season`, while the object itself comes
 * from `state` below.
 */
declare module './PickStarProxy' {
  interface PickStarProxy extends Season {}
}

/**
 * Looked up at every call, so nothing is fetched while the module loads.
 */
const tower = () => retrv('PickStarProxy')

export const feature: Feature = {
  state: { PickStarProxy: () => new Season() },
  command: {
    [OZ_NETS.SC_TOWER_JJ_MAIN]: (reply) => tower().tower_jjmain(reply),
    [OZ_NETS.SC_TOWER_JJ_INFO]: (reply) => tower().tower_jj_info_cb(reply),
    [OZ_NETS.SC_TOWER_JJ_FIGHTJS]: (reply) => tower().tower_pvp_fight_js(reply),
    [OZ_NETS.SC_TOWER_JJ_FRESH]: (reply) => tower().tower_pvp_sx_cb(reply),
    [OZ_NETS.SC_TOWER_JJ_ZBXQ]: (reply, to) => retrv('JingJiProxy').battles.take(reply, to),
    [OZ_NETS.SC_TOWER_JJ_PH]: (reply) => tower().tower_pvp_rank(reply),
    [OZ_NETS.SC_TOWER_JJ_ZB]: (reply) => tower().tower_pvp_zb_cb(reply),
    [OZ_NETS.SC_TOWER_JJ_DZAN]: (reply) => tower().tower_pvp_dzan(reply),
    // The reply is accepted and changes nothing.
    [OZ_NETS.SC_TOWER_JJ_TEAM]: () => {},
  },
  reports: {
    [battle_mode.towerjj]: {
      t: OZ_NETS.CS_TOWER_JJ_FIGHTJS,
      kept: true,
      // A function, so `pvp_id` is read when the report is made and not when the feature is
      // registered.
      fields: () => ({ pvp_id: retrv('FubenProxy').pvp_id }),
    },
  },
  podiums: {
    537: 'PickStarJingJiDLAlert',
  },
}
