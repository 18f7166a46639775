/*
 * Turns table rows into ladders that price a mayfly's levels and its advances.
 */
import { sum } from '#core/growth/cost'
import { by_segments, by_steps, type Ladder } from '#core/growth/ladder'
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'

export const level_rows = (mayfly_mid: Id) => ApiTool.getAPINodes('MAYFLYLEVEL', { hero_id: mayfly_mid }) ?? []

/** The first step unlocks it. */
export const mayfly_ladder = (mayfly_mid: Id): Ladder => by_segments(level_rows(mayfly_mid), { key: 'equip_cost' })

/**
 * The step from advance n takes the cost of row n + 1. The last row's id is the top, so an empty
 * table gives no steps.
 */
export const mayfly_advances = (): Ladder =>
  by_steps(ApiTool.getAPI('MAYFLYADVANCE').at(-1)?.id ?? 0, (advance) =>
    sum(ApiTool.getAPINode('MAYFLYADVANCE', { id: advance + 1 })?.cost),
  )
