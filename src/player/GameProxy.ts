import { join } from '#core/facade/topics'
import { Login } from './game/Login'
import { Looks } from './game/Looks'
import { Profile } from './game/Profile'

/** The account, the role that is being played, and what belongs to her alone. */
export interface GameProxy extends Login, Profile, Looks {}

export const game_proxy = (): GameProxy => join({}, new Login(), new Profile(), new Looks())
