import { by_steps, type Ladder } from '#core/growth/ladder'
import { limits } from '#core/limits'
import { ApiTool } from '#core/tables/ApiTool'
import type { SentHero } from './record'

/** How many of each item the hero can take in all. */
export const most_practice = ({ level }: Pick<SentHero, 'level'>): number => limits.practice_a_level * level

/** How many more of an item it can take. */
export const room_for = (hero: Pick<SentHero, 'level' | 'practice'>, item: number): number =>
  Math.max(0, most_practice(hero) - (hero.practice[item] ?? 0))

export const refining_ladder = (): Ladder =>
  by_steps(ApiTool.getAPI('HEROWEAPONJL').length, (at) => ApiTool.getAPINode('HEROWEAPONJL', { type: at + 1 })?.cost)
