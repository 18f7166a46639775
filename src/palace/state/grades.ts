/** Grades of strengthening, potential and charm. */
import { Lang } from '#core/tables/Lang'
import type { Person } from './records'

const TOP_GRADE = 4
const CHARM_LEVELS = [0, 61, 81, 100, 150]

/**
 * Splits a level into a grade and the steps within it. With 10 per grade, 11 gives [2, 1]. The
 * grade stops at 4 but the steps go on, so 45 gives [4, 15]. Level 0 gives [0, 0].
 */
function graded(level: number, per_grade: number): [grade: number, plus: number] {
  const grade = Math.min(TOP_GRADE, Math.ceil(level / per_grade))
  return grade > 0 ? [grade, level - (grade - 1) * per_grade] : [0, 0]
}

/** Level 1 is the first grade + 1, level 11 the second + 1. */
export const format_stren_lv = (level: number): [grade: number, plus: number] => graded(level, 10)

export const grade_text = ([grade, plus]: readonly [number, number]): string =>
  grade > 0 ? `${Lang.xuemai09[grade]}+${plus}` : Lang.xuemai09[0]

export function format_qianli_lv(potential: number): [grade: number, text: string] {
  const reached = graded(potential, 3)
  return [reached[0], potential ? grade_text(reached) : Lang.potential_none]
}

export const get_qh_lvl = (level: number): number => format_stren_lv(level)[0]
/**
 * Counts the thresholds reached: charm 0 is level 1, 80 is level 2, and 150 or more is level 5.
 */
export const get_ml_lvl = (charm: number): number => CHARM_LEVELS.filter((least) => least <= charm).length
export const get_base_meili = ({ meili, mb_inc_charm }: Person): number => meili - mb_inc_charm
