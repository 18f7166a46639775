/** The two companions of a hero. */
import { by_exp, type Feeding, feeds_of } from '#core/growth/curve'
import { ApiTool } from '#core/tables/ApiTool'
import type { SentHero } from './record'

export const MOUNT = 1
export const RIVER = 2

/**
 * Both kinds list three ids, and companion_line hands them to feeds_of together with the three
 * values of FEED_EXP.
 */
const FEEDS: Readonly<Record<number, readonly number[]>> = { [MOUNT]: [8521, 8522, 8523], [RIVER]: [8524, 8525, 8526] }
const FEED_EXP = [10, 50, 200]

type Keeper = Pick<SentHero, 'level_mount' | 'level_exp_mount' | 'level_river' | 'level_exp_river'>

export interface Standing {
  level: number
  exp: number
}

/**
 * Both conditions must hold: talent 4 at user level 39 gives false, and at level 40 it gives true.
 */
export const has_companions = (talent: number, user_lv: number): boolean => talent >= 4 && user_lv >= 40

/**
 * A type other than MOUNT reads the river fields, so an unknown kind is not refused here.
 */
export const companion_of = (hero: Keeper, type: number): Standing =>
  type === MOUNT
    ? { level: hero.level_mount, exp: hero.level_exp_mount }
    : { level: hero.level_river, exp: hero.level_exp_river }

/** The hero's fields for it. */
export const companion_at = (type: number, { level, exp }: Standing): Partial<Keeper> =>
  type === MOUNT ? { level_mount: level, level_exp_mount: exp } : { level_river: level, level_exp_river: exp }

/** An unknown kind has no feeds. */
export const companion_line = (type: number, exp: number): Feeding => ({
  curve: by_exp(ApiTool.getAPI('HEROSUNVOLEVEL'), (row) => [row.level, row.exp]),
  feeds: feeds_of(FEEDS[type] ?? [], FEED_EXP),
  exp,
})

/**
 * Level 0 is looked up as level 1, and a level without a row gives form 1 and quality 3.
 */
export const companion_look = (level: number): { form: number; quality: number } =>
  ApiTool.getAPINode('HEROSUNVOLEVEL', { level: level || 1 }) ?? { form: 1, quality: 3 }
