import type { AttrObject } from '../../attr/keys'
import type { GrownHero } from '../records'
import { type Adds, add_to } from './rules'

/** What each level of the mount, and of the river, adds to its hero. */
const EACH: Readonly<Record<number, Adds>> = { 1: { HP: 90, AD_Armor: 5 }, 2: { AD: 14, AD_CRT: 3 } }

export const sunvo_add = (level: number, type: number): AttrObject => add_to({}, EACH[type], level)

export const companions_add = ({ level_mount = 0, level_river = 0 }: GrownHero): AttrObject | undefined =>
  level_mount || level_river ? add_to(sunvo_add(level_mount, 1), sunvo_add(level_river, 2)) : undefined
