import { event_dots } from '#core/names/dots'
import { acty_jindu } from '#core/names/player'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { AwardEntry } from '#core/tools/awards'
import type { Standing } from '#core/tools/claims'

/** Their row in the list of activities. */
export const EVENINGS = 'huyao'
export const DAYS = 7
/** Above its red dots: "_3" of a day, "_3_5" of a kind of task, "_box" of the boxes. */
export const DOTS = event_dots(EVENINGS)

/** Set on her device once she has heard the story of that evening. */
export const story_mark = (day: number): string => `fy_avg${day}`

/** What she has done, by kind of task; of some kinds for each level. */
export type EveningCounts = Readonly<Record<number, number | Readonly<Record<number, number>>>>

/** What the server counts of them. */
export interface EveningDeeds {
  stage1?: number
  stage2?: number
  paiming?: number
  challenge?: number
  hz?: number
  mn?: number
  heart?: Record<number, number>
  nichang?: number
}

/** How many reach each level. */
function at_least(levels: readonly number[]): Record<number, number> {
  const counts: Record<number, number> = {}
  for (const level of levels) for (let each = 1; each <= level; each++) counts[each] = (counts[each] ?? 0) + 1
  return counts
}

/** All that the tasks count: what the server has counted, her level and her heroes. */
export const evening_counts = (
  deeds: EveningDeeds,
  level: number,
  heroes: readonly { quality: number; star: number }[],
): EveningCounts => ({
  [acty_jindu.level]: level,
  [acty_jindu.stage1]: deeds.stage1 ?? 0,
  [acty_jindu.stage2]: deeds.stage2 ?? 0,
  [acty_jindu.quality]: at_least(heroes.map(({ quality }) => quality)),
  [acty_jindu.star]: at_least(heroes.map(({ star }) => star)),
  [acty_jindu.paiming]: deeds.paiming ?? 0,
  [acty_jindu.challenge]: deeds.challenge ?? 0,
  [acty_jindu.hz]: deeds.hz ?? 0,
  [acty_jindu.mn]: deeds.mn ?? 0,
  [acty_jindu.heart]: deeds.heart ?? {},
  [acty_jindu.nichang]: deeds.nichang ?? 0,
})

/** What the server says to who claims a task. */
export enum evening_task {
  bad = 0,
  twice = 1,
  early = 2,
  done = 3,
}

/** And to who claims a box. */
export enum evening_box {
  bad = 0,
  twice = 1,
  early = 2,
  done = 3,
  over = 4,
}

export type EveningTask = Row<'ACTHUYAOTASK'>

const STAGES: readonly number[] = [acty_jindu.stage1, acty_jindu.stage2]

export const parts_of = ({ canshu }: Pick<EveningTask, 'canshu'>): number[] => String(canshu).split('|').map(Number)

export const is_stage = ({ type }: Pick<EveningTask, 'type'>): boolean => STAGES.includes(type)

/** How she stands with a task: both sides and all dots go by this. */
export function evening_standing(
  task: EveningTask,
  counts: EveningCounts,
  claimed: readonly number[],
): Omit<Standing, 'way'> {
  const [first = 0, second = 0] = parts_of(task)
  const count = counts[task.type] ?? 0
  const now = typeof count === 'object' ? (count[second] ?? 0) : count
  const done = claimed.includes(task.id)
  if (is_stage(task)) return { reached: now >= second, done }
  // Of ranks the lower one is better, and 0 is none.
  if (task.type === acty_jindu.paiming) return { reached: now > 0 && now <= first, done }
  return { now, need: first, done }
}

export const kinds_of = (day: number): readonly Row<'ACTHUYAO'>[] =>
  ApiTool.getAPI('ACTHUYAO').filter(({ kaiqi }) => Number(kaiqi) === day)

export const evening_tasks = (kind: number): readonly EveningTask[] =>
  ApiTool.getAPINodes('ACTHUYAOTASK', { type: kind }) ?? []

/** Of a hundred points, for the tasks that are claimed. */
export const evening_points = (claimed: readonly number[]): number =>
  Math.floor((100 * claimed.length) / (ApiTool.getAPI('ACTHUYAOTASK').length || 1))

/** "4:901*5|1:0*10000" */
export const evening_awards = ({ awards }: Pick<EveningTask, 'awards'>): AwardEntry[] =>
  awards.split('|').map((entry) => {
    const [type = 0, id = 0, num = 0] = entry.split(/[:*]/).map(Number)
    return { type, id, num }
  })
