/*
 * Ties the temple into the game: it builds the proxy, sends replies to the methods that handle
 * them, and names the requests, places and timers that belong to it. The main reply passes through
 * enter_temple, which fills the proxy in a fixed order; the other replies each change a part of it
 * later. Ranks, trials and worship share one proxy object and reach each other through it.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_COMMON } from '#core/names/common'
import { get_way } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { in_place, to_scene } from '#core/tools/places'
import { Ranks } from './Ranks'
import type { TempleProxy } from './TempleProxy'
import { TrialRecords } from './TrialRecords'
import { Worship } from './Worship'

declare module '#core/facade/proxies' {
  interface Proxies {
    TempleProxy: TempleProxy
  }
}

const temple = () => retrv('TempleProxy')

/** All that is known of the temple is replaced, unless the throttle has answered. What the trials allow depends on the beasts. */
function enter_temple(reply: Replies['SC_TEMPLE_MAIN']): void {
  // Going on would set the trials and the worship back to their defaults, because fields that a
  // reply lacks count as 0 or empty.
  if (Number(reply.state) === OZ_COMMON.NET_DEALT) return
  temple().init_guardians(reply)
  temple().init_possessions(reply)
  temple().init_ranks(reply)
  temple().init_trials(reply)
  temple().init_worship(reply)
}

export const feature: Feature = {
  state: {
    // Joined into one object, the three can call each other: check_xian_up in Ranks renews the
    // dots of the trials and of the worship through retrv.
    TempleProxy: () => join({}, new Ranks(), new TrialRecords(), new Worship()),
  },
  command: {
    [OZ_NETS.SC_TEMPLE_MAIN]: enter_temple,
    [OZ_NETS.SC_TEMPLE_JINJI]: (reply) => temple().jinji_cb(reply),
    // The report for temple battles below sends the request that this answers.
    [OZ_NETS.SC_TEMPLE_FIGHT_JS]: (reply) => temple().check_temple_fight(reply),
    [OZ_NETS.SC_TEMPLE_FB_INFO]: (reply) => temple().set_fb_data(reply),
    [OZ_NETS.SC_JIBAI_AWARD]: (reply) => temple().jibai_award_cb(reply),
    [OZ_NETS.SC_GUARD_AWARD]: (reply) => temple().guard_award(reply),
  },
  reports: {
    [battle_mode.temple]: { t: OZ_NETS.CS_TEMPLE_FIGHT_JS },
  },
  home: [{ asks: [{ t: OZ_NETS.CS_TEMPLE_MAIN }], tables: ['GUARD'], module: MODULE_NAME.tmiao }],
  once: { [OZ_NETS.CS_TEMPLE_MAIN]: 'midnight' },
  look: () => {
    temple().check_guard_red()
    temple().check_hh_red()
  },
  // A trial asks for a level as well as a rank. A new rank renews the dots through check_xian_up,
  // a new level through this notice.
  start() {
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.USER_LV_CHANGE],
      handleNotification: () => temple().check_trials_red(),
    })
  },
  places: {
    [scene_type.taimiao]: to_scene('TempleScreen', MODULE_NAME.tmiao),
  },
  ways: {
    [get_way.temple]: in_place(scene_type.taimiao),
    [get_way.tmybsl]: in_place(scene_type.taimiao),
    [get_way.slj]: in_place(scene_type.taimiao),
  },
  timers: {
    // The due timer carries the trial's id, by which auto_cb ends its rest and checks its dot
    // again.
    [auto_type.tm_test]: (due) => temple().auto_cb(due),
  },
}

export const complete = ['SC_TEMPLE_MAIN']
