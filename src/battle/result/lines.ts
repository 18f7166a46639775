import type { Group } from '#engine/display/Group'
import type { ResultRow } from '../state/battle_result'
import { FightJSAward } from './FightJSAward'
import { FightJSI } from './FightJSI'
import { FightJSLoss } from './FightJSLoss'
import { FightJST } from './FightJST'
import { arrive, type Line, type Owner, type Step } from './Reveal'

/** ms from one line to the next. */
const APART = 100

export function line_of(row: ResultRow): Line {
  if ('title' in row) return new FightJST(row)
  if ('info' in row) return new FightJSI(row)
  return 'awards' in row ? new FightJSAward(row.awards) : new FightJSLoss()
}

/** Puts the lines into a column, unseen; the steps show them from top to bottom. */
export function lay_out(owner: Owner, column: Group, lines: readonly Line[]): Step[] {
  column.removeChildren()
  return lines.flatMap((line) => [arrive(owner, column.addChild(line), { alpha: 0 }, APART), ...(line.steps?.() ?? [])])
}
