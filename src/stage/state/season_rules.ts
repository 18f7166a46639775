/** The arena at the top of the tower, for client and server alike. */
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'

/** Its activity, and the hero without whom nobody fights there. */
export const TOWER_SEASON = 537
export const SEASON_HERO = 184
/** Battles against one list of opponents. */
export const SEASON_BATTLES = 3
/** Its kind of support, the `type` of its rows in KFJJCCSJJ. */
export const SEASON_SUPPORT = 39
/** Rows of HYSZCONFIG: the points of a win, and the price of another list. */
const WIN = 38
const RENEWAL = 23
export const LOSS_POINTS = 50
/** Opponents with a higher multiplier stay masked until they are challenged. */
const OPEN_LEVEL = 3

/** An opponent of the list. */
export interface Rival {
  id: number
  to_id: number
  /** Her place, from 0, and the multiplier of the points for beating her. */
  idx: number
  bx_level: number
  /** 1: she has been beaten. */
  state: number
  name: string
  gh_name: string
  sid: number
  zhanli: number
  avatar: Id | Id[]
  level: number
  grade_id?: number
  vip: number
  clothes: { cloth_id: Id; use_colorid?: Id }[]
}

export const is_masked = ({ bx_level, state }: Pick<Rival, 'bx_level' | 'state'>): boolean =>
  bx_level > OPEN_LEVEL && !state

const config = (id: number): number => Number(ApiTool.getAPINode('HYSZCONFIG', { id })?.var) || 0
export const win_points = (): number => config(WIN)
export const renewal_price = (): number => config(RENEWAL)

/** What the season's hero adds with so many stars of awakening, or more. */
export const stars_bonus = (star: number) =>
  ApiTool.getAPINodes('KFJJCCSJJ', { type: SEASON_SUPPORT })?.findLast((row) => row.star <= star)
