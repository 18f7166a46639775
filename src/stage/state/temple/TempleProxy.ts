import type { Ranks } from './Ranks'
import type { TrialRecords } from './TrialRecords'
import type { Worship } from './Worship'

/** The temple, and the guardian beasts that live there. */
export interface TempleProxy extends Ranks, TrialRecords, Worship {}
