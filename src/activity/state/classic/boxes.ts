import { ApiTool } from '#core/tables/ApiTool'
import type { AwardEntry } from '#core/tools/awards'

/** The ladder for everything ever paid. */
export const PERMANENT_LADDER = 997

/** The acts of the first days; each has the rows of ACTHUODONG whose type is its number. */
export const OPENING_LADDERS = [1, 2, 3, 4, 5]
/** Those that grow with what she pays. */
export const PAYING_LADDERS = [3, 4]

export interface Box {
  id: number
  need: number
  award: AwardEntry[]
}

/** An avatar stands before whatever else a box holds. */
const SHOWN_FIRST = 10

/** The boxes of the permanent ladder: rows of one number that follow each other are one box. */
export function permanent_boxes(): Box[] {
  const boxes: Box[] = []
  for (const { baoxiang, jindu, award_type: type, award_id: id, num } of ApiTool.getAPI('CHARGELEIJIAWARD')) {
    const last = boxes.at(-1)
    const things = id === undefined ? [] : [{ type, id, num: num ?? 1 }]
    if (last?.id !== baoxiang) boxes.push({ id: baoxiang, need: jindu, award: things })
    else if (type !== SHOWN_FIRST) last.award.push(...things)
    else {
      last.need = jindu
      last.award = [...things, ...last.award]
    }
  }
  return boxes
}
