import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { Badge } from './game/Badge'
import { Blocked } from './game/Blocked'
import { Flags } from './game/Flags'
import { Looks } from './game/Looks'
import { Profile } from './game/Profile'
import { Purchases } from './game/Purchases'
import { Role } from './game/Role'
import { SysCommand } from './SysCommand'

const role = () =>
  join({}, new Role(), new Profile(), new Badge(), new Flags(), new Looks(), new Blocked(), new Purchases())

/** Completes the account's proxy for somebody who plays. */
export const feature: Feature = {
  state: { GameProxy: role },
  command: SysCommand,
  start: () => retrv('GameProxy').share_flags(),
}

/** Answers whose state alone says everything. */
export const complete = ['SC_FLAG_STATE', 'SC_SHARE_WEEK', 'SC_WANBA_APP_AWAED']
