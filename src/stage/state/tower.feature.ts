/*
 * Joins the tower to the rest of the game: it hands server replies to the proxy, reports battles,
 * guards the entrance and lights the daily dot. The proxy holds the tower's state; here only the
 * time of the last call is stored, by player. That call is tried from two sides, at a look and at
 * the five o'clock timer, and the stored time keeps the second from lighting the dot again on the
 * same day.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Command } from '#core/facade/commands'
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { times } from '#core/tools/times'
import { tries_counters } from '#core/tools/tries'
import { type PickStarProxy, pick_star_proxy } from './PickStarProxy'
import { TOWER_DOTS, tower_states } from './tower_rules'

/**
 * For types only: it lets retrv('PickStarProxy') return the right class. The proxy itself is
 * supplied by the feature's state below.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    PickStarProxy: PickStarProxy
  }
}

/**
 * Looked up at each use, so loading this module does not need the proxy to exist yet.
 */
const tower = () => retrv('PickStarProxy')

const PickStarCommand: Command = {
  [OZ_NETS.SC_TOWER_MAIN]: (reply) => tower().tower_main(reply),
  [OZ_NETS.SC_TOWER_HERO]: (reply) => tower().tower_team_select(reply),
  [OZ_NETS.SC_TOWER_CHUZHAN]: (reply) => tower().tower_team_chuzhan(reply),
  [OZ_NETS.SC_TOWER_JIESUAN]: (reply) => tower().tower_jiesuan(reply),
  [OZ_NETS.SC_TOWER_CHENGJIU]: (reply) => tower().tower_cjiu(reply),
  [OZ_NETS.SC_TOWER_AWARD]: (reply) => tower().tower_award(reply),
  [OZ_NETS.SC_TOWER_PHANG]: (reply) => tower().tower_paihang(reply),
  [OZ_NETS.SC_TOWER_BJI]: (reply) => tower().tower_bji(reply),
  [OZ_NETS.SC_TOWER_MAP]: (reply) => tower().tower_map(reply),
  [OZ_NETS.SC_TOWER_LIANXING]: (reply) => tower().tower_lianxing(reply),
  [OZ_NETS.SC_TOWER_SAODANG]: (reply) => tower().tower_saodang(reply),
  [OZ_NETS.SC_TOWER_TF]: (reply) => tower().tower_tf(reply),
  [OZ_NETS.SC_TOWER_SZ]: (reply) => tower().tower_sz(reply),
  [OZ_NETS.SC_TOWER_YJSD]: (reply) => tower().tower_yjsd(reply),
}

/** It is closed from midnight to five on Mondays. */
const MONDAY = 1
/**
 * The daily call takes the same hour as its dawn, so changing it moves both.
 */
const CLOSED_UNTIL = 5

function to_tower(): void {
  if (times.check_time_zone(MONDAY, 0, CLOSED_UNTIL)) fronts.float(Lang.pickstar059)
  else fronts.scene_change('PickStarScreen')
}

/** When she was last called, by player. */
const CALLED = 'LAST_ACTY'

/** Once a day the tower calls her: at dawn, or when she comes later. */
function call_to_tower(): void {
  // A player without an entry counts as called at 0, which is before any dawn.
  const { time = 0 } = (store.own_entry(CALLED) ?? {}) as { time?: number }
  // Serves as the dawn that has last passed. With dawn at 05:00, a call stored at 23:00 the
  // evening before lets the dot light at 06:00, and one stored at 06:00 does not at 08:00.
  const dawn = times.get_hour_time(server_clock.s_time, CLOSED_UNTIL, true) - OZ_COMMON.TIMESTAMP_DAY
  if (time < dawn && open.check_fun_open(MODULE_NAME.tower, false)) light(TOWER_DOTS.day, true, { kept: true })
  // Stored even if no dot was lit. A tower that opens later on the same day therefore waits for
  // the next dawn.
  store.set_own_entry(CALLED, { data: [], time: server_clock.s_time })
}

export const feature: Feature = {
  state: { PickStarProxy: pick_star_proxy },
  command: PickStarCommand,
  reports: { [battle_mode.tower]: { t: OZ_NETS.CS_TOWER_JIESUAN, fields: tower_states } },
  start() {
    // Tries bought with this item are added to the proxy's own count, so it is right without
    // asking the server again.
    tries_counters.set(OZ_ITEM.tyao, (num) => {
      tower().buy_num += num
    })
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
      handleNotification({ body }) {
        // Reaches a player who is already in the game at five; whoever comes later is served by
        // look.
        if (body === auto_type.five) call_to_tower()
      },
    })
  },
  look: call_to_tower,
  home: [{ asks: [{ t: OZ_NETS.CS_TOWER_MAIN }], module: MODULE_NAME.tower }],
  once: { [OZ_NETS.CS_TOWER_MAIN]: 'dawn', [OZ_NETS.CS_TOWER_CHENGJIU]: 'never' },
  places: {
    [scene_type.tower]: { module: MODULE_NAME.tower, enter: to_tower },
  },
}
