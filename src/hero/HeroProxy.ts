import { join } from '#core/facade/topics'
import { Lineup } from './Lineup'
import { Power } from './Power'
import { Roster } from './Roster'

/** The heroes, their lineups and how strong they are. */
export interface HeroProxy extends Roster, Lineup, Power {}

export const hero_proxy = (): HeroProxy => join({}, new Roster(), new Lineup(), new Power())
