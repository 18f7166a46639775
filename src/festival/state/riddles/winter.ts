/** The lanterns of a snowy night: riddles, tasks of the day, and gifts on a tree. Views, red dots and server share it. */
import { WINTER } from '#core/names/activity'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

/** For answers and tasks; gifts of the tree take it. */
export const TOKEN = 90_300
/** What gifts have taken in one year or another. */
export const TOKENS = [TOKEN, 9192, 9193, 9194, 9967, 9968, 9969, 10_967, 10_968, 10_969]
/** So many riddles a day. */
export const RIDDLES = 5
/** What an answer brings, the right one and any other. */
export const ANSWER_GIFTS = { right: `4#${TOKEN}#3|2#0#10`, wrong: `4#${TOKEN}#1` } as const

/** What she has done today for a task, or that its award is hers. */
export const CLAIMED = -1

export const winter_task = ({ record_num: need }: Row<'XMASTASK'>, now: number): Standing => ({
  now: now === CLAIMED ? need : now,
  need,
  done: now === CLAIMED,
})

export const winter_gifts = (): readonly Row<'XMASAWARD'>[] =>
  ApiTool.getAPINodes('XMASAWARD', { act_id: WINTER }) ?? []

/** What the next gift takes when she has so many. */
export const gift_cost = (taken: number): string =>
  String(ApiTool.getAPINode('XMASCOST', { times: taken + 1 })?.cost ?? '')
