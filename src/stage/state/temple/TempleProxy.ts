import type { Guardians } from '../guardians/Guardians'
import type { Ranks } from './Ranks'

/** The temple, and the guardian beasts that live there. */
export interface TempleProxy extends Guardians, Ranks {}
