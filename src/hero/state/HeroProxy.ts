import { join } from '#core/facade/topics'
import { Finds } from './Finds'
import { Heirlooms } from './Heirlooms'
import { Lineup } from './Lineup'
import { Power } from './Power'
import { Roster } from './Roster'

/** The heroes, their lineups and how strong they are. */
export interface HeroProxy extends Roster, Lineup, Power, Heirlooms, Finds {}

export const hero_proxy = () => join({}, new Roster(), new Lineup(), new Power(), new Heirlooms(), new Finds())
