/*
 * Ties the boss stages and the damage contest into the game as one feature with a single joined
 * proxy. Before a battle its `refusal` is asked; for a boss, `start` then asks the server for its
 * present state, and the reply starts the fight. Finished battles are reported by mode, and each
 * server reply is handed to the method that changes the state. The remaining entries lead to the
 * screen.
 */
import { shares_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { in_place, to_scene } from '#core/tools/places'
import { Bosses } from './Bosses'
import { boss_ask } from './boss_rules'
import { Contest } from './Contest'

/**
 * Both classes share one set of names here, so a member added to one must not clash with the
 * other.
 */
interface WSFProxy extends Bosses, Contest {}

declare module '#core/facade/proxies' {
  interface Proxies {
    WSFProxy: WSFProxy
  }
}

/**
 * Looked up at each call, because the feature object is built when the module loads.
 */
const bosses = () => retrv('WSFProxy')

export const feature: Feature = {
  state: { WSFProxy: () => join({}, new Bosses(), new Contest()) },
  reports: {
    [battle_mode.wsf]: { t: OZ_NETS.CS_WSF_BATTLE, fields: (b) => ({ left: shares_left(b, -1)[0] }) },
    [battle_mode.qswd]: { t: OZ_NETS.CS_WSF_QS_BATTLE },
  },
  challenges: {
    [battle_mode.wsf]: {
      refusal: ({ id = 0 }) => bosses().boss_refusal(id),
      // Starts no battle itself: `boss_seen` does so once the reply shows that the boss has lives.
      start: ({ id = 0 }) => bosses().ask_boss(id, boss_ask.fight),
      tables: ['WENSHUSTAGE', 'WENSHUBUFF', 'KFJJCCSJJ'],
    },
    [battle_mode.qswd]: { refusal: () => bosses().contest_refusal, tables: ['WENSHUQSBUFF'] },
  },
  command: {
    [OZ_NETS.SC_WSF_MAIN]: (reply) => bosses().init_bosses(reply),
    [OZ_NETS.SC_WSF_FRESH]: (reply) => bosses().boss_seen(reply),
    // Also brings the result of a single sweep.
    [OZ_NETS.SC_WSF_BATTLE]: (reply) => bosses().boss_fought(reply),
    [OZ_NETS.SC_WSF_YJSD]: (reply) => bosses().bosses_swept(reply),
    [OZ_NETS.SC_WSF_XUANZE]: (reply) => bosses().quiz_chosen(reply),
    [OZ_NETS.SC_WSF_DATI]: (reply) => bosses().quiz_answered(reply),
    [OZ_NETS.SC_WSF_RANK]: (reply) => bosses().bosses_ranked(reply),
    // Comes again after each raised talent, to bring the points that are left.
    [OZ_NETS.SC_WSF_QS_MAIN]: (reply) => bosses().on_qs_main(reply),
    [OZ_NETS.SC_WSF_QS_PH]: (reply) => bosses().on_qs_ph(reply),
    [OZ_NETS.SC_WSF_QS_DZAN]: (reply) => bosses().on_qs_dzan(reply),
    [OZ_NETS.SC_WSF_QS_LQ]: (reply) => bosses().on_qs_lq(reply),
    [OZ_NETS.SC_WSF_QS_BATTLE]: (reply) => bosses().on_qs_battle(reply),
    [OZ_NETS.SC_WSF_QS_SKILLUP]: (reply) => bosses().on_qs_skillup(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_WSF_MAIN }], module: MODULE_NAME.wsfang }],
  places: { [scene_type.wsf]: to_scene('WSFScreen', MODULE_NAME.wsfang) },
  ways: { [get_way.wsf]: in_place(scene_type.wsf) },
}
