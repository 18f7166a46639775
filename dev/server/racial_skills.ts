/** What the skills of her consorts have brought today. Summons and quick growth share the counts. */
import type { Row } from '#core/tables/ApiTool'
import { daily } from './daily'
import type { Visit } from './define'
import { rows } from './rows'
import { corner, type Player } from './World'

/** Drops by racial key, and by child skill. */
export const drops = daily('skill_drops', () => ({
  racial: {} as Record<number, number>,
  child: {} as Record<number, number>,
}))

/** By racial skill: when its buff ends. */
const buff_ends = corner('racial_buffs', (): Record<number, number> => ({}))

/** A line's skill has two steps: it drops a thing, and it raises an attribute for a time. */
export const steps = (column: string): number[] => String(column).split('$').map(Number)

/** Those that work now: the second step of each skill, or its only one. */
export const running_buffs = (player: Player, now: number) =>
  Object.entries(buff_ends(player)).flatMap(([id, end]) => {
    const row = rows('RACIALSKILL').find((each) => each.id === Number(id))
    if (!row || end <= now) return []
    const [type = 0, value2 = 0, value3 = 0] = [row.effectType, row.value2, row.value3].map((cell) =>
      steps(cell).at(-1),
    )
    return { type, value2, value3, end }
  })

/** Begins the buff anew. */
export function start_buff({ player, now }: Visit, { id, value1 }: Row<'RACIALSKILL'>): void {
  buff_ends(player)[id] = now + (steps(value1).at(-1) ?? 0)
}

/** The `triggerType` of a skill that works once, as its owner moves in. */
const ON_ARRIVAL = 1

export function greet(visit: Visit, consort: number): void {
  const skill = rows('RACIALSKILL').find(({ mid, triggerType }) => mid === consort && triggerType === ON_ARRIVAL)
  if (skill) start_buff(visit, skill)
}
