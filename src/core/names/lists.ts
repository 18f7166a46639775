import { OZ_ITEM } from './named-items'

/** Energy items: shown with an add button, counted by their own proxies. */
export const jingli_arr: readonly number[] = [
  OZ_ITEM.jingli,
  OZ_ITEM.yeli,
  OZ_ITEM.lingli,
  OZ_ITEM.gcl,
  OZ_ITEM.ncnl,
  OZ_ITEM.kgnl,
  OZ_ITEM.shzl,
  OZ_ITEM.tmnl,
]

/** Stage ids above it belong to the elite line. */
export const LJJY_STAGE_ID = 10000

/** Guild level tracks, and temple trials. */
export const union_jx_max = 15
export const tmsl_num = 4

/** Stands for the world area in a chat channel join; a room id modulo it indexes the room names. */
export const game_area = 1000

/** Length of a carousel slide in ms. */
export const tween_time = 300

/** Classic activities: app download, study discount, event cat (and the feedings that win it). */
export const act_app = 401
export const act_nsfacty = 402
export const act_mmwy_id = 403
export const act_mmwy_get_mm = 20

/** Guild gift events whose exchange counts the guild keeps. */
export const tyzlsarr: readonly number[] = [8, 9]

/** Types of space weapons in filters; 0 is all of them. */
export const weapon_type: readonly number[] = [0, 1, 2, 3, 4, 5, 6]

/** Heroes of each brawl, by activity: seat 1 and seat 2. */
export const ld_mid_arr: Readonly<Record<number, readonly [number, number]>> = {
  500: [128, 129],
  503: [130, 131],
  507: [132, 133],
  519: [134, 135],
  526: [136, 137],
}

/** Top left corners of the ten cells of a wheel, clockwise from the top. */
export const wheel_position: readonly { x: number; y: number }[] = [
  { x: 308, y: 150 },
  { x: 460, y: 199 },
  { x: 549, y: 327 },
  { x: 550, y: 485 },
  { x: 457, y: 616 },
  { x: 308, y: 666 },
  { x: 154, y: 617 },
  { x: 66, y: 486 },
  { x: 64, y: 327 },
  { x: 157, y: 199 },
]
