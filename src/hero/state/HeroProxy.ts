import { join } from '#core/facade/topics'
import { Heirlooms } from './Heirlooms'
import { Lineup } from './Lineup'
import { Power } from './Power'
import { Roster } from './Roster'

/** The heroes, their lineups and how strong they are. */
export interface HeroProxy extends Roster, Lineup, Power, Heirlooms {}

export const hero_proxy = () => join({}, new Roster(), new Lineup(), new Power(), new Heirlooms())
