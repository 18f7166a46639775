/*
 * Ties the races to the rest of the game: it creates the one Racing object and hands it the
 * server's replies, and it says what to ask for when the palace or the event is entered. The
 * replies go to its handlers, except for the two rankings, which are passed straight to their
 * alert and kept nowhere.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { horse_mode } from '#core/names/activity'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { Racing } from './Racing'
import { WORLD_RACE } from './rules'

declare module '#core/facade/proxies' {
  // Adds the name to the shared list of proxies, so that retrv('RacingProxy') has the type Racing
  // wherever it is called.
  interface Proxies {
    RacingProxy: Racing
  }
}

/**
 * A function, not a constant, so the proxy is looked up when a reply arrives and not while this
 * module loads.
 */
const racing = () => retrv('RacingProxy')

export const feature: Feature = {
  state: { RacingProxy: () => new Racing() },
  command: {
    [OZ_NETS.SC_RACING_MAIN]: (reply) => racing().init_racing_info(reply),
    [OZ_NETS.SC_RACING_CISHU]: (reply) => racing().init_racing_times(reply),
    [OZ_NETS.SC_RACING_SELECT]: (reply) => racing().select_racer(reply),
    [OZ_NETS.SC_RACING_BEGIN]: (reply) => racing().racing_begin(reply),
    [OZ_NETS.SC_RACING_JIASU]: (reply) => racing().racing_jiasu(reply),
    [OZ_NETS.SC_RACING_END]: (reply) => racing().racing_end(reply),
    [OZ_NETS.SC_RACING_YJIAN]: (reply) => racing().yjian_racing(reply),
    [OZ_NETS.SC_RACING_GM_CISHU]: (reply) => racing().add_racing_times(reply),
    [OZ_NETS.SC_RACING_WGMS_MAIN]: (reply) => racing().init_racing_wgms_info(reply),
    [OZ_NETS.SC_RACING_WGMS_SELECT]: (reply) => racing().select_wgms_racer(reply),
    [OZ_NETS.SC_RACING_WGMS_BEGIN]: (reply) => racing().racing_wgms_begin(reply),
    [OZ_NETS.SC_RACING_WGMS_JIASU]: (reply) => racing().racing_wgms_jiasu(reply),
    [OZ_NETS.SC_RACING_WGMS_END]: (reply) => racing().racing_wgms_end(reply),
    [OZ_NETS.SC_RACING_WGMS_GM_CISHU]: (reply) => racing().add_racing_wgms_times(reply),
    [OZ_NETS.SC_RACING_PHBANG]: (reply) => fronts.fresh_view(reply, 'HorseRankAlert'),
    [OZ_NETS.SC_RACING_WGMS_PHBANG]: (reply) => fronts.fresh_view(reply, 'HorseRankAlert'),
    [OZ_NETS.SC_RACING_WGMS_DZ]: (reply) => racing().racing_dz(reply),
  },
  // Who rides is kept in the palace, so everything there must know.
  home: [
    {
      asks: [{ t: OZ_NETS.CS_RACING_MAIN }, { t: OZ_NETS.CS_RACING_CISHU }, { t: OZ_NETS.CS_RACING_WGMS_MAIN }],
      module: MODULE_NAME.horserace,
    },
  ],
  events: [
    {
      acts: [WORLD_RACE],
      at_once: [WORLD_RACE],
      // Asks for the palace race's data but with the type wgms: init_racing_info reads that type
      // back from the request and opens the screen on the race between servers. Nothing happens
      // while the module is shut to her.
      enter: () => {
        if (open.check_fun_open(MODULE_NAME.horserace))
          fronts.enter_by({ t: OZ_NETS.CS_RACING_MAIN, type: horse_mode.wgms })
      },
      asks: () => [{ t: OZ_NETS.CS_RACING_WGMS_MAIN }],
    },
  ],
}
