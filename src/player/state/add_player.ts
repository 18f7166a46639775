import { join } from '#core/facade/topics'
import type { GameProxy } from './GameProxy'
import { Badge } from './game/Badge'
import { Blocked } from './game/Blocked'
import { Flags } from './game/Flags'
import { Looks } from './game/Looks'
import { Profile } from './game/Profile'
import { Purchases } from './game/Purchases'
import { Role } from './game/Role'
import { Tasks } from './game/Tasks'

/** Completes the proxy for somebody who plays. */
export const add_player = (proxy: GameProxy): GameProxy =>
  join(
    proxy,
    new Role(),
    new Profile(),
    new Badge(),
    new Flags(),
    new Looks(),
    new Tasks(),
    new Blocked(),
    new Purchases(),
  )
