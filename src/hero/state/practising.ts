import { by_steps, type Ladder } from '#core/growth/ladder'
import { ApiTool } from '#core/tables/ApiTool'
import type { SentHero } from './record'

/** A hero takes as many of each item as it has levels. */
export const room_for = ({ level, practice }: Pick<SentHero, 'level' | 'practice'>, item: number): number =>
  Math.max(0, level - (practice[item] ?? 0))

export const refining_ladder = (): Ladder =>
  by_steps(ApiTool.getAPI('HEROWEAPONJL').length, (at) => ApiTool.getAPINode('HEROWEAPONJL', { type: at + 1 })?.cost)
