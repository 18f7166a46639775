import { join } from '#core/facade/topics'
import type { GameProxy } from './GameProxy'
import { Badge } from './game/Badge'
import { Flags } from './game/Flags'
import { Looks } from './game/Looks'
import { Profile } from './game/Profile'
import { Role } from './game/Role'

/** Completes the proxy for somebody who plays. */
export const add_player = (proxy: GameProxy): GameProxy =>
  join(proxy, new Role(), new Profile(), new Badge(), new Flags(), new Looks())
