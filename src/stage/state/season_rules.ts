/** The arena at the top of the tower, for client and server alike. */
import { type RivalRules, rivals_config } from '#pvp/state/rivals'

/** Its activity, and the hero without whom nobody fights there. */
export const TOWER_SEASON = 537
export const SEASON_HERO = 184
/** Its kind of support, the `type` of its rows in KFJJCCSJJ. */
export const SEASON_SUPPORT = 39
/** Rows of HYSZCONFIG: the points of a win, and the price of another list. */
const WIN = 38
const RENEWAL = 23
export const LOSS_POINTS = 50
/** The strongest opponent hides who she is until she has been beaten. */
export const SEASON_RIVALS: RivalRules = { multipliers: [1, 2, 3, 5], open_up_to: 3, battles: 3 }

export const win_points = (): number => rivals_config(WIN)
export const renewal_price = (): number => rivals_config(RENEWAL)
