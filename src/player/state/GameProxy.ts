import { join } from '#core/facade/topics'
import type { Badge } from './game/Badge'
import type { Blocked } from './game/Blocked'
import { Channel } from './game/Channel'
import type { Flags } from './game/Flags'
import { Login } from './game/Login'
import type { Looks } from './game/Looks'
import { NewRole } from './game/NewRole'
import { Notices } from './game/Notices'
import type { Profile } from './game/Profile'
import type { Purchases } from './game/Purchases'
import { RealName } from './game/RealName'
import type { Role } from './game/Role'
import type { Tasks } from './game/Tasks'

/** What the start screen needs to know. */
interface Account extends Login, NewRole, Channel, RealName, Notices {}

/** What is known of the role that is being played. */
interface Player extends Role, Profile, Badge, Flags, Looks, Tasks, Blocked, Purchases {}

/** The account, the role that is being played, and what belongs to her alone. */
export interface GameProxy extends Account, Player {}

/** The account. The role's half comes with `role.feature.ts`, before anybody enters the game. */
export const game_proxy = (): GameProxy =>
  join({}, new Login(), new NewRole(), new Channel(), new RealName(), new Notices()) as Account as GameProxy
