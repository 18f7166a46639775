/** What the skills of her consorts have brought today. Summons and quick growth share the counts. */
import type { Row } from '#core/tables/ApiTool'
import { daily } from './daily'
import type { Visit } from './define'
import { corner } from './World'

/** Drops by racial key, and by child skill. */
export const drops = daily('skill_drops', () => ({
  racial: {} as Record<number, number>,
  child: {} as Record<number, number>,
}))

/** By racial skill: when its buff ends. */
export const buff_ends = corner('racial_buffs', (): Record<number, number> => ({}))

/** A line's skill has two steps: it drops a thing, and it raises an attribute for a time. */
export const steps = (column: string): number[] => String(column).split('$').map(Number)

/** Begins the buff anew, and tells its end. */
export function start_buff({ player, now }: Visit, { id, value1 }: Row<'RACIALSKILL'>): number {
  const end = now + (steps(value1)[1] ?? 0)
  buff_ends(player)[id] = end
  return end
}
