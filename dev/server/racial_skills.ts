/** What the skills of her consorts and children have brought, and do for her battles. Summons and quick growth share the counts. */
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

/** By effect, what skills of children do for her battles. */
const child_buffs = corner(
  'child_buffs',
  (): Record<number, { value2: number; skill_level: number; end: number }> => ({}),
)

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

/** Those of children. */
export const child_skills = (player: Player, now: number) =>
  Object.entries(child_buffs(player)).flatMap(([type, buff]) => (buff.end > now ? { type: Number(type), ...buff } : []))

type Moment = Pick<Visit, 'player' | 'now'>

/** Begins the buff anew. */
export function start_buff({ player, now }: Moment, { id, value1 }: Row<'RACIALSKILL'>): void {
  buff_ends(player)[id] = now + (steps(value1).at(-1) ?? 0)
}

/** In seconds. */
const CHILDS_HELP = 7200

/** A lower level leaves a higher one as it is. Answers what tells it: the seconds come third, the level fifth. */
export function start_child_buff({ player, now }: Moment, row: Row<'ZINVSKILL'>, skill_level: number): number[] {
  const own = child_buffs(player)
  const running = own[row.effectType]
  const end = now + CHILDS_HELP
  const value2 = Number(row.value2.split('|')[skill_level - 1])
  if (!running || running.end <= now || running.skill_level < skill_level)
    own[row.effectType] = { value2, skill_level, end }
  else if (running.skill_level === skill_level) running.end = end
  return [0, 0, CHILDS_HELP, 0, skill_level, 0]
}

/** The `triggerType` of a skill that works once, as its owner moves in. */
const ON_ARRIVAL = 1

export function greet(visit: Moment, consort: number): void {
  const skill = rows('RACIALSKILL').find(({ mid, triggerType }) => mid === consort && triggerType === ON_ARRIVAL)
  if (skill) start_buff(visit, skill)
}
