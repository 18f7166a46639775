import { join } from '#core/facade/topics'
import { Catch } from './Catch'
import { Pool } from './Pool'
import { Spirits } from './Spirits'
import { Teams } from './Teams'
import { Training } from './Training'
import { Weapons } from './Weapons'
import { Workshop } from './Workshop'

/** Her spirits, their lineups and weapons, and the catch that is under way. */
export interface LingYaoProxy extends Spirits, Teams, Training, Workshop, Weapons, Catch, Pool {}

export const spirit_proxy = () =>
  join({}, new Spirits(), new Teams(), new Training(), new Workshop(), new Weapons(), new Catch(), new Pool())
