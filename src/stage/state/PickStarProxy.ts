import { join } from '#core/facade/topics'
import { Floors } from './climb/Floors'
import { Records } from './climb/Records'
import { Squad } from './climb/Squad'
import { StarMap } from './climb/StarMap'
import { Supplies } from './climb/Supplies'

/** The star tower: floor after floor with one squad a day. */
export interface PickStarProxy extends Squad, Floors, Supplies, StarMap, Records {}

export const pick_star_proxy = () => join({}, new Squad(), new Floors(), new Supplies(), new StarMap(), new Records())
