/** The season between servers that the arena has on its second page, for client and server alike. */
import type { RivalRules } from './rivals'

/** Its activity, and the hero whose awakening stars add points and awards. */
export const CONTEST = 515
export const CONTEST_HERO = 156
/** The `type` of his rows in KFJJCCSJJ. */
export const CONTEST_SUPPORT = 35

/** The strongest hide who they are until she has fought them; a day has as many battles as she may fight. */
export const CONTEST_RIVALS: RivalRules = { multipliers: [10, 8, 6, 3, 2, 1], open_up_to: 3, battles: 3 }
