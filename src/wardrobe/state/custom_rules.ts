import { by_segments, type Ladder } from '#core/growth/ladder'
import { ApiTool } from '#core/tables/ApiTool'
import { suit_levels, suit_refinement } from './ladders'

/** So many clothes open the custom suits. */
export const CUSTOM_FROM = 20

/** Suits of this kind grow, and help in battle. */
export const BATTLE_SUITS = 1

/** The lines of a suit, by the field of its record, and where each begins. */
export const SUIT_LINES = { level: 1, refine_level: 1, huoxin_level: 0 } as const
export type SuitLine = keyof typeof SUIT_LINES

interface Limits {
  limit_intensify: number
  limit_advance: number
}

const up_to = (cap: number, ladder: Ladder): Ladder => ({ ...ladder, top: Math.min(cap, ladder.top) })

export const suit_ladder = {
  level: ({ limit_intensify }: Limits) => up_to(limit_intensify, suit_levels(ApiTool.getAPI('CLOTHINS'))),
  refine_level: ({ limit_advance }: Limits) => up_to(limit_advance, suit_refinement(ApiTool.getAPI('CUSTOMADVANCE'))),
  huoxin_level: () => by_segments(ApiTool.getAPI('CLOTH_HX_LEVEL')),
} satisfies Record<SuitLine, (suit: Limits) => Ladder>
