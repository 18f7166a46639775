import { by_steps, type Ladder } from '#core/growth/ladder'
import { limits } from '#core/limits'
import { ApiTool } from '#core/tables/ApiTool'
import type { SentHero } from './record'

/** How many more of an item the hero can take: so many for each of its levels. */
export const room_for = ({ level, practice }: Pick<SentHero, 'level' | 'practice'>, item: number): number =>
  Math.max(0, limits.practice_a_level * level - (practice[item] ?? 0))

export const refining_ladder = (): Ladder =>
  by_steps(ApiTool.getAPI('HEROWEAPONJL').length, (at) => ApiTool.getAPINode('HEROWEAPONJL', { type: at + 1 })?.cost)
