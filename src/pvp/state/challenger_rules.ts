/** The challengers of the palaces' season: each player has one, who keeps her wounds. For client and server alike. */
import { cal_fd_sx } from '#core/battle/attr/strings'
import { ApiTool } from '#core/tables/ApiTool'
import type { RivalRules } from './rivals'
import { star_bonus } from './season_rules'

/** The `type` of its rows in KFJJCCSJJ. */
export const CHALLENGER_SUPPORT = 30
/** The strongest hide who they are until they are beaten. A list has three of these. */
export const CHALLENGER_RIVALS: RivalRules = { multipliers: [6, 8, 10, 1, 2, 3], open_up_to: 3, battles: 3 }
/** Zijin for another list. */
export const NEW_LIST = 300

const POINTS_PER_LEVEL = 150
const HIGHEST = 60

/** She grows with her points. */
export const challenger_level = (points: number): number => Math.min(HIGHEST, 1 + Math.floor(points / POINTS_PER_LEVEL))

export const challenger_attributes = (level: number) =>
  cal_fd_sx(ApiTool.getAPI('GHJJCPOPEDPSBATTLE'), level, 'add', { lvkey: 'level' })

export const challenger_life = (level: number): number => Math.round(challenger_attributes(level).HP ?? 0)

/** Talent points that so many awakening stars of the season's hero give. */
export const talent_points = (stars: number): number => star_bonus(CHALLENGER_SUPPORT, stars)?.num ?? 0

export const highest_talent = (type: number): number =>
  Math.max(0, ...(ApiTool.getAPINodes('GHJJCPOPEDPSBUFF', { type }) ?? []).map(({ level }) => level))
