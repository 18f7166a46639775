/*
 * Connects the border patrol and its hunt to the rest of the game through one XBSProxy. A
 * challenge first reads its refusal from the proxy and has a start of its own; the finished battle
 * is reported by its mode, and the reply comes back to the proxy through `command`. Rankings are
 * not kept but go straight to their view.
 */
import { lives_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { fronts } from '#core/tools/fronts'
import { in_place, to_scene } from '#core/tools/places'
import { XBSProxy } from './XBSProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    XBSProxy: XBSProxy
  }
}

const patrol = () => retrv('XBSProxy')

export const feature: Feature = {
  state: { XBSProxy: () => new XBSProxy() },
  reports: {
    [battle_mode.xbs]: { t: OZ_NETS.CS_XBS_FIGHT_OVER, fields: (b) => ({ blood: lives_left(b).join('|') }) },
    [battle_mode.xbsl]: { t: OZ_NETS.CS_XBSL_FIGHT },
  },
  challenges: {
    [battle_mode.xbs]: {
      // Read through a function, because the answer changes with her tokens and battles.
      refusal: () => patrol().patrol_refusal,
      // This only asks; the battle opens in `fight_begun`, when the server agrees.
      start: () => cs_data({ t: OZ_NETS.CS_XBS_FIGHT_START }),
      tables: ['XBSSTAGE'],
    },
    [battle_mode.xbsl]: {
      refusal: () => patrol().hunt_refusal,
      // No request goes out first here: the hunt opens its battle directly.
      start: () => patrol().hunt(),
      tables: ['XBSSLSTAGE', 'XBSBOSSTXT', 'XBSBUFF'],
    },
  },
  command: {
    [OZ_NETS.SC_XBS_MAIN]: (reply) => patrol().entered(reply),
    [OZ_NETS.SC_XBS_FIGHT_START]: (reply) => patrol().fight_begun(reply),
    [OZ_NETS.SC_XBS_FIGHT_OVER]: (reply) => patrol().fight_over(reply),
    [OZ_NETS.SC_XBS_FIGHT_QUICK]: (reply) => patrol().fought_quickly(reply),
    [OZ_NETS.SC_XBSL_MAIN]: (reply) => patrol().hunt_told(reply),
    [OZ_NETS.SC_XBSL_FIGHT]: (reply) => patrol().hunted(reply),
    // Both rankings refresh the same view.
    [OZ_NETS.SC_XBS_FIGHT_RANK]: (reply) => fronts.fresh_view(reply, 'XBSRankAlert'),
    [OZ_NETS.SC_XBSL_PH]: (reply) => fronts.fresh_view(reply, 'XBSRankAlert'),
  },
  once: { [OZ_NETS.CS_XBS_MAIN]: 'never' },
  home: [{ asks: [{ t: OZ_NETS.CS_XBS_MAIN }], module: MODULE_NAME.xbs }],
  places: { [scene_type.xbs]: to_scene('XBSScreen', MODULE_NAME.xbs) },
  ways: { [get_way.xbs_sl]: in_place(scene_type.xbs) },
}
