/*
 * Builds a large part of GameProxy from seven classes, and ties it to the commands, opening
 * questions and timers of somebody who plays. Other features add their own pieces to the same
 * proxy, so member names have to stay distinct across all of them.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { Badge } from './game/Badge'
import { Blocked } from './game/Blocked'
import { Flags } from './game/Flags'
import { Looks } from './game/Looks'
import { Profile } from './game/Profile'
import { Purchases } from './game/Purchases'
import { Role } from './game/Role'
import { SysCommand } from './SysCommand'

/**
 * A function and not a finished object: each call makes new pieces, so no state is carried over
 * from an earlier one.
 */
const role = () =>
  join({}, new Role(), new Profile(), new Badge(), new Flags(), new Looks(), new Blocked(), new Purchases())

/** Completes the account's proxy for somebody who plays. */
export const feature: Feature = {
  state: { GameProxy: role },
  command: SysCommand,
  // Finds the proxy by its name, so the state above has to be registered before this runs.
  start: () => retrv('GameProxy').all_came(),
  home: [
    { asks: [{ t: OZ_NETS.CS_TOUXIANG_INFO }], tables: ['CLOTH_SUIT_CONFIG', 'CLOTHZHIZUO'] },
    { asks: [{ t: OZ_NETS.CS_PINGBI_LIST }] },
  ],
  once: { [OZ_NETS.CS_TOUXIANG_INFO]: 'never', [OZ_NETS.CS_WANBA_GIFT]: 'never', [OZ_NETS.CS_PINGBI_LIST]: 'never' },
  look: () => retrv('GameProxy').check_hbang_red(),
  timers: {
    // All six timers end in the same method, which is given nothing but due and has to tell from
    // it what has run out.
    [auto_type.avatar]: (due) => retrv('GameProxy').auto_cb(due),
    [auto_type.dynamic_title]: (due) => retrv('GameProxy').auto_cb(due),
    [auto_type.limit_avatar]: (due) => retrv('GameProxy').auto_cb(due),
    [auto_type.mermaid]: (due) => retrv('GameProxy').auto_cb(due),
    [auto_type.noble_frame]: (due) => retrv('GameProxy').auto_cb(due),
    [auto_type.grade_frame]: (due) => retrv('GameProxy').auto_cb(due),
  },
}

export const complete = ['SC_FLAG_STATE']
